/*
 * Sends the requests of an attribution service through `RemoteSdk` and turns the replies into
 * events. Set `appKey` first, as every request contains it.
 */
#include "platform/device/Attribution.h"

#include "platform/event/Loop.h"

namespace platform {

namespace {

constexpr double RETRY_SECONDS = 10;

}  // namespace

void Attribution::retrieveData() {
    // Drop a waiting retry, so that calling this again doesn't start a second series.
    cancelCall(this, &Attribution::retrieveData);
    sendRequest("data", {{"app_key", appKey}}, [this](const boost::json::value& data) {
        // Null means no data yet. There is no limit to the retries.
        if (data.is_null())
            delayedCall(RETRY_SECONDS, this, &Attribution::retrieveData);
        else
            dispatch(DATA_RECEIVED, serialize(data));
    });
}

void Attribution::linkIdentity(const std::string& customerId) {
    sendRequest("identity", {{"app_key", appKey}, {"linkIdentity", customerId}},
                [this](const boost::json::value& reply) { dispatch(IDENTITY_LINKED, !reply.is_null()); });
}

void Attribution::trackEvent(const std::string& name, const std::string& value) {
    Fields fields{{"app_key", appKey}, {"name", name}, {"currency", currency}};
    // An empty value is left out, not sent as an empty field.
    if (!value.empty()) fields.emplace_back("value", value);
    sendRequest("event", fields);
}

}  // namespace platform
