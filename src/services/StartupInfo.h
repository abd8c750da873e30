#pragma once

#include "services/DataService.h"
#include "services/StartupLoader.h"

namespace services {

/// The configuration that the back office's edition needs before login, with built-in lists as a fallback. The phone
/// app doesn't request it, so there it is empty.
class StartupInfo : public StartupLoader {
public:
    static constexpr EventType<> LIST_COUNTRIES_SENT{"LIST_COUNTRIES_SENT"};
    static constexpr EventType<> SECURITY_QUESTION_SENT{"SECURITY_QUESTION_SENT"};
    static constexpr EventType<> LIST_COUNTRIES_SUCCESS{"LIST_COUNTRIES_SUCCESS"};
    static constexpr EventType<> SECURITY_QUESTION_SUCCESS{"SECURITY_QUESTION_SUCCESS"};

    /// A country or a state.
    struct Region {
        std::string code, name;
    };

    static StartupInfo& getInstance();

    /// Replaces `listOfStates`.
    void getListOfStates(const std::string& country);

    /// Replace the current lists. The parameters are in the back office's format.
    void updateListOfCountries(const boost::json::value& countries);
    void updateListOfAvatars(const boost::json::value& avatars);
    void updateSecurityQuestions(const boost::json::value& questions);

    std::vector<Region> listOfCountries, listOfStates;
    /// The choices for the first and for the second security question.
    std::vector<std::string> securityQuestions1, securityQuestions2;

protected:
    void sendRequests() override;
    void useDefaults() override;

private:
    StartupInfo() = default;

    void readConfig(const boost::json::value& reply);
    static std::vector<Region> regionsIn(const boost::json::value& list);

    std::shared_ptr<DataService> states;
};

}  // namespace services
