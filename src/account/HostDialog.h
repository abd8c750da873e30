#pragma once

#include "shell/TemplateDialogScene.h"

namespace account {

/// Kessa, the casino's host, tells the player something in a speech bubble. Both buttons close the dialog.
class HostDialog : public TemplateDialogScene {
protected:
    struct Setting {
        /// The files of the background and of the host's picture. Without `room`, the lobby is visible in the
        /// background.
        std::string room, host;
        Point hostPosition;
        Rectangle bubble;
        int textSize;
        /// The files of further pictures.
        std::vector<std::string> things = {};
    };
    explicit HostDialog(Setting setting) : setting(std::move(setting)) {}

    void build() override;
    /// Builds the dialog even if pictures are missing, because otherwise the player couldn't continue.
    void onLoadComplete() override;
    void buildDialog() override;

    std::shared_ptr<Image> addPicture(const TextureRef& picture, double x, double y, double scale = 1);
    std::shared_ptr<TextField> addText(const std::string& text, double x, double y, double width);
    /// Adds a text in the middle of the bubble. `inset` is the distance from its sides.
    std::shared_ptr<TextField> addSpeech(const std::string& text, double inset = 25);

    const Setting setting;
};

}  // namespace account
