/*
 * Prepares a stage of fixed size for tests of single widgets, without starting the whole app.
 * `EmptyStage` fills the global configuration and opens the display; `SingleScreen` then adds
 * fonts, the lobby's pictures and the theme.
 */
#include "tests/player/SingleScreen.h"

#include "core/ConfigFileReader.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "platform/display/Font.h"
#include "widgets/GlobalAssets.h"
#include "widgets/PhoneTheme.h"

using namespace widgets;

EmptyStage::EmptyStage() {
    Logger::enableLogging(true);
    const Rectangle screen{0, 0, GlobalConfig::stageWidth, GlobalConfig::stageHeight};
    GlobalConfig::viewPort = screen;
    GlobalConfig::fullScreenWidth = screen.width;
    GlobalConfig::fullScreenHeight = screen.height;
    GlobalConfig::isMobileDevice = true;
    GlobalConfig::clientApp = "TovraVozudi";
    GlobalConfig::clientVersion = "PhoneAndroidCasino-v1.4";
    ConfigFileReader({ConfigFileReader::DEFAULT_CONF_FILE});

    Display& display = Display::instance();
    display.showFrames(false);
    display.open<Sprite>(screen.width, screen.height, screen);
    pass(1.0 / 60);
}

SingleScreen::SingleScreen() {
    registerOutlineFonts(Application::instance().packagedFolder() / "fonts");
    // `loadPackaged` loads into these global assets, so they have to be set first.
    GlobalAssets::setAssets(make<AssetManager>());
    loadPackaged("lobby/textures");
    createPhoneTheme();
}

void SingleScreen::loadPackaged(const std::string& folder) {
    load(*GlobalAssets::assets(), Application::instance().packagedFolder() / folder);
}

std::shared_ptr<AssetManager> SingleScreen::loadPackage(const std::string& folder) {
    const auto assets = make<AssetManager>();
    // The packages are read from a folder beside the app's own files, so nothing is downloaded.
    const auto packages = Application::instance().packagedFolder() / "../network/assets/downloadable/dynamic";
    load(*assets, packages / "vozudi_assets" / folder);
    return assets;
}

void SingleScreen::load(AssetManager& assets, const std::filesystem::path& folder) {
    ASSERT_TRUE(exists(folder)) << folder;
    assets.enqueue(folder);
    bool isLoaded = false;
    assets.loadQueue(this, [&](double share) { isLoaded = share == 1; });
    // Loading reports its progress while the app's loop runs, and a share of 1 ends the wait. A
    // failed assertion leaves only this method, so `loadPackage` still returns its manager.
    ASSERT_TRUE(waitUntil([&] { return isLoaded; }));
}
