#include "platform/device/Attribution.h"

namespace platform {

std::shared_ptr<HttpRequest> Attribution::ask(const std::string& path) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    return running.emplace_back(make<HttpRequest>(address + "/" + path));
}

void Attribution::requestData() {
    const auto request = ask("data");
    request->on(HttpRequest::COMPLETE, this, [this](const HttpReply& reply) { dispatch(DATA_RECEIVED, reply.text()); });
    request->send();
}

void Attribution::linkIdentity(const std::string& customerId) {
    const auto request = ask("identity");
    request->addField("linkIdentity", customerId);
    request->send();
}

void Attribution::trackEvent(const std::string& name, const std::string& value) {
    const auto request = ask("event");
    request->addField("name", name);
    if (!value.empty()) request->addField("value", value);
    request->send();
}

}  // namespace platform
