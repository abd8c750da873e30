#pragma once

#include "platform/device/RemoteKit.h"

namespace platform {

/// The social network's kit: who is signed in there, and what the network tells of them.
class SocialNetwork : public RemoteKit {
public:
    static constexpr EventType<> LOGGED_IN{"LOGGED_IN"};
    static constexpr EventType<> LOGGED_OUT{"LOGGED_OUT"};
    static constexpr EventType<> LOGIN_CANCELLED{"LOGIN_CANCELLED"};
    /// The path that nothing came back from; "login" for signing in.
    static constexpr EventType<std::string> FAILED{"FAILED"};

    /// The network's id of the app.
    std::string appId;

    bool isAuthenticated() const { return !accessToken.empty(); }
    /// Asks the player to sign in there, and to allow the app so much.
    void authenticate(const std::string& permissions);
    void logOut();

    /// "me", or "me/friends". Only who is told something is called.
    void request(const std::string& path, Fields fields, OnAnswer onAnswer);
    /// Shows the network's own dialog, in which the player sends a word about the app to people there. Only what was
    /// sent has an answer.
    void showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                         OnAnswer onAnswer);

    /// Proves to others who is signed in.
    std::string accessToken;
    /// What the player didn't allow, with commas between.
    std::string declinedPermissions;

private:
    void askNetwork(const std::string& path, const Fields& fields, OnAnswer onAnswer);
    void onLogin(const boost::json::value& answer);
};

}  // namespace platform
