#pragma once

#include "core/AvatarInfo.h"
#include "services/DataService.h"

namespace services {

/// What the back office's own edition needs to know before a player signs in. When the answers don't come, it has lists
/// of its own. The phone app doesn't ask for it, so there is nothing in it.
class StartupInfo : public EventDispatcher {
public:
    static constexpr EventType<> LIST_COUNTRIES_SENT{"LIST_COUNTRIES_SENT"};
    static constexpr EventType<> LIST_AVATARS_SENT{"LIST_AVATARS_SENT"};
    static constexpr EventType<> SECURITY_QUESTION_SENT{"SECURITY_QUESTION_SENT"};
    static constexpr EventType<> CONFIG_DATA_SENT{"CONFIG_DATA_SENT"};
    static constexpr EventType<> LIST_COUNTRIES_SUCCESS{"LIST_COUNTRIES_SUCCESS"};
    static constexpr EventType<> LIST_AVATARS_SUCCESS{"LIST_AVATARS_SUCCESS"};
    static constexpr EventType<> SECURITY_QUESTION_SUCCESS{"SECURITY_QUESTION_SUCCESS"};
    static constexpr EventType<> CONFIG_DATA_SUCCESS{"CONFIG_DATA_SUCCESS"};
    static constexpr EventType<> ALL_CALLS_SUCCESSFUL{"ALL_CALLS_SUCCESSFUL"};
    /// Ten seconds passed before all had answered.
    static constexpr EventType<> GENERIC_INFO_TIMEOUT{"GENERIC_INFO_TIMEOUT"};

    /// A country, or a state of one.
    struct Place {
        std::string code, name;
    };

    static StartupInfo& getInstance();

    /// Asks for everything at once. It ends with one of the two last events.
    void requestAllRequiredAppInfo();
    /// They replace those of the country before.
    void getListOfStates(const std::string& country);
    std::optional<std::string> getConfigDataByID(const std::string& name) const;

    /// Put lists in the place of those that were known, as the back office writes them.
    void updateListOfCountries(const boost::json::value& countries);
    void updateListOfAvatars(const boost::json::value& avatars);
    void updateSecurityQuestions(const boost::json::value& questions);

    std::map<std::string, std::string> configData;
    std::vector<core::AvatarInfo> listOfAvatars;
    std::vector<Place> listOfCountries, listOfStates;
    /// What a player can choose from, as the first question and as the second.
    std::vector<std::string> securityQuestions1, securityQuestions2;

private:
    struct Question;
    static const Question QUESTIONS[];

    StartupInfo() = default;

    void ask(const Question& question);
    void onTimeOut();
    void takeConfig(const boost::json::value& reply);
    static std::vector<Place> placesIn(const boost::json::value& list);

    std::vector<std::shared_ptr<DataService>> questions;
    std::shared_ptr<DataService> states;
    size_t answered = 0;
};

}  // namespace services
