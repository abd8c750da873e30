#include "platform/device/RemoteKit.h"

namespace platform {

void RemoteKit::ask(const std::string& path, const Fields& fields, OnAnswer onAnswer) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(address + "/" + path));
    for (const auto& [name, value] : fields) request->addField(name, value);
    request->on(HttpRequest::COMPLETE, this, [onAnswer](const HttpReply& reply) {
        boost::system::error_code error;
        onAnswer(boost::json::parse(reply.text(), error));
    });
    request->on(HttpRequest::FAILED, this, [onAnswer] { onAnswer(nullptr); });
    request->send();
}

std::string RemoteKit::textAt(const boost::json::value& object, const char* key) {
    const auto* value = object.is_object() ? object.get_object().if_contains(key) : nullptr;
    return value && value->is_string() ? std::string(value->get_string()) : "";
}

}  // namespace platform
