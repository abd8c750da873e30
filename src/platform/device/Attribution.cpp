#include "platform/device/Attribution.h"

#include "platform/event/Loop.h"

namespace platform {

namespace {

constexpr double SECONDS_BETWEEN_QUESTIONS = 10;

}  // namespace

std::shared_ptr<HttpRequest> Attribution::ask(const std::string& path) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(address + "/" + path));
    request->addField("app_key", appKey);
    return request;
}

void Attribution::retrieveData() {
    cancelCall(this, &Attribution::retrieveData);
    const auto request = ask("data");
    request->on(HttpRequest::COMPLETE, this, [this](const HttpReply& reply) {
        const std::string data = reply.text();
        if (data.empty()) return retrieveLater();
        dispatch(DATA_RECEIVED, data);
    });
    request->on(HttpRequest::FAILED, this, &Attribution::retrieveLater);
    request->send();
}

void Attribution::retrieveLater() { delayedCall(SECONDS_BETWEEN_QUESTIONS, this, &Attribution::retrieveData); }

void Attribution::linkIdentity(const std::string& customerId) {
    const auto request = ask("identity");
    request->addField("linkIdentity", customerId);
    request->on(HttpRequest::COMPLETE, this, [this] { dispatch(IDENTITY_LINKED, true); });
    request->on(HttpRequest::FAILED, this, [this] { dispatch(IDENTITY_LINKED, false); });
    request->send();
}

void Attribution::trackEvent(const std::string& name, const std::string& value) {
    const auto request = ask("event");
    request->addField("name", name);
    if (!value.empty()) request->addField("value", value);
    request->addField("currency", currency);
    request->send();
}

}  // namespace platform
