#pragma once

#include "account/ChangeAvatar.h"
#include "account/HostDialog.h"

namespace account {

/// The house shows a new player around, one dialog after the other, in the order of the `FTU_STEP_` constants. Each
/// ends in the same way: what comes next is opened by the lobby, as after a login.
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

/// With or without a choice, the player goes on.
class ChangeAvatarFTU : public ChangeAvatar {
protected:
    void close() override;
};

/// Over the lobby, which the player sees for the first time.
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

/// Some games can't be played without a nickname.
class IntroAvatar : public HostDialog {
public:
    IntroAvatar();

protected:
    void buildDialog() override;
    void close() override;
};

}  // namespace account
