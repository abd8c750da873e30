/*
 * Brings the app up and then reacts to its lifecycle. The constructor reads the version and
 * configuration, fills GlobalConfig with the client name and screen measures, hooks up the widgets
 * and opens the display. Creation of the display's root continues the start: the native extensions
 * are initialised, and the asset manager and loading pictures go to the root, which runs the
 * remaining steps. The order matters, because later steps read what earlier ones stored in
 * GlobalConfig and ApplicationConfig. On mobile devices, deactivation mutes the sound and stops
 * the display until the next activation.
 */
#include "app/TovraVozudi_Phone.h"

#include "app/TovraVozudi_Phone_GameRoot.h"
#include "core/ApplicationConfig.h"
#include "core/ConfigFileReader.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/SoundManager.h"
#include "core/VersionUtil.h"
#include "managers/NativeAttrakManager.h"
#include "managers/NativeVozudiKitManager.h"
#include "managers/PhoneStore.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "platform/device/Sound.h"
#include "services/StartupInfo.h"
#include "services/UserActivity.h"
#include "widgets/AssetFactory.h"

namespace app {

namespace {

constexpr double STAGE_WIDTH = 1136, STAGE_HEIGHT = 640;

std::string line(int length) { return std::string(size_t(length), '='); }

// Searches for the name anywhere in the manufacturer text, with upper and lower case
// distinguished.
bool isMadeBy(const char* system) {
    return Application::instance().capabilities().manufacturer.find(system) != std::string::npos;
}

void logFramed(const std::string& text) {
    for (const std::string& each : {std::string(), line(43), text, line(43), std::string()}) Logger::log(each);
}

void nameClient() {
    // Built from the version, so the constructor calls VersionUtil::setVersion before this.
    GlobalConfig::clientVersion =
        "Phone" + VersionUtil::getMobilePlatformString() + "Casino-v" + VersionUtil::getMinorVersion();
    GlobalConfig::clientApp = "TovraVozudi";
    Logger::log(line(62));
    Logger::log("App Version                = " + VersionUtil::getVersion());
    Logger::log("GlobalConfig.clientApp     = " + GlobalConfig::clientApp);
    Logger::log("GlobalConfig.clientVersion = " + GlobalConfig::clientVersion);
}

/// The largest rectangle that has the proportions of the stage and fits on the screen, centred.
Rectangle fit(double stageWidth, double stageHeight, double width, double height) {
    // The smaller ratio wins, so neither side overflows. On a 2400 x 1080 screen the ratios are
    // about 2.11 and 1.6875; with 1.6875 the stage covers 1917 x 1080 and starts at x = 241.5, y =
    // 0.
    const double factor = std::min(width / stageWidth, height / stageHeight);
    const double shownWidth = stageWidth * factor, shownHeight = stageHeight * factor;
    return {(width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight};
}

void measureScreen() {
    const Capabilities& device = Application::instance().capabilities();
    GlobalConfig::stageWidth = STAGE_WIDTH;
    GlobalConfig::stageHeight = STAGE_HEIGHT;
    GlobalConfig::fullScreenWidth = device.screenWidth;
    GlobalConfig::fullScreenHeight = device.screenHeight;
    GlobalConfig::scaleFactorWidth = device.screenWidth / STAGE_WIDTH;
    GlobalConfig::scaleFactorHeight = device.screenHeight / STAGE_HEIGHT;
    // Follows the width alone, whereas the view port uses the smaller of both ratios. On a wide
    // screen the two therefore differ.
    GlobalConfig::scaleFactor = GlobalConfig::scaleFactorWidth;
    GlobalConfig::viewPort = fit(STAGE_WIDTH, STAGE_HEIGHT, device.screenWidth, device.screenHeight);
    // Decides later whether the location check may run, whether statistics are shown and whether
    // the app pauses in the background.
    GlobalConfig::isMobileDevice = isMadeBy("Android") || isMadeBy("iOS");
}

/// Disables the check of the player's location on devices that aren't phones. Returns whether it is enabled.
bool setUpLocationCheck() {
    auto& config = ApplicationConfig::instance();
    if (!GlobalConfig::isMobileDevice) {
        Logger::log("<<< DISABLING LOCVANE | isMobileDevice = false >>>");
        config.setValue("enableLocvane", "false");
    }
    // Only the exact text "false" counts as disabled. The override above is stored in the
    // configuration, so other readers of this setting see it too.
    return config.value("enableLocvane") != "false";
}

void logDeviceInfo(bool checksLocation) {
    const Capabilities& device = Application::instance().capabilities();
    const auto boolText = [](bool value) { return value ? "true" : "false"; };
    const std::string lines[] = {
        "stageWidth                 = " + decimalText(GlobalConfig::stageWidth),
        "stageHeight                = " + decimalText(GlobalConfig::stageHeight),
        "scaleFactor                = " + decimalText(GlobalConfig::scaleFactor),
        "scaleFactorWidth           = " + decimalText(GlobalConfig::scaleFactorWidth),
        "scaleFactorHeight          = " + decimalText(GlobalConfig::scaleFactorHeight),
        "stage.fullScreenWidth      = " + decimalText(GlobalConfig::fullScreenWidth),
        "stage.fullScreenHeight     = " + decimalText(GlobalConfig::fullScreenHeight),
        "",
        "appBaseURL                 = " + ApplicationConfig::instance().getValue("appBaseURL").value_or("null"),
        std::string("enableLocvane            = ") + boolText(checksLocation),
        std::string("isMobileDevice             = ") + boolText(GlobalConfig::isMobileDevice),
        "",
        "Capabilities.os            = " + device.os,
        "Capabilities.manufacturer  = " + device.manufacturer,
        line(62),
    };
    for (const std::string& text : lines) Logger::log(text);
}

/// Widgets must not depend on services, so they get callbacks for what they need from them.
void setWidgetHooks() {
    BaseAsset::setActivityHook([] { UserActivity::getInstance().registerActivity(); });
    // The lists are read on each call and not when the hook is set, so questions that arrive later
    // are found. List 1 selects the first set, and every other number the second.
    AssetFactory::setSecurityQuestions([](int list) {
        const auto& info = StartupInfo::getInstance();
        return list == 1 ? info.securityQuestions1 : info.securityQuestions2;
    });
}

// Needs the configuration to be loaded, because the keys come from it. Both purchase managers are
// initialised without a platform test here.
void startExtensions() {
    const auto setting = [](const char* key) { return ApplicationConfig::instance().value(key); };
    NativeAttrakManager::getInstance().init(setting("attrakAndroidKey"), setting("attrakiOSKey"), true);
    NativeVozudiKitManager::getInstance().init(setting("fbAppID"));
    NativeAndroidIABManager::getInstance().init(setting("googleKey"));
    NativeIOSIABManager::getInstance().init();
}

/// Loads a picture of the loading screen. These pictures have two pixels per point of the stage, for high resolutions.
TexturePtr packagedPicture(const char* file) {
    const auto bytes = readFile(Application::instance().packagedFolder() / file);
    // A failed read is passed on as the error of the picture, so one branch below logs both
    // unreadable and undecodable files.
    auto picture = bytes ? Picture::decode(bytesOf(*bytes)) : bytes.error();
    if (picture) return Texture::fromPicture(std::move(*picture), 2 * GlobalConfig::scaleFactor);
    Logger::log(picture.error().text, Logger::ERROR_LOG);
    // The caller gets null instead of an exception. A missing picture doesn't stop the start, as
    // the root checks for its background and logo before it adjusts them.
    return nullptr;
}

}  // namespace

TovraVozudi_Phone::TovraVozudi_Phone() {
    Logger::enableLogging(true);
    Logger::log("TovraVozudi_Phone Initialization");
    Loop::instance().on(Loop::UNCAUGHT_ERROR, this, &TovraVozudi_Phone::onUncaughtError);
    setAudioMode(AudioMode::AMBIENT);
    VersionUtil::setVersion(Application::instance().descriptor());
    // Comes before setUpLocationCheck, which reads a setting and may replace it.
    ConfigFileReader({ConfigFileReader::DEFAULT_CONF_FILE});
    nameClient();
    measureScreen();
    // The argument is evaluated first, so the log shows the final location setting. It depends on
    // isMobileDevice, which measureScreen has just set.
    logDeviceInfo(setUpLocationCheck());
    setWidgetHooks();

    assets = make<AssetManager>();
    assets->enqueue(Application::instance().packagedFolder() / "lobby/textures");

    Display& display = Display::instance();
    display.allowMultiTouch(false);
    // Android can discard the graphics context while an app is in the background, so textures must
    // be restorable there. iOS keeps the context.
    display.recoverLostTextures(!isMadeBy("iOS"));
    // Registered before the display opens, so that the event can't be missed.
    display.on(Display::ROOT_CREATED, this, &TovraVozudi_Phone::onRootCreated);
    display.open<TovraVozudi_Phone_GameRoot>(STAGE_WIDTH, STAGE_HEIGHT, GlobalConfig::viewPort);
    display.showStatistics(!GlobalConfig::isMobileDevice);

    Application::instance().on(Application::ACTIVATE, this, &TovraVozudi_Phone::onActivate);
    Application::instance().on(Application::DEACTIVATE, this, &TovraVozudi_Phone::onDeactivate);
}

void TovraVozudi_Phone::onRootCreated() {
    startExtensions();
    // The cast to a reference throws std::bad_cast if the root is of another class.
    auto& root = dynamic_cast<GameRoot&>(*Display::instance().root());
    // The exchange empties the member, so this class no longer keeps the assets alive.
    root.start(std::exchange(assets, nullptr), packagedPicture("BackgroundHD.jpg"), packagedPicture("LogoHD.png"));
}

void TovraVozudi_Phone::onDeactivate() {
    logFramed("TovraVozudi_Phone.stage_deactivateHandler");
    // Elsewhere, such as on a desktop, the app keeps running and sounding when it loses the focus.
    if (!GlobalConfig::isMobileDevice) return;
    SoundManager::getInstance().muteAllSounds(SoundManager::MuteReason::APP_INACTIVE);
    Display::instance().stop();
}

void TovraVozudi_Phone::onActivate() {
    logFramed("TovraVozudi_Phone.stage_activateHandler");
    if (!GlobalConfig::isMobileDevice) return;
    // Must name the same reason as the mute in onDeactivate.
    SoundManager::getInstance().unmuteAllSounds(SoundManager::MuteReason::APP_INACTIVE);
    Display::instance().start();
}

void TovraVozudi_Phone::onUncaughtError(const std::string& error, Event& event) {
    event.preventDefault();
    Logger::setLogsLength(-1);
    Logger::log("onGlobalErrors");
    // Logged before the exit, since nothing after it can be relied on to run. The status 1 reports
    // a failure to the system.
    Logger::log(error, Logger::ERROR_LOG);
    Application::instance().exit(1);
}

}  // namespace app
