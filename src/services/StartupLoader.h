#pragma once

#include "core/AvatarInfo.h"
#include "core/Readers.h"
#include "services/WebService.h"

namespace services {

/// Requests the configuration that the app needs before login. All requests run in parallel, each with its own service.
/// The result is kept until the app ends.
class StartupLoader : public EventDispatcher {
public:
    static constexpr EventType<> CONFIG_DATA_SENT{"CONFIG_DATA_SENT"};
    static constexpr EventType<> LIST_AVATARS_SENT{"LIST_AVATARS_SENT"};
    static constexpr EventType<> CONFIG_DATA_SUCCESS{"CONFIG_DATA_SUCCESS"};
    static constexpr EventType<> LIST_AVATARS_SUCCESS{"LIST_AVATARS_SUCCESS"};
    static constexpr EventType<> ALL_CALLS_SUCCESSFUL{"ALL_CALLS_SUCCESSFUL"};
    /// Not all requests were answered within 10 seconds.
    static constexpr EventType<> GENERIC_INFO_TIMEOUT{"GENERIC_INFO_TIMEOUT"};

    /// Ends with either `ALL_CALLS_SUCCESSFUL` or `GENERIC_INFO_TIMEOUT`.
    void requestAllRequiredAppInfo();

    std::optional<std::string> getConfigDataByID(const std::string& name) const;

    std::map<std::string, std::string> configData;
    std::vector<AvatarInfo> listOfAvatars;

protected:
    /// Calls `sendRequest` for each request.
    virtual void sendRequests() = 0;
    /// Replaces the lists by built-in ones, for example after the timeout.
    virtual void useDefaults();

    template <class Service, class Info>
    void sendRequest(void (Service::*call)(), EventType<> sent,
                     void (Info::*handleReply)(const boost::json::value& reply), EventType<> received) {
        const auto service = make<Service>();
        services.push_back(service);
        service->on(WebService::SUCCESSFUL, this, [this, handleReply, received](const std::string& text) {
            const boost::json::value reply = parsed(text);
            (static_cast<Info*>(this)->*handleReply)(reply);
            onReply(received);
        });
        (service.get()->*call)();
        dispatch(sent);
    }

private:
    void onReply(EventType<> received);
    void onTimeout();

    std::vector<std::shared_ptr<WebService>> services;
    size_t receivedCount = 0;
};

}  // namespace services
