#include "platform/device/SocialNetwork.h"

namespace platform {

void SocialNetwork::authenticate(const std::string& permissions) {
    sendNetworkRequest("login", {{"client_id", appId}, {"scope", permissions}},
                       [this](const auto& reply) { onLogin(reply); });
}

void SocialNetwork::onLogin(const boost::json::value& reply) {
    accessToken = textAt(reply, "access_token");
    declinedPermissions = textAt(reply, "declined");
    dispatch(isAuthenticated() ? LOGGED_IN : LOGIN_CANCELLED);
}

void SocialNetwork::logOut() {
    // Otherwise, a login that is still running would apply to the next player.
    cancelRequests();
    if (!std::exchange(accessToken, "").empty()) dispatch(LOGGED_OUT);
}

void SocialNetwork::request(const std::string& path, Fields fields, OnReply onReply) {
    fields.emplace_back("access_token", accessToken);
    sendNetworkRequest(path, fields, std::move(onReply));
}

void SocialNetwork::showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                                    OnReply onReply) {
    request("apprequests", {{"message", message}, {"title", title}, {"to", recipients}},
            [onReply = std::move(onReply)](const boost::json::value& reply) {
                const bool isSent = !textAt(reply, "request").empty();
                if (isSent) onReply(reply);
            });
}

void SocialNetwork::sendNetworkRequest(const std::string& path, const Fields& fields, OnReply onReply) {
    sendRequest(path, fields, [this, path, onReply = std::move(onReply)](const boost::json::value& reply) {
        if (reply.is_null())
            dispatch(FAILED, path);
        else
            onReply(reply);
    });
}

}  // namespace platform
