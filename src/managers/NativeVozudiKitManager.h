#pragma once

#include "platform/device/SocialNetwork.h"

namespace managers {

/// The player's account in the social network: login, profile, friends, invitations and gifts. Does nothing if no
/// network is configured. Events go to all listeners, whoever sent the request.
class NativeVozudiKitManager : public EventDispatcher {
public:
    struct Profile {
        std::string id, accessToken;
    };
    /// Each friend is in the network's format, with `id`, `name` and `picture`.
    struct FriendsPage {
        boost::json::array friends;
        bool hasNext = false, hasPrevious = false;
    };
    static constexpr EventType<> FACEBOOK_LOGGED_IN{"FACEBOOK_LOGGED_IN"};
    static constexpr EventType<> FACEBOOK_LOGGED_OUT{"FACEBOOK_LOGGED_OUT"};
    static constexpr EventType<> FACEBOOK_CANCELLED{"FACEBOOK_CANCELLED"};
    /// The network can't be reached, so there will be no profile.
    static constexpr EventType<> FACEBOOK_FAILED{"FACEBOOK_FAILED"};
    static constexpr EventType<std::string> FACEBOOK_RETRIEVED_ID{"FACEBOOK_RETRIEVED_ID"};
    static constexpr EventType<Profile> FACEBOOK_RETRIEVED_PROFILE{"FACEBOOK_RETRIEVED_PROFILE"};
    static constexpr EventType<FriendsPage> FACEBOOK_FRIENDS_LIST{"FACEBOOK_FRIENDS_LIST"};
    /// With the network's reply.
    static constexpr EventType<boost::json::value> FACEBOOK_INVITE_SENT{"FACEBOOK_INVITE_SENT"};
    static constexpr EventType<> FACEBOOK_GIFT_SENT{"FACEBOOK_GIFT_SENT"};

    static NativeVozudiKitManager& getInstance();
    void init(const std::string& appId);
    bool isSupported() const { return !network.serviceUrl.empty(); }

    bool isLoggedInToFacebook() const { return isSupported() && network.isAuthenticated(); }
    /// If the player is already logged in there, only requests the profile.
    void loginFacebook();
    void logoutFacebook();
    /// Like `getFacebookUserProfile`, but without the access token.
    void getFacebookUserProfileID();
    void getFacebookUserProfile();

    /// Request a page of ten friends: the first, or the "next" or "previous" one. The first function is for friends who
    /// can be invited, the second for friends who play.
    void getFacebookFriendsInvite(const std::string& direction = "");
    void getFacebookFriendsGift(const std::string& direction = "");
    /// `recipients` are the friends' IDs, comma-separated.
    void showFacebookRequestInviteDialog(const std::string& recipients);
    void showFacebookRequestGiftDialog(const std::string& recipients);

    /// The account that is logged in, according to the last reply. Empty if there is none.
    std::string loggedInFacebookID, accessToken;

private:
    NativeVozudiKitManager();
    void requestProfile(std::function<void()> onProfile);
    void requestFriends(const char* path, const char* fields, const std::string& direction);
    void onFriends(const boost::json::value& page);

    SocialNetwork network;
    /// The position of the last page, for both lists.
    std::string beforeCursor, afterCursor;
};

}  // namespace managers
