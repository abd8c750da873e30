#pragma once

#include <boost/json.hpp>
#include <string>
#include <vector>

#include "platform/net/HttpRequest.h"

namespace platform {

/// The social network's kit on this device: who is signed in there, and what the network tells of them. A phone has a
/// kit of the network's own; this one asks an address that plays the network.
class SocialNetwork : public EventDispatcher {
public:
    static constexpr EventType<> LOGGED_IN{"LOGGED_IN"};
    static constexpr EventType<> LOGGED_OUT{"LOGGED_OUT"};
    static constexpr EventType<> LOGIN_CANCELLED{"LOGIN_CANCELLED"};
    /// The path that nothing came back from; "login" for signing in.
    static constexpr EventType<std::string> FAILED{"FAILED"};

    /// Without one there is no network here.
    std::string address;
    /// The network's id of the app.
    std::string appId;

    bool isAuthenticated() const { return !accessToken.empty(); }
    /// Asks the player to sign in there, and to allow the app so much.
    void authenticate(const std::string& permissions);
    void logOut();

    using Fields = std::vector<std::pair<std::string, std::string>>;
    /// Gets what the network tells.
    using Take = std::function<void(const boost::json::value& answer)>;
    /// "me", or "me/friends".
    void request(const std::string& path, Fields fields, Take take);
    /// Shows the network's own dialog, in which the player sends a word about the app to people there. Only what was
    /// sent has an answer.
    void showGameRequest(const std::string& message, const std::string& title, const std::string& recipients,
                         Take take);

    /// Proves to others who is signed in.
    std::string accessToken;

private:
    void ask(const std::string& path, const Fields& fields, Take take);
    void onLogin(const boost::json::value& answer);

    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
