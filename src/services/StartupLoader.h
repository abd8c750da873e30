#pragma once

#include <map>

#include "core/AvatarInfo.h"
#include "core/Readers.h"
#include "services/WebService.h"

namespace services {

/// Asks a web service what the app needs to know before a player signs in: everything at once, each question on a
/// service of its own. What is known stays for the whole run.
class StartupLoader : public EventDispatcher {
public:
    static constexpr EventType<> CONFIG_DATA_SENT{"CONFIG_DATA_SENT"};
    static constexpr EventType<> LIST_AVATARS_SENT{"LIST_AVATARS_SENT"};
    static constexpr EventType<> CONFIG_DATA_SUCCESS{"CONFIG_DATA_SUCCESS"};
    static constexpr EventType<> LIST_AVATARS_SUCCESS{"LIST_AVATARS_SUCCESS"};
    static constexpr EventType<> ALL_CALLS_SUCCESSFUL{"ALL_CALLS_SUCCESSFUL"};
    /// Ten seconds passed before all had answered.
    static constexpr EventType<> GENERIC_INFO_TIMEOUT{"GENERIC_INFO_TIMEOUT"};

    /// It ends with one of the two last events.
    void requestAllRequiredAppInfo();

    std::optional<std::string> getConfigDataByID(const std::string& name) const;

    std::map<std::string, std::string> configData;
    std::vector<core::AvatarInfo> listOfAvatars;

protected:
    /// Calls `ask` for each question.
    virtual void askAll() = 0;
    /// Puts what the app has itself in the place of what didn't come.
    virtual void useBuiltIn();

    template <class Service, class Info>
    void ask(void (Service::*call)(), EventType<> sent, void (Info::*take)(const boost::json::value& reply),
             EventType<> taken) {
        const auto service = make<Service>();
        services.push_back(service);
        service->on(WebService::SUCCESSFUL, this, [this, take, taken](const std::string& text) {
            const boost::json::value reply = core::parsed(text);
            (static_cast<Info*>(this)->*take)(reply);
            onAnswer(taken);
        });
        (service.get()->*call)();
        dispatch(sent);
    }

private:
    void onAnswer(EventType<> taken);
    void onTimeOut();

    std::vector<std::shared_ptr<WebService>> services;
    size_t answered = 0;
};

}  // namespace services
