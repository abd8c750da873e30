#include "app/ApplicationUpdater.h"

#include "core/AppVersionManager.h"
#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "core/TovraVozudiColors.h"
#include "core/VersionUtil.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "widgets/MovieButton.h"
#include "widgets/TextureButton.h"

namespace app {

namespace {

constexpr double DELAY = 0.5;
constexpr double GAP = 20;
constexpr int BAR_WIDTH = 300, BAR_HEIGHT = 30;

constexpr const char* DEFAULT_NOTICE =
    "An application update is required before playing.\nSelect 'Download' to begin the download.";

/// The update folders, selected by a word in the client's version. The last one is the default.
constexpr std::pair<std::string_view, const char*> FOLDERS[] = {
    {"Tablet", "/assets/downloadable/tablet/update/"},
    {"Phone", "/assets/downloadable/phone/update/"},
    {"", "/assets/downloadable/desktop/"},
};

std::string updateFolder() {
    const auto folder = std::ranges::find_if(
        FOLDERS, [](const auto& entry) { return GlobalConfig::clientVersion.find(entry.first) != std::string::npos; });
    return ApplicationConfig::instance().value("cdnURL") + folder->second;
}

std::string platformCode() {
    if (GlobalConfig::isMobileDevice) return VersionUtil::getMobilePlatformString();
    const std::string& os = Application::instance().capabilities().os;
    if (os.find("Windows") != os.npos) return "win";
    return os.find("Mac OS") == os.npos ? "" : "osx";
}

/// Returns an empty document if the reply isn't valid XML.
pugi::xml_document read(const HttpReply& reply) {
    pugi::xml_document document;
    if (!document.load_buffer(reply.body.data(), reply.body.size())) document.reset();
    return document;
}

/// The trimmed text of an element. If the document's name has a namespace prefix, its elements have the same one.
std::string textOf(pugi::xml_node document, const char* element) {
    const std::string name = document.name(), prefix = name.substr(0, name.find(':') + 1);
    std::string text = document.child((prefix + element).c_str()).text().as_string();
    const auto isBlank = [](char letter) { return std::isspace(uint8_t(letter)); };
    text.erase(text.begin(), std::ranges::find_if_not(text, isBlank));
    while (!text.empty() && isBlank(text.back())) text.pop_back();
    return text;
}

/// Converts a version to a number that can be compared. Only the first three parts count.
int32_t versionValue(std::string_view version) {
    int64_t value = 0;
    for (const int weight : {10'000, 100, 1}) {
        const size_t end = std::min(version.find('.'), version.size());
        const double part = leadingNumber(version.substr(0, end));
        if (!std::isnan(part)) value += int64_t(std::clamp(std::trunc(part), 0.0, 1e9)) * weight;
        version.remove_prefix(std::min(end + 1, version.size()));
    }
    return int32_t(std::min<int64_t>(value, INT32_MAX));
}

}  // namespace

void ApplicationUpdater::build() {
    setVisible(false);
    strBaseURL = updateFolder();
    strOSCode = platformCode();
    buildDialog();
    btnDownload->on(BaseAsset::CLICKED, this, &ApplicationUpdater::onTap);
    progressBar = spriteBG->add<ProgressBar>(BAR_WIDTH, BAR_HEIGHT);
    progressBar->moveTo(btnDownload->x() - BAR_WIDTH / 2, btnDownload->y() - BAR_HEIGHT / 2);
    progressBar->setVisible(false);
    startMaintenanceCheck();
}

void ApplicationUpdater::dispose() {
    for (const auto& request : {ldrMaintenanceXML, ldrAppUpdateXML})
        if (request) request->cancel();
    installer.reset();
    DialogScene::dispose();
}

// ---------------------------------------------------------------- maintenance and update check

void ApplicationUpdater::startMaintenanceCheck() {
    const std::string url = strBaseURL + "maintenance-message.xml";
    Logger::log("   maintenanceURL = " + url);
    ldrMaintenanceXML = make<HttpRequest>(url);
    ldrMaintenanceXML->on(HttpRequest::COMPLETE, this, &ApplicationUpdater::onMaintenance);
    ldrMaintenanceXML->on(HttpRequest::FAILED, this, [this] {
        Logger::log("TovraApplicationUpdater.onMaintXMLDownloadError()");
        startUpdateCheck();
    });
    ldrMaintenanceXML->shortenTimeout();
    ldrMaintenanceXML->send();
}

/// The document exists only during maintenance, so its content doesn't matter for the decision.
void ApplicationUpdater::onMaintenance(const HttpReply& reply) {
    const std::string description = textOf(read(reply).document_element(), "description");
    Logger::log("  descriptionStr = " + description);
    showTexts("Currently Under Maintenance.", description);
}

void ApplicationUpdater::startUpdateCheck() {
    const std::string url = strBaseURL + getUpdateXMLFileName();
    Logger::log("TovraApplicationUpdater.startUpdateCheck()");
    Logger::log("   updateURL = " + url);
    ldrAppUpdateXML = make<HttpRequest>(url);
    ldrAppUpdateXML->on(HttpRequest::COMPLETE, this, &ApplicationUpdater::onUpdateDocument);
    ldrAppUpdateXML->on(HttpRequest::FAILED, this, &ApplicationUpdater::onUpdateFailed);
    ldrAppUpdateXML->shortenTimeout();
    ldrAppUpdateXML->send();
}

std::string ApplicationUpdater::getUpdateXMLFileName() const {
    const bool isDesktop = strOSCode == "win" || strOSCode == "osx";
    return "update-" + (isDesktop ? "" : GlobalConfig::clientApp + "-") + strOSCode + ".xml";
}

void ApplicationUpdater::onUpdateFailed(const HttpFailure& failure) {
    Logger::log("TovraApplicationUpdater.onUpdateXMLDownloadError " + failure.text);
    finishLater();
}

void ApplicationUpdater::onUpdateDocument(const HttpReply& reply) {
    Logger::log("TovraApplicationUpdater.onUpdateXMLDownloadComplete");
    const pugi::xml_document document = read(reply);
    const pugi::xml_node update = document.document_element();
    if (update) {
        AppVersionManager::currentReleaseDate = textOf(update, "releaseDate");
        AppVersionManager::copyrightInfo = textOf(update, "copyright");
        AppVersionManager::companyInfo = textOf(update, "company");
    }
    AppVersionManager::currentVersion = VersionUtil::getVersion();

    const std::string newest = textOf(update, "versionNumber");
    const bool isRequired = versionValue(newest) > versionValue(VersionUtil::getVersion());
    logDecision(newest, isRequired);
    if (!isRequired) return finishLater();
    if (!isPhone()) saveDocument(reply);
    showUpdate(update);
}

/// Saves only the first document that required an update. Later ones don't replace it.
void ApplicationUpdater::saveDocument(const HttpReply& reply) const {
    const auto file = InstallerDownload::folder() / ("update-" + strOSCode + ".xml");
    const bool isThere = exists(file);
    Logger::log(std::string("  xmlFile.exists  = ") + (isThere ? "true" : "false"));
    if (!isThere) (void)replaceFile(file, {reinterpret_cast<const char*>(reply.body.data()), reply.body.size()});
}

void ApplicationUpdater::finishLater() { delayedCall(DELAY, this, &ApplicationUpdater::finish); }

void ApplicationUpdater::finish() {
    Logger::log("TovraApplicationUpdater.onUpdateComplete NO UPDATE NEEDED");
    dispatchBubbling(APPLICATION_UPDATER_COMPLETE);
}

// ---------------------------------------------------------------- dialog

void ApplicationUpdater::showUpdate(pugi::xml_node update) {
    const std::string version = textOf(update, "versionNumber"), description = textOf(update, "description");
    const std::string url = textOf(update, "url");
    if (!isPhone()) strDesktopItemURL = url;
    strRedirectURL = isPhone() ? downloadUrl(url) : url.empty() ? "" : strBaseURL + url;
    btnDownload->setVisible(!strRedirectURL.empty());

    Logger::log(isPhone() ? "TovraApplicationUpdater.showMobileDownloadDialog"
                          : "TovraApplicationUpdater.showDownloadDesktopDialog");
    Logger::log("  osCode          = " + strOSCode);
    Logger::log("  current version = " + VersionUtil::getVersion());
    Logger::log("  remote version  = " + version);
    Logger::log("  redirectURL     = " + strRedirectURL);
    showTexts("Update " + version + " Now Available.", description.empty() ? DEFAULT_NOTICE : description);
}

void ApplicationUpdater::showTexts(const std::string& title, const std::string& body) {
    lblTitle->setText(title);
    const double top = lblTitle->y() + lblTitle->height() + GAP;
    lblBody->setY(top);
    lblBody->setHeight(btnDownload->boundsInParent().y - GAP - top);
    lblBody->setText(body);
    setVisible(true);
}

void ApplicationUpdater::onTap() { isPhone() || strOSCode == "osx" ? onDownload() : onDownloadDesktopUpdate(); }

void ApplicationUpdater::openDownload(const std::string& device) {
    Logger::log("TovraApplicationUpdater.onDownload " + device + " " + strRedirectURL);
    if (!strRedirectURL.empty()) Application::instance().openUrl(strRedirectURL);
    delayedCall(DELAY, this, [] { Application::instance().exit(); });
}

// ---------------------------------------------------------------- installer for desktops

void ApplicationUpdater::onDownloadDesktopUpdate() {
    Logger::log("TovraApplicationUpdater.onDownload Windows Desktop " + strRedirectURL);
    if (strDesktopItemURL.empty()) return;
    showProgress(true);
    installer = make<InstallerDownload>();
    installer->on(InstallerDownload::PROGRESS, this, [this](double share) { progressBar->setRatio(share); });
    installer->on(InstallerDownload::READY, this, &ApplicationUpdater::startDesktopInstaller);
    installer->on(InstallerDownload::FAILED, this, &ApplicationUpdater::onInstallerFailed);
    installer->start(strRedirectURL, strDesktopItemURL);
}

void ApplicationUpdater::showProgress(bool shown) {
    progressBar->setRatio(0);
    progressBar->setVisible(shown);
    btnDownload->setVisible(!shown);
}

void ApplicationUpdater::onInstallerFailed(const std::string& reason) {
    Logger::log("TovraApplicationUpdater.onInstallerFailed " + reason, Logger::ERROR_LOG);
    showProgress(false);
    lblBody->setText("The update could not be downloaded. Please try again.");
}

void ApplicationUpdater::startDesktopInstaller(const std::filesystem::path& file) {
    progressBar->setVisible(false);
    if (strOSCode != "win") return;
    Logger::log("TovraApplicationUpdater.onUserInstallUpdateWin()");
    Logger::log("  f.url = " + fileUrl(file));
    if (!Application::instance().startProgram(file)) return onInstallerFailed("it can't be started");
    Logger::log("native process started");
    Application::instance().exit();
}

void ApplicationUpdater::addTexts(const SSFonts& titleFont, const SSFonts& bodyFont, double top) {
    constexpr double MARGIN = 40;
    const auto addText = [&](const SSFonts& font) {
        const auto text = spriteBG->add<TextField>(spriteBG->width() - 2 * MARGIN, 50, "", font);
        text->setTouchable(false);
        text->moveTo(MARGIN, top);
        return text;
    };
    lblTitle = addText(titleFont);
    lblTitle->setAutoSize(AutoSize::VERTICAL);
    lblBody = addText(bodyFont);
    lblBody->setAlign(VerticalAlign::TOP);
    lblBody->setAutoScale(true);
}

// ---------------------------------------------------------------- differences between the variants

void ApplicationUpdater::buildDialog() {
    constexpr double WIDTH = 520, HEIGHT = 350;
    addDialogBG(WIDTH, HEIGHT);
    addTexts(SSFonts(SSFonts::ARIALBOLD24, 24), SSFonts(SSFonts::ARIAL18, 18, TovraVozudiColors::BROWN), 8);

    const std::vector<TexturesRef> sequence{"black_med_"};
    const auto button =
        spriteBG->add<LabelMultiMovieButton>(sequence, std::vector<SSFonts>{SSFonts(SSFonts::ARIALBOLD14, 14)});
    button->moveTo(WIDTH / 2, HEIGHT - 60);
    button->setText(strOSCode == "iOS" ? "APP STORE" : "DOWNLOAD");
    btnDownload = button;
}

void ApplicationUpdater::logDecision(const std::string& newest, bool isRequired) {
    Logger::log("  Remote Version  = " + newest);
    Logger::log("  Current Version = " + VersionUtil::getVersion());
    Logger::log(std::string("  Update Required = ") + (isRequired ? "true" : "false"));
}

std::string ApplicationUpdater::downloadUrl(const std::string& url) const {
    return strOSCode == "Android" ? strBaseURL + url : url;
}

void ApplicationUpdater::onDownload() {
    btnDownload->off(this);
    openDownload("Mobile/OSX");
}

void TovraApplicationUpdater::buildDialog() {
    constexpr double WIDTH = 600, HEIGHT = 400;
    addDialogBG(WIDTH, HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    addTexts(SSFonts(TTFonts::LUCKIESTGUY, 36, TovraVozudiColors::BROWN),
             SSFonts(TTFonts::LATO, 20, TovraVozudiColors::BROWN), 50);
    btnDownload = spriteBG->add<TextureButton>("download_button");
    btnDownload->moveTo(WIDTH / 2, HEIGHT - 70);
}

void TovraApplicationUpdater::logDecision(const std::string&, bool isRequired) {
    Logger::log(std::string("  update required = ") + (isRequired ? "true" : "false"));
}

}  // namespace app
