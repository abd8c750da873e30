#pragma once

#include "services/DataService.h"
#include "services/StartupLoader.h"

namespace services {

/// What the back office's own edition needs to know before a player signs in. When the answers don't come, it has lists
/// of its own. The phone app doesn't ask for it, so there is nothing in it.
class StartupInfo : public StartupLoader {
public:
    static constexpr EventType<> LIST_COUNTRIES_SENT{"LIST_COUNTRIES_SENT"};
    static constexpr EventType<> SECURITY_QUESTION_SENT{"SECURITY_QUESTION_SENT"};
    static constexpr EventType<> LIST_COUNTRIES_SUCCESS{"LIST_COUNTRIES_SUCCESS"};
    static constexpr EventType<> SECURITY_QUESTION_SUCCESS{"SECURITY_QUESTION_SUCCESS"};

    /// A country, or a state of one.
    struct Place {
        std::string code, name;
    };

    static StartupInfo& getInstance();

    /// They replace those of the country before.
    void getListOfStates(const std::string& country);

    /// Put lists in the place of those that were known, as the back office writes them.
    void updateListOfCountries(const boost::json::value& countries);
    void updateListOfAvatars(const boost::json::value& avatars);
    void updateSecurityQuestions(const boost::json::value& questions);

    std::vector<Place> listOfCountries, listOfStates;
    /// What a player can choose from, as the first question and as the second.
    std::vector<std::string> securityQuestions1, securityQuestions2;

protected:
    void askAll() override;
    void useBuiltIn() override;

private:
    StartupInfo() = default;

    void takeConfig(const boost::json::value& reply);
    static std::vector<Place> placesIn(const boost::json::value& list);

    std::shared_ptr<DataService> states;
};

}  // namespace services
