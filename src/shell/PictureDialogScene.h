#pragma once

#include "shell/TemplateDialogScene.h"

namespace shell {

/// A picture from the server, which says all that there is to say. A tap anywhere on it closes the dialog.
///
///     void MessageNotification::init(const value& item) {
///         TemplateDialogScene::init(item);
///         showPicture("MessageNotification", "notifications/", at(item, "notificationImage"));
///     }
class PictureDialogScene : public TemplateDialogScene {
protected:
    /// Without a file there is nothing to show, and the dialog closes. The log tells it under the scene's name.
    void showPicture(const std::string& scene, const std::string& folder, const boost::json::value& file);
    void buildDialog() override;
};

}  // namespace shell
