#pragma once

#include "shell/TemplateDialogScene.h"

namespace account {

/// Kessa, the host of the house, says something in a speech bubble. Both buttons mean that the player has heard it.
class HostDialog : public TemplateDialogScene {
protected:
    struct Setting {
        /// The files of what stands behind her and of herself. Without a room, the lobby is seen there.
        std::string room, host;
        Point hostAt;
        Rectangle bubble;
        int textSize;
        /// Files of whatever else she shows.
        std::vector<std::string> things = {};
    };
    explicit HostDialog(Setting setting) : setting(std::move(setting)) {}

    void build() override;
    /// What didn't load is left out: nobody may be stuck here.
    void onLoadComplete() override;
    void buildDialog() override;

    std::shared_ptr<Image> addPicture(const TextureRef& picture, double x, double y, double scale = 1);
    std::shared_ptr<TextField> addText(const std::string& text, double x, double y, double width);
    /// In the middle of the bubble, so far from its sides.
    std::shared_ptr<TextField> say(const std::string& text, double inset = 25);

    const Setting setting;
};

}  // namespace account
