#pragma once

#include "services/VozudiService.h"
#include "shell/LinkedNetwork.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/Avatar.h"

namespace account {

/// The player's profile: the name, the avatar and the statistics.
class AccountProfileDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    enum Statistic { LEVEL, PLAY_CHIPS, BADGES, BIGGEST_WIN, MOST_CHIPS, WINS, STATISTICS };

    void addName();
    void addAvatar();
    void addStatistics();
    std::shared_ptr<TextureButton> addButton(const char* texture, double x, double y);
    void openAvatars() { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "ChangeAvatar"}); }
    void connectNetwork();
    void onStatistics(const std::string& text);

    LinkedNetwork network{*this};
    const std::shared_ptr<VozudiService> statsService = make<VozudiService>();
    std::array<std::shared_ptr<TextField>, STATISTICS> values;
};

}  // namespace account
