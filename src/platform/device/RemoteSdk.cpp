#include "platform/device/RemoteSdk.h"

namespace platform {

void RemoteSdk::sendRequest(const std::string& path, const Fields& fields, OnReply onReply) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(serviceUrl + "/" + path));
    for (const auto& [name, value] : fields) request->addField(name, value);
    request->on(HttpRequest::COMPLETE, this, [onReply](const HttpReply& reply) {
        boost::system::error_code error;
        onReply(boost::json::parse(reply.text(), error));
    });
    request->on(HttpRequest::FAILED, this, [onReply] { onReply(nullptr); });
    request->send();
}

std::string RemoteSdk::textAt(const boost::json::value& object, const char* key) {
    const auto* value = object.is_object() ? object.get_object().if_contains(key) : nullptr;
    return value && value->is_string() ? std::string(value->get_string()) : "";
}

}  // namespace platform
