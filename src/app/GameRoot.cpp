#include "app/GameRoot.h"

#include "core/GlobalConfig.h"
#include "core/VersionUtil.h"
#include "widgets/GlobalAssets.h"

namespace app {

void GameRoot::start(std::shared_ptr<AssetManager> assets, const TexturePtr& background, const TexturePtr& logo) {
    sharedAssets = std::move(assets);
    addPictures(background, logo);
    if (!loadingProgress)
        loadingProgress = make<ProgressBar>(int(GlobalConfig::stageWidth / 3), int(GlobalConfig::stageHeight / 12));
    addChild(loadingProgress);
    loadingProgress->moveTo(std::trunc((GlobalConfig::stageWidth - loadingProgress->width()) / 2),
                            std::trunc(GlobalConfig::stageHeight * 0.75));
    addTexts();

    if (sharedAssets)
        sharedAssets->loadQueue(this, &GameRoot::onLoadProgress);
    else
        onAssetsLoaded();
}

void GameRoot::addPictures(const TexturePtr& background, const TexturePtr& logo) {
    if (background) loadingBG = add<Image>(background);
    if (!logo) return;
    loadingLogo = add<Image>(logo);
    loadingLogo->centerPivot();
    loadingLogo->moveTo(std::trunc(GlobalConfig::stageWidth / 2), std::trunc(GlobalConfig::stageHeight * 0.5));
}

void GameRoot::addTexts() {
    const char* font = DunmereFonts::AVENIRNEXTDEMI;
    lblStartupInfo = add<TextField>(GlobalConfig::stageWidth, 100, "", font, 14, WHITE, true);
    lblStartupInfo->setAutoSize(AutoSize::VERTICAL);
    lblStartupInfo->setY(std::trunc(GlobalConfig::stageHeight * 0.7));
    lblStartupInfo->setTouchable(false);

    lblVersion = add<TextField>(GlobalConfig::stageWidth, 30, "v" + VersionUtil::getVersion(), font, 10, WHITE);
    lblVersion->setAlign(HorizontalAlign::LEFT);
    lblVersion->setAlign(VerticalAlign::TOP);
    lblVersion->setAutoSize(AutoSize::VERTICAL);
    lblVersion->setY(std::trunc(GlobalConfig::stageHeight * 0.98));
    lblVersion->setTouchable(false);
}

void GameRoot::onLoadProgress(double ratio) {
    loadingProgress->setRatio(ratio);
    lblStartupInfo->setText("LOADING ASSETS " + std::to_string(int(ratio * 100)) + "%");
    if (ratio == 1) animation().delayedCall(0.25, this, &GameRoot::onAssetsLoaded);
}

void GameRoot::onAssetsLoaded() {
    GlobalAssets::setAssets(sharedAssets);
    lblStartupInfo->setText("LOADING ASSETS COMPLETE!");
    delayedCall(0.5, this, &GameRoot::showMain);
}

void GameRoot::clear() {
    const std::initializer_list<DisplayObject*> shown{loadingProgress.get(), loadingBG.get(), loadingLogo.get(),
                                                      lblStartupInfo.get()};
    for (DisplayObject* part : shown)
        if (part) part->removeFromParent(true);
    loadingProgress.reset();
    loadingBG.reset();
    loadingLogo.reset();
    lblStartupInfo.reset();
}

}  // namespace app
