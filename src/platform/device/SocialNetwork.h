#pragma once

#include "platform/device/RemoteSdk.h"

namespace platform {

/// The SDK of the social network: the player's login and profile.
class SocialNetwork : public RemoteSdk {
public:
    static constexpr EventType<> LOGGED_IN{"LOGGED_IN"};
    static constexpr EventType<> LOGGED_OUT{"LOGGED_OUT"};
    static constexpr EventType<> LOGIN_CANCELLED{"LOGIN_CANCELLED"};
    /// The path of the failed request; "login" if the login failed.
    static constexpr EventType<std::string> FAILED{"FAILED"};

    /// The id of the app in the social network.
    std::string appId;

    bool isAuthenticated() const { return !accessToken.empty(); }
    /// Asks the player to log in and to grant these permissions.
    void authenticate(const std::string& permissions);
    void logOut();

    /// Loads data such as "me" or "me/friends". `onReply` is called only if the request succeeds.
    void request(const std::string& path, Fields fields, OnReply onReply);
    /// Shows the network's dialog for inviting friends to the app. Calls `onReply` only if the invitation was sent.
    void showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                         OnReply onReply);

    /// Lets a server verify the login. Empty if the player isn't logged in.
    std::string accessToken;
    /// A comma-separated list.
    std::string declinedPermissions;

private:
    void sendNetworkRequest(const std::string& path, const Fields& fields, OnReply onReply);
    void onLogin(const boost::json::value& reply);
};

}  // namespace platform
