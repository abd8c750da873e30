#include "platform/device/SocialNetwork.h"

namespace platform {

void SocialNetwork::authenticate(const std::string& permissions) {
    ask("login", {{"client_id", appId}, {"scope", permissions}}, [this](const auto& answer) { onLogin(answer); });
}

void SocialNetwork::onLogin(const boost::json::value& answer) {
    const auto* token = answer.is_object() ? answer.get_object().if_contains("access_token") : nullptr;
    if (!token || !token->is_string()) {
        dispatch(LOGIN_CANCELLED);
        return;
    }
    accessToken = token->get_string();
    dispatch(LOGGED_IN);
}

void SocialNetwork::logOut() {
    if (!std::exchange(accessToken, "").empty()) dispatch(LOGGED_OUT);
}

void SocialNetwork::request(const std::string& path, Fields fields, Take take) {
    fields.emplace_back("access_token", accessToken);
    ask(path, fields, std::move(take));
}

void SocialNetwork::showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                                    Take take) {
    request("apprequests", {{"message", message}, {"title", title}, {"to", recipients}},
            [take = std::move(take)](const boost::json::value& answer) {
                const bool isSent = answer.is_object() && answer.get_object().contains("request");
                if (isSent) take(answer);
            });
}

void SocialNetwork::ask(const std::string& path, const Fields& fields, Take take) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(address + "/" + path));
    for (const auto& [name, value] : fields) request->addField(name, value);
    request->on(HttpRequest::COMPLETE, this, [this, path, take = std::move(take)](const HttpReply& reply) {
        boost::system::error_code error;
        const boost::json::value data = boost::json::parse(reply.text(), error);
        if (error)
            dispatch(FAILED, path);
        else
            take(data);
    });
    request->on(HttpRequest::FAILED, this, [this, path] { dispatch(FAILED, path); });
    request->send();
}

}  // namespace platform
