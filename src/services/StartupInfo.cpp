#include "services/StartupInfo.h"

#include "services/Countries.h"

namespace services {

using boost::json::value;

namespace {

std::vector<std::string> textsIn(const value& list) {
    std::vector<std::string> texts;
    if (const auto* const rows = list.if_array())
        for (const value& row : *rows) texts.push_back(textOf(row));
    return texts;
}

}  // namespace

StartupInfo& StartupInfo::getInstance() {
    static auto* info = new StartupInfo;
    return *info;
}

void StartupInfo::sendRequests() {
    sendRequest(&DataService::callGetListOfCountries, LIST_COUNTRIES_SENT, &StartupInfo::updateListOfCountries,
                LIST_COUNTRIES_SUCCESS);
    sendRequest(&DataService::callGetListOfAvatars, LIST_AVATARS_SENT, &StartupInfo::updateListOfAvatars,
                LIST_AVATARS_SUCCESS);
    sendRequest(&DataService::callGetSecurityQuestions, SECURITY_QUESTION_SENT, &StartupInfo::updateSecurityQuestions,
                SECURITY_QUESTION_SUCCESS);
    sendRequest(&DataService::callGetConfigDataService, CONFIG_DATA_SENT, &StartupInfo::readConfig,
                CONFIG_DATA_SUCCESS);
}

/// The configuration stays unchanged.
void StartupInfo::useDefaults() {
    StartupLoader::useDefaults();
    listOfCountries.clear();
    for (const auto& [code, name] : COUNTRIES) listOfCountries.push_back({std::string(code), std::string(name)});
    securityQuestions1 = {"What is your mother's maiden name?", "What is the name of your first pet?", "School mascot?",
                          "Where were you born?"};
    securityQuestions2 = {"What is your favorite food?", "What is your best friend's name?",
                          "What was your grade school's name?"};
}

// ---------------------------------------------------------------- replies

std::vector<StartupInfo::Region> StartupInfo::regionsIn(const value& list) {
    std::vector<Region> regions;
    if (const auto* const rows = list.if_array())
        for (const value& row : *rows)
            if (const Region region{textOf(at(row, "code")), textOf(at(row, "name"))};
                region.name != "UNKNOWN" && region.code != "000")
                regions.push_back(region);
    return regions;
}

void StartupInfo::updateListOfCountries(const value& countries) { listOfCountries = regionsIn(countries); }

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

void StartupInfo::readConfig(const value& reply) {
    const auto* const rows = at(reply, "config").if_array();
    if (!rows) return;
    configData.clear();
    // If a name occurs several times, its first value is used.
    for (const value& row : *rows) configData.emplace(textOf(at(row, "name")), textOf(at(row, "value")));
}

void StartupInfo::getListOfStates(const std::string& country) {
    if (!states) {
        states = make<DataService>();
        states->on(WebService::SUCCESSFUL, this, [this](const std::string& text) {
            const value reply = parsed(text);
            listOfStates = regionsIn(reply);
        });
    }
    states->callGetListOfStates(country);
}

}  // namespace services
