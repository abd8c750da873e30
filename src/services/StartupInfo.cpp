#include "services/StartupInfo.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "services/Countries.h"

namespace services {

using boost::json::value;
using core::at;
using core::textOf;

namespace {

constexpr double TIME_OUT = 10;

std::vector<std::string> textsIn(const value& list) {
    std::vector<std::string> texts;
    if (const auto* const rows = list.if_array())
        for (const value& row : *rows) texts.push_back(textOf(row));
    return texts;
}

}  // namespace

struct StartupInfo::Question {
    void (DataService::*call)();
    EventType<> sent;
    void (StartupInfo::*take)(const value& reply);
    EventType<> answered;
};

const StartupInfo::Question StartupInfo::QUESTIONS[] = {
    {&DataService::callGetListOfCountries, LIST_COUNTRIES_SENT, &StartupInfo::updateListOfCountries,
     LIST_COUNTRIES_SUCCESS},
    {&DataService::callGetListOfAvatars, LIST_AVATARS_SENT, &StartupInfo::updateListOfAvatars, LIST_AVATARS_SUCCESS},
    {&DataService::callGetSecurityQuestions, SECURITY_QUESTION_SENT, &StartupInfo::updateSecurityQuestions,
     SECURITY_QUESTION_SUCCESS},
    {&DataService::callGetConfigDataService, CONFIG_DATA_SENT, &StartupInfo::takeConfig, CONFIG_DATA_SUCCESS},
};

StartupInfo& StartupInfo::getInstance() {
    static auto* info = new StartupInfo;
    return *info;
}

void StartupInfo::requestAllRequiredAppInfo() {
    cancelCall(this, &StartupInfo::onTimeOut);
    delayedCall(TIME_OUT, this, &StartupInfo::onTimeOut);
    answered = 0;
    questions.clear();
    for (const Question& question : QUESTIONS) ask(question);
}

void StartupInfo::ask(const Question& question) {
    const auto service = make<DataService>();
    questions.push_back(service);
    service->on(WebService::SUCCESSFUL, this, [this, &question](const std::string& text) {
        (this->*question.take)(core::parsed(text));
        dispatch(question.answered);
        if (++answered < std::size(QUESTIONS)) return;
        cancelCall(this, &StartupInfo::onTimeOut);
        dispatch(ALL_CALLS_SUCCESSFUL);
    });
    (service.get()->*question.call)();
    dispatch(question.sent);
}

/// The settings stay as they were.
void StartupInfo::onTimeOut() {
    constexpr int BUILT_IN_AVATARS = 98;
    for (const auto& service : questions) service->stopRequest();
    listOfCountries.clear();
    for (const auto& [code, name] : COUNTRIES) listOfCountries.push_back({std::string(code), std::string(name)});
    listOfAvatars.clear();
    for (int number = 1; number <= BUILT_IN_AVATARS; ++number)
        listOfAvatars.push_back({std::to_string(number), std::to_string(number) + ".png", ""});
    securityQuestions1 = {"What is your mother's maiden name?", "What is the name of your first pet?", "School mascot?",
                          "Where were you born?"};
    securityQuestions2 = {"What is your favorite food?", "What is your best friend's name?",
                          "What was your grade school's name?"};
    dispatch(GENERIC_INFO_TIMEOUT);
}

// ---------------------------------------------------------------- the answers

std::vector<StartupInfo::Place> StartupInfo::placesIn(const value& list) {
    std::vector<Place> places;
    if (const auto* const rows = list.if_array())
        for (const value& row : *rows)
            if (const Place place{textOf(at(row, "code")), textOf(at(row, "name"))};
                place.name != "UNKNOWN" && place.code != "000")
                places.push_back(place);
    return places;
}

void StartupInfo::updateListOfCountries(const value& countries) { listOfCountries = placesIn(countries); }

void StartupInfo::updateListOfAvatars(const value& avatars) {
    listOfAvatars.clear();
    if (const auto* const rows = avatars.if_array())
        for (const value& row : *rows) listOfAvatars.push_back({textOf(at(row, "id")), textOf(at(row, "url")), ""});
}

void StartupInfo::updateSecurityQuestions(const value& questions) {
    if (questions.is_null()) return;
    securityQuestions1 = textsIn(at(questions, "1"));
    securityQuestions2 = textsIn(at(questions, "2"));
}

void StartupInfo::takeConfig(const value& reply) {
    const auto* const rows = at(reply, "config").if_array();
    if (!rows) return;
    configData.clear();
    // The first of a name counts.
    for (const value& row : *rows) configData.emplace(textOf(at(row, "name")), textOf(at(row, "value")));
}

std::optional<std::string> StartupInfo::getConfigDataByID(const std::string& name) const {
    const auto found = configData.find(name);
    return found == configData.end() ? std::nullopt : std::optional(found->second);
}

void StartupInfo::getListOfStates(const std::string& country) {
    if (!states) {
        states = make<DataService>();
        states->on(WebService::SUCCESSFUL, this, [this](const std::string& text) {
            const value reply = core::parsed(text);
            listOfStates = placesIn(reply);
        });
    }
    states->callGetListOfStates(country);
}

}  // namespace services
