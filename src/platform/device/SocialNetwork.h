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
    static constexpr EventType<> LOGIN_CANCELLED{"LOGIN_CANCELLED"};
    /// The path that was asked for, and what the network tells.
    struct Answer {
        std::string path;
        boost::json::value data;
    };
    static constexpr EventType<Answer> ANSWERED{"ANSWERED"};
    /// The path that nothing came back from; "login" for signing in.
    static constexpr EventType<std::string> FAILED{"FAILED"};

    /// Without one there is no network here.
    std::string address;

    bool isAuthenticated() const { return !accessToken.empty(); }
    /// Asks the player to sign in there, and to allow the app so much.
    void authenticate(const std::string& permissions);
    void logOut() { accessToken.clear(); }

    using Fields = std::vector<std::pair<std::string, std::string>>;
    /// "me", or "me/friends".
    void request(const std::string& path, Fields fields = {});

    /// Proves to others who is signed in.
    std::string accessToken;

private:
    void ask(const std::string& path, const Fields& fields, void (SocialNetwork::*take)(const Answer&));
    void onLogin(const Answer& answer);
    void onAnswer(const Answer& answer) { dispatch(ANSWERED, answer); }

    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
