#include "platform/device/SocialNetwork.h"

namespace platform {

void SocialNetwork::authenticate(const std::string& permissions) {
    askNetwork("login", {{"client_id", appId}, {"scope", permissions}},
               [this](const auto& answer) { onLogin(answer); });
}

void SocialNetwork::onLogin(const boost::json::value& answer) {
    accessToken = textAt(answer, "access_token");
    declinedPermissions = textAt(answer, "declined");
    dispatch(isAuthenticated() ? LOGGED_IN : LOGIN_CANCELLED);
}

void SocialNetwork::logOut() {
    if (!std::exchange(accessToken, "").empty()) dispatch(LOGGED_OUT);
}

void SocialNetwork::request(const std::string& path, Fields fields, OnAnswer onAnswer) {
    fields.emplace_back("access_token", accessToken);
    askNetwork(path, fields, std::move(onAnswer));
}

void SocialNetwork::showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                                    OnAnswer onAnswer) {
    request("apprequests", {{"message", message}, {"title", title}, {"to", recipients}},
            [onAnswer = std::move(onAnswer)](const boost::json::value& answer) {
                const bool isSent = !textAt(answer, "request").empty();
                if (isSent) onAnswer(answer);
            });
}

void SocialNetwork::askNetwork(const std::string& path, const Fields& fields, OnAnswer onAnswer) {
    ask(path, fields, [this, path, onAnswer = std::move(onAnswer)](const boost::json::value& answer) {
        if (answer.is_null())
            dispatch(FAILED, path);
        else
            onAnswer(answer);
    });
}

}  // namespace platform
