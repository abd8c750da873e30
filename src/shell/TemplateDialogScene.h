#pragma once

#include "platform/display/AssetManager.h"
#include "shell/DialogScene.h"
#include "widgets/TextureLoader.h"

namespace shell {

/// A dialog with a background picture of its own, which may have to be loaded first. `init` receives the dialog's
/// template data. It isn't called if there is none, so a dialog without data starts loading in `build`. When the
/// background is shown, `buildDialog` adds the rest, positioned relative to its edges:
///
///     void GiftReceived::init(const value& gift) {
///         TemplateDialogScene::init(gift);
///         loadDialogAssets({{"imgBG", packagePicture("notifications/gift_received/bg_gift_received.png")},
///                           {"gift", serverPicture("notifications/" + textOf(at(gift, "picture")))}});
///     }
///
///     void GiftReceived::buildDialog() {
///         addCloseButton();
///         add<Image>(assetManager->texture("gift"))->moveTo(LEFT + 40, TOP + 60);
///     }
class TemplateDialogScene : public DialogScene {
public:
    void init(const boost::json::value& templateData) override;

    /// The path of a picture from the dialogs' package on this device.
    static std::string packagePicture(const std::string& path);
    /// The URL of a picture on the content network. The server sends its folder and name.
    static std::string serverPicture(const std::string& path);

    /// Logs each step of loading.
    bool verbose = false;

protected:
    /// The names of the pictures and their locations: a URL or a file.
    using Locations = std::vector<std::pair<std::string, std::string>>;

    /// Loads a single picture as the background. If this fails, the dialog closes.
    void loadBackgroundImage(const std::string& location);
    /// Loads several pictures into `assetManager`. `onLoadComplete` is called even if some of them failed.
    void loadDialogAssets(const Locations& locations);
    virtual void onLoadProgress(double ratio);
    /// Shows the picture "imgBG" as the background. If it is missing, the dialog closes.
    virtual void onLoadComplete();
    /// Shows a background that is already loaded, and calls `buildDialog`.
    void loadDialogBackground(const TexturePtr& texture);
    virtual void buildDialog() {}

    /// Null if `init` wasn't called.
    boost::json::value initObj;
    std::shared_ptr<AssetManager> assetManager;

private:
    void log(const std::string& text) const;

    TextureLoader textureLoader;
};

}  // namespace shell
