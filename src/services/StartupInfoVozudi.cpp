#include "services/StartupInfoVozudi.h"

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace services {

using core::at;
using core::AvatarInfo;
using core::textOf;

namespace {

constexpr double TIME_OUT = 10;
constexpr int BUILT_IN_AVATARS = 98;

std::vector<AvatarInfo> builtInAvatars() {
    std::vector<AvatarInfo> avatars;
    for (int number = 1; number <= BUILT_IN_AVATARS; ++number)
        avatars.push_back({std::to_string(number), std::to_string(number) + ".png", ""});
    return avatars;
}

const boost::json::array& payloadOf(const boost::json::object& reply) {
    static const boost::json::array NONE;
    const auto* payload = at(reply, "payload").if_array();
    return payload ? *payload : NONE;
}

bool isSuccess(const boost::json::object& reply) { return core::isOne(at(reply, "result")); }

}  // namespace

struct StartupInfoVozudi::Question {
    void (VozudiService::*call)();
    EventType<> sent;
    void (StartupInfoVozudi::*take)(const boost::json::object& reply);
    EventType<> answered;
};

const StartupInfoVozudi::Question StartupInfoVozudi::QUESTIONS[] = {
    {&VozudiService::callGetConfigVozudiService, CONFIG_DATA_SENT, &StartupInfoVozudi::takeConfig, CONFIG_DATA_SUCCESS},
    {&VozudiService::callGetAllAvatars, LIST_AVATARS_SENT, &StartupInfoVozudi::takeAvatars, LIST_AVATARS_SUCCESS},
    {&VozudiService::callGetLoyaltyLevels, LOYALTY_LEVELS_SENT, &StartupInfoVozudi::takeLoyaltyLevels,
     LOYALTY_LEVELS_SUCCESS},
};

StartupInfoVozudi& StartupInfoVozudi::getInstance() {
    static auto* info = new StartupInfoVozudi;
    return *info;
}

std::string StartupInfoVozudi::termsAddress() const {
    const auto& config = core::ApplicationConfig::instance();
    return getConfigDataByID("WEBSITE_URL").value_or(config.value("appBaseURL")) + config.value("termsURL");
}

void StartupInfoVozudi::requestAllRequiredAppInfo() {
    cancelCall(this, &StartupInfoVozudi::onTimeOut);
    delayedCall(TIME_OUT, this, &StartupInfoVozudi::onTimeOut);
    answered = 0;
    services.clear();
    for (const Question& question : QUESTIONS) ask(question);
}

void StartupInfoVozudi::ask(const Question& question) {
    const auto service = make<VozudiService>();
    services.push_back(service);
    service->on(VozudiService::SUCCESSFUL, this, [this, &question](const std::string& text) {
        const boost::json::value reply = boost::json::parse(text);
        static const boost::json::object NOTHING;
        (this->*question.take)(reply.is_object() ? reply.get_object() : NOTHING);
        dispatch(question.answered);
        if (++answered < std::size(QUESTIONS)) return;
        cancelCall(this, &StartupInfoVozudi::onTimeOut);
        dispatch(ALL_CALLS_SUCCESSFUL);
    });
    (service.get()->*question.call)();
    dispatch(question.sent);
}

void StartupInfoVozudi::onTimeOut() {
    for (const auto& service : services) service->stopRequest();
    listOfAvatars = builtInAvatars();
    dispatch(GENERIC_INFO_TIMEOUT);
}

void StartupInfoVozudi::takeConfig(const boost::json::object& reply) {
    configData.clear();
    for (const auto& row : payloadOf(reply))
        if (row.is_object()) configData[textOf(at(row, "name"))] = textOf(at(row, "value"));
}

void StartupInfoVozudi::takeAvatars(const boost::json::object& reply) {
    listOfAvatars.clear();
    if (isSuccess(reply))
        for (const auto& avatar : payloadOf(reply))
            if (avatar.is_object())
                listOfAvatars.push_back(
                    {textOf(at(avatar, "id")), textOf(at(avatar, "urlLarge")), textOf(at(avatar, "name"))});
    if (listOfAvatars.empty()) listOfAvatars = builtInAvatars();
}

void StartupInfoVozudi::takeLoyaltyLevels(const boost::json::object& reply) {
    if (isSuccess(reply)) loyaltyLevelsList = payloadOf(reply);
}

std::optional<std::string> StartupInfoVozudi::getConfigDataByID(const std::string& name) const {
    const auto found = configData.find(name);
    return found == configData.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace services
