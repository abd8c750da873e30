#pragma once

#include "platform/device/SocialNetwork.h"

namespace managers {

/// The player in the social network: login, profile and friends. Where there is no network, every call does nothing.
/// All who listen hear of every answer, whoever asked.
class NativeVozudiKitManager : public EventDispatcher {
public:
    struct Profile {
        std::string id, accessToken;
    };
    /// Each friend as the network tells: `id`, `name` and `picture`.
    struct FriendsPage {
        boost::json::array friends;
        bool hasNext = false, hasPrevious = false;
    };
    static constexpr EventType<> FACEBOOK_LOGGED_IN{"FACEBOOK_LOGGED_IN"};
    static constexpr EventType<> FACEBOOK_CANCELLED{"FACEBOOK_CANCELLED"};
    /// The network can't be reached: there will be no profile.
    static constexpr EventType<> FACEBOOK_FAILED{"FACEBOOK_FAILED"};
    static constexpr EventType<Profile> FACEBOOK_RETRIEVED_PROFILE{"FACEBOOK_RETRIEVED_PROFILE"};
    static constexpr EventType<FriendsPage> FACEBOOK_FRIENDS_LIST{"FACEBOOK_FRIENDS_LIST"};

    static NativeVozudiKitManager& getInstance();
    void init(const std::string& appId);
    bool isSupported() const;

    /// Somebody who is signed in there already is asked for nothing: the profile follows at once.
    void loginFacebook();
    void logoutFacebook();
    void getFacebookUserProfile();
    /// Ten friends: the first ones, or the "next" or "previous".
    void getFacebookFriendsGift(const std::string& direction = "");

    /// Who is signed in there, as last heard; empty for nobody.
    std::string loggedInFacebookID, accessToken;

private:
    NativeVozudiKitManager();
    void onAnswer(const SocialNetwork::Answer& answer);
    void onFriends(const boost::json::value& page);

    SocialNetwork network;
    std::string beforeCursor, afterCursor;
};

}  // namespace managers
