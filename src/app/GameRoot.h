#pragma once

#include "app/ProgressBar.h"
#include "platform/display/AssetManager.h"
#include "platform/display/Image.h"
#include "platform/display/TextField.h"
#include "shell/Main.h"

namespace app {

/// The root of the display tree. It shows the loading screen while the packaged textures load, then it calls
/// `showMain`.
class GameRoot : public Sprite {
public:
    /// If `assets` is null, nothing is loaded. Without pictures, the loading screen shows only the bar and the texts.
    virtual void start(std::shared_ptr<AssetManager> assets, const TexturePtr& background = nullptr,
                       const TexturePtr& logo = nullptr);
    /// Removes the loading screen, except for the version.
    void clear();
    virtual void shutdown() {}

    /// The assets that every screen shares.
    static const std::shared_ptr<AssetManager>& assets() { return sharedAssets; }

    /// The main class. Null until the app has started.
    std::shared_ptr<Main> app;

protected:
    /// Called when the assets are loaded.
    virtual void showMain() {}

    std::shared_ptr<Image> loadingBG, loadingLogo;
    std::shared_ptr<ProgressBar> loadingProgress;
    std::shared_ptr<TextField> lblStartupInfo, lblVersion;

private:
    void addPictures(const TexturePtr& background, const TexturePtr& logo);
    void addTexts();
    void onLoadProgress(double ratio);
    void onAssetsLoaded();

    inline static std::shared_ptr<AssetManager> sharedAssets;
};

}  // namespace app
