#pragma once

#include "platform/display/AssetManager.h"
#include "shell/DialogScene.h"
#include "widgets/TextureLoader.h"

namespace shell {

/// A dialog over a picture of its own, which may have to be loaded first. What it is about, its template data, comes
/// by `init`, if there is any: a dialog without it starts to load in `build`. Once the picture stands, `buildDialog`
/// adds the rest, laid out by the marks:
///
///     void GiftReceived::init(const value& gift) {
///         TemplateDialogScene::init(gift);
///         loadDialogAssets({{"imgBG", ownPicture("notifications/gift_received/bg_gift_received.png")},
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

    /// Where a picture of the dialogs' package lies on this device, by its path in there.
    static std::string ownPicture(const std::string& path);
    /// Where the content network has a picture that the server names, by folder and name.
    static std::string serverPicture(const std::string& path);

    /// Writes each step of the loading to the log.
    bool verbose = false;

protected:
    /// Pictures by name, each with its place: a web address or a file.
    using Locations = std::vector<std::pair<std::string, std::string>>;

    /// One picture. Without it the dialog closes.
    void loadBackgroundImage(const std::string& location);
    /// Several, for `assetManager`. `onLoadComplete` follows, whatever became of them.
    void loadDialogAssets(const Locations& locations);
    virtual void onLoadProgress(double ratio);
    /// Puts the picture "imgBG" up as the background; without it the dialog closes.
    virtual void onLoadComplete();
    /// The background is here already.
    void loadDialogBackground(const TexturePtr& texture);
    virtual void buildDialog() {}

    /// Null unless the opener gave something.
    boost::json::value initObj;
    std::shared_ptr<AssetManager> assetManager;

private:
    void log(const std::string& text) const;

    TextureLoader textureLoader;
};

}  // namespace shell
