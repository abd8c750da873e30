#pragma once

#include <map>

#include "core/AvatarInfo.h"
#include "services/VozudiService.h"

namespace services {

/// What the app needs to know from the server before a player signs in: settings, avatars and loyalty
/// levels. It keeps them for the whole run.
class StartupInfoVozudi : public EventDispatcher {
public:
    static constexpr EventType<> CONFIG_DATA_SENT{"CONFIG_DATA_SENT"};
    static constexpr EventType<> LIST_AVATARS_SENT{"LIST_AVATARS_SENT"};
    static constexpr EventType<> LOYALTY_LEVELS_SENT{"LOYALTY_LEVELS_SENT"};
    static constexpr EventType<> CONFIG_DATA_SUCCESS{"CONFIG_DATA_SUCCESS"};
    static constexpr EventType<> LIST_AVATARS_SUCCESS{"LIST_AVATARS_SUCCESS"};
    static constexpr EventType<> LOYALTY_LEVELS_SUCCESS{"LOYALTY_LEVELS_SUCCESS"};
    static constexpr EventType<> ALL_CALLS_SUCCESSFUL{"ALL_CALLS_SUCCESSFUL"};
    /// Ten seconds passed before all had answered.
    static constexpr EventType<> GENERIC_INFO_TIMEOUT{"GENERIC_INFO_TIMEOUT"};

    static StartupInfoVozudi& getInstance();

    /// Asks for everything at once. It ends with one of the two last events.
    void requestAllRequiredAppInfo();

    std::optional<std::string> getConfigDataByID(const std::string& name) const;

    /// The web site's page with what a player agrees to.
    std::string termsAddress() const;

    std::map<std::string, std::string> configData;
    std::vector<core::AvatarInfo> listOfAvatars;
    /// As the server sent them.
    boost::json::array loyaltyLevelsList;

private:
    struct Question;

    StartupInfoVozudi() = default;

    void ask(const Question& question);
    void onTimeOut();
    void takeConfig(const boost::json::object& reply);
    void takeAvatars(const boost::json::object& reply);
    void takeLoyaltyLevels(const boost::json::object& reply);

    static const Question QUESTIONS[];
    std::vector<std::shared_ptr<VozudiService>> services;
    size_t answered = 0;
};

}  // namespace services
