#pragma once

#include "platform/net/HttpRequest.h"

namespace app {

/// Fetches the installer of a newer desktop version, and the publisher's signature that lies beside it.
class InstallerDownload : public EventDispatcher {
public:
    /// The share that has come.
    static constexpr EventType<double> PROGRESS{"progress"};
    /// Where it lies. It is the publisher's own.
    static constexpr EventType<std::filesystem::path> READY{"ready"};
    /// Why there is none, for the log.
    static constexpr EventType<std::string> FAILED{"failed"};

    /// The app's own folder for updates.
    static std::filesystem::path folder();

    /// `name` is the file's, at the end of the address and in the folder.
    void start(const std::string& address, const std::string& name);

private:
    void onInstaller(const HttpReply& reply);
    void onSignature(const HttpReply& reply);
    std::shared_ptr<HttpRequest> request(const std::string& address);

    std::filesystem::path file;
    std::string content;
    std::shared_ptr<HttpRequest> installer, signature;
};

}  // namespace app
