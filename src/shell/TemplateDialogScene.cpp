/*
 * Loads the pictures of a dialog and builds the dialog once its background is there. A derived
 * class starts with either `loadBackgroundImage`, for one picture, or `loadDialogAssets`, for a
 * named queue. Both ways lead to `loadDialogBackground`, which adds the background and then calls
 * `buildDialog`, or closes the dialog if there is no texture. `buildDialog` therefore runs only
 * after a successful load.
 */
#include "shell/TemplateDialogScene.h"

#include "core/ApplicationConfig.h"
#include "core/ContentManager.h"
#include "core/Logger.h"

namespace shell {

void TemplateDialogScene::init(const boost::json::value& templateData) {
    initObj = templateData;
    log("TemplateDialogScene.init" + boost::json::serialize(templateData));
}

std::string TemplateDialogScene::packagePicture(const std::string& path) {
    return ContentManager::localFolder() / "dialog" / path;
}

std::string TemplateDialogScene::serverPicture(const std::string& path) {
    return ApplicationConfig::instance().value("cdnURL") + "/assets/vozudi/" + path;
}

void TemplateDialogScene::loadBackgroundImage(const std::string& location) {
    log("TemplateDialogScene.loadBackgroundImage = " + location);
    textureLoader.verbose = verbose;
    textureLoader.load(location, {this, &TemplateDialogScene::loadDialogBackground}, {this, [this] { close(); }});
}

void TemplateDialogScene::loadDialogAssets(const Locations& locations) {
    log("TemplateDialogScene.loadDialogAssets()");
    assetManager = make<AssetManager>();
    for (const auto& [name, location] : locations) {
        log("     ASSET = " + name + "      PATH = " + location);
        assetManager->enqueue(location, name);
    }
    assetManager->loadQueue(this, &TemplateDialogScene::onLoadProgress);
}

void TemplateDialogScene::onLoadProgress(double ratio) {
    log("TemplateDialogScene.onLoadProgress " + std::to_string(int(ratio * 100)) + "%");
    // Lower ratios are only logged. An override has to call this method, or `onLoadComplete`
    // itself at 1, or the dialog is never built.
    if (ratio == 1) onLoadComplete();
}

// The queue needs an entry with exactly this name, whatever other pictures it holds.
void TemplateDialogScene::onLoadComplete() { loadDialogBackground(assetManager->texture("imgBG")); }

void TemplateDialogScene::loadDialogBackground(const TexturePtr& texture) {
    if (!texture) {
        Logger::log("TemplateDialogScene without its background");
        return close();
    }
    addDialogImageBG(texture);
    buildDialog();
}

void TemplateDialogScene::log(const std::string& text) const {
    if (verbose) Logger::log(text);
}

}  // namespace shell
