#include "platform/device/Attribution.h"

#include "platform/event/Loop.h"

namespace platform {

namespace {

constexpr double SECONDS_BETWEEN_QUESTIONS = 10;

}  // namespace

void Attribution::retrieveData() {
    cancelCall(this, &Attribution::retrieveData);
    ask("data", {{"app_key", appKey}}, [this](const boost::json::value& data) {
        if (data.is_null())
            delayedCall(SECONDS_BETWEEN_QUESTIONS, this, &Attribution::retrieveData);
        else
            dispatch(DATA_RECEIVED, serialize(data));
    });
}

void Attribution::linkIdentity(const std::string& customerId) {
    ask("identity", {{"app_key", appKey}, {"linkIdentity", customerId}},
        [this](const boost::json::value& answer) { dispatch(IDENTITY_LINKED, !answer.is_null()); });
}

void Attribution::trackEvent(const std::string& name, const std::string& value) {
    Fields fields{{"app_key", appKey}, {"name", name}, {"currency", currency}};
    if (!value.empty()) fields.emplace_back("value", value);
    ask("event", fields);
}

}  // namespace platform
