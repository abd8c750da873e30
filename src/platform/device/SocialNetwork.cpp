#include "platform/device/SocialNetwork.h"

namespace platform {

void SocialNetwork::authenticate(const std::string& permissions) {
    ask("login", {{"scope", permissions}}, &SocialNetwork::onLogin);
}

void SocialNetwork::onLogin(const Answer& answer) {
    const auto* token = answer.data.is_object() ? answer.data.get_object().if_contains("access_token") : nullptr;
    if (!token || !token->is_string()) {
        dispatch(LOGIN_CANCELLED);
        return;
    }
    accessToken = token->get_string();
    dispatch(LOGGED_IN);
}

void SocialNetwork::request(const std::string& path, Fields fields) {
    fields.emplace_back("access_token", accessToken);
    ask(path, fields, &SocialNetwork::onAnswer);
}

void SocialNetwork::ask(const std::string& path, const Fields& fields, void (SocialNetwork::*take)(const Answer&)) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(address + "/" + path));
    for (const auto& [name, value] : fields) request->addField(name, value);
    request->on(HttpRequest::COMPLETE, this, [this, path, take](const HttpReply& reply) {
        boost::system::error_code error;
        const boost::json::value data = boost::json::parse(reply.text(), error);
        if (error)
            dispatch(FAILED, path);
        else
            (this->*take)({path, data});
    });
    request->on(HttpRequest::FAILED, this, [this, path] { dispatch(FAILED, path); });
    request->send();
}

}  // namespace platform
