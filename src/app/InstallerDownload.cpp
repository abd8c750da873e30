#include "app/InstallerDownload.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "platform/device/Signature.h"
#include "platform/event/Loop.h"

namespace app {

namespace {

constexpr uint64_t MAX_INSTALLER_SIZE = 1 << 30;

/// False for names that contain a path, on any operating system.
bool isPlainName(const std::string& name) {
    return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\:") == name.npos;
}

}  // namespace

std::filesystem::path InstallerDownload::folder() {
    const auto folder = Application::instance().storageFolder() / "install";
    // Ignore errors here, because writing the file will fail, too.
    std::error_code refused;
    create_directories(folder, refused);
    return folder;
}

std::shared_ptr<HttpRequest> InstallerDownload::request(const std::string& url) {
    const auto made = make<HttpRequest>(url);
    made->on(HttpRequest::FAILED, this, [this](const HttpFailure& failure) { dispatch(FAILED, failure.text); });
    return made;
}

void InstallerDownload::start(const std::string& url, const std::string& name) {
    if (!isPlainName(name))
        return delayedCall(0, this, [this, name] { dispatch(FAILED, "this is no file's name: " + name); });
    file = folder() / name;
    Logger::log("onInstallerDownloadOpen()");
    Logger::log("  installFile.nativePath = " + file.string());
    installer = request(url);
    installer->setSizeLimit(MAX_INSTALLER_SIZE);
    installer->on(HttpRequest::PROGRESS, this, [this](const HttpProgress& progress) {
        dispatch(PROGRESS, progress.bytesTotal > 0 ? double(progress.bytesLoaded) / double(progress.bytesTotal) : 0);
    });
    installer->on(HttpRequest::COMPLETE, this, &InstallerDownload::onInstaller);
    signature = request(url + ".sig");
    signature->on(HttpRequest::COMPLETE, this, &InstallerDownload::onSignature);
    installer->send();
}

void InstallerDownload::onInstaller(const HttpReply& reply) {
    content.assign(reply.body.begin(), reply.body.end());
    signature->send();
}

/// Saves the installer only if its signature is valid. Otherwise it could be started by mistake.
void InstallerDownload::onSignature(const HttpReply& reply) {
    const std::string installerKey = ApplicationConfig::instance().value("installerKey");
    std::string text = reply.text();
    std::erase_if(text, [](uint8_t letter) { return std::isspace(letter); });
    if (!hasValidSignature(content, text, installerKey))
        return void(dispatch(FAILED, "the publisher hasn't signed it"));
    const auto saved = replaceFile(file, std::exchange(content, ""));
    saved ? dispatch(READY, file) : dispatch(FAILED, saved.error().text);
}

}  // namespace app
