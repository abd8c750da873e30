#pragma once

#include "platform/display/AssetManager.h"
#include "shell/DialogScene.h"
#include "widgets/TextureLoader.h"

namespace shell {

/// A dialog over a picture of its own, which may have to be loaded first. What it is about, its template data, comes
/// by `init`, if there is any. Once the picture stands, `buildDialog` adds the rest, laid out by the marks.
class TemplateDialogScene : public DialogScene {
public:
    void init(const boost::json::value& templateData) override { initObj = templateData; }

protected:
    /// Pictures by name, each with its place: a web address or one below the app's folders.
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

    void close() { dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE); }

    /// Null unless the opener gave something.
    boost::json::value initObj;
    std::shared_ptr<AssetManager> assetManager;

private:
    TextureLoader textureLoader;
};

}  // namespace shell
