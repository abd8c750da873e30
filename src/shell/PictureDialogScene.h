#pragma once

#include "shell/TemplateDialogScene.h"

namespace shell {

/// A dialog that consists of a picture from the server. A tap on the picture closes it.
///
///     void MessageNotification::init(const value& item) {
///         TemplateDialogScene::init(item);
///         showPicture("MessageNotification", "notifications/", at(item, "notificationImage"));
///     }
class PictureDialogScene : public TemplateDialogScene {
protected:
    /// Loads the picture. If `file` is empty, the dialog closes. `scene` is the scene's name in the log.
    void showPicture(const std::string& scene, const std::string& folder, const boost::json::value& file);
    void buildDialog() override;
};

}  // namespace shell
