#pragma once

#include "platform/net/HttpRequest.h"

namespace app {

/// Downloads the installer of a newer desktop version, and verifies the publisher's signature.
class InstallerDownload : public EventDispatcher {
public:
    /// The share that is loaded, from 0 to 1.
    static constexpr EventType<double> PROGRESS{"progress"};
    /// The path of the installer. Its signature is valid.
    static constexpr EventType<std::filesystem::path> READY{"ready"};
    /// The reason, for the log.
    static constexpr EventType<std::string> FAILED{"failed"};

    /// The app's folder for updates. Created if it doesn't exist.
    static std::filesystem::path folder();

    /// `name` is the last part of the URL, and the name of the file in `folder()`.
    void start(const std::string& url, const std::string& name);

private:
    void onInstaller(const HttpReply& reply);
    void onSignature(const HttpReply& reply);
    std::shared_ptr<HttpRequest> request(const std::string& url);

    std::filesystem::path file;
    std::string content;
    std::shared_ptr<HttpRequest> installer, signature;
};

}  // namespace app
