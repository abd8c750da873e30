#pragma once

#include "shell/TemplateDialogScene.h"

namespace account {

/// The menu with everything that belongs to the player's account.
class VozudiMainMenu : public TemplateDialogScene {
public:
    /// The callback of the question whether to leave. YES logs the player out.
    void onExitDialogComplete(int answer);

protected:
    void build() override;
    void buildDialog() override;

private:
    using Action = std::function<void()>;

    void addPlayer();
    void addEntry(const char* texture, int column, int row, Action action, bool isEnabled = true);
    Action opening(const char* scene);
    void openRewardStore();
    void connectNetwork();
    void logOut();
    void signIn();
};

}  // namespace account
