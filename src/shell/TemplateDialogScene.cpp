#include "shell/TemplateDialogScene.h"

#include "core/Logger.h"

namespace shell {

void TemplateDialogScene::loadBackgroundImage(const std::string& location) {
    textureLoader.load(location, {this, &TemplateDialogScene::loadDialogBackground},
                       {this, &TemplateDialogScene::close});
}

void TemplateDialogScene::loadDialogAssets(const Locations& locations) {
    assetManager = std::make_shared<AssetManager>();
    for (const auto& [name, location] : locations) assetManager->enqueue(location, name);
    assetManager->loadQueue(this, &TemplateDialogScene::onLoadProgress);
}

void TemplateDialogScene::onLoadProgress(double ratio) {
    if (ratio == 1) onLoadComplete();
}

void TemplateDialogScene::onLoadComplete() { loadDialogBackground(assetManager->texture("imgBG")); }

void TemplateDialogScene::loadDialogBackground(const TexturePtr& texture) {
    if (!texture) {
        core::Logger::log("TemplateDialogScene without its background");
        return close();
    }
    addDialogImageBG(texture);
    buildDialog();
}

}  // namespace shell
