#pragma once

#include "account/ChangeAvatar.h"
#include "account/HostDialog.h"

namespace account {

/// Ends a step of the introduction for new players. The steps are the `FTU_STEP_` constants, in this order. The lobby
/// opens the dialog of the next step, as after a login.
void endStep(DisplayObject& dialog, int step);

class IntroFTU : public HostDialog {
public:
    IntroFTU();

protected:
    void buildDialog() override;
    void close() override;
};

class IntroAvatarFTU : public HostDialog {
public:
    IntroAvatarFTU();

protected:
    void buildDialog() override;
    void close() override;
};

/// The introduction continues even if the player hasn't chosen anything.
class ChangeAvatarFTU : public ChangeAvatar {
protected:
    void close() override;
};

/// Shown over the lobby, which the player sees for the first time.
class SlotFTU : public HostDialog {
public:
    SlotFTU();

protected:
    void buildDialog() override;
    void close() override;
};

class SummaryFTU : public HostDialog {
public:
    SummaryFTU();

protected:
    void buildDialog() override;
    void close() override;

private:
    void addReminder(const char* icon, double scale, const std::string& text, double y);
};

/// Shown when a game needs a nickname and the player has none.
class IntroAvatar : public HostDialog {
public:
    IntroAvatar();

protected:
    void buildDialog() override;
    void close() override;
};

}  // namespace account
