#pragma once

#include "platform/device/SocialNetwork.h"

namespace managers {

/// The player in the social network: login, profile, friends, and words to them. Where there is no network, every call
/// does nothing. All who listen hear of every answer, whoever asked.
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
    static constexpr EventType<> FACEBOOK_LOGGED_OUT{"FACEBOOK_LOGGED_OUT"};
    static constexpr EventType<> FACEBOOK_CANCELLED{"FACEBOOK_CANCELLED"};
    /// The network can't be reached: there will be no profile.
    static constexpr EventType<> FACEBOOK_FAILED{"FACEBOOK_FAILED"};
    static constexpr EventType<std::string> FACEBOOK_RETRIEVED_ID{"FACEBOOK_RETRIEVED_ID"};
    static constexpr EventType<Profile> FACEBOOK_RETRIEVED_PROFILE{"FACEBOOK_RETRIEVED_PROFILE"};
    static constexpr EventType<FriendsPage> FACEBOOK_FRIENDS_LIST{"FACEBOOK_FRIENDS_LIST"};
    /// With what the network says of it.
    static constexpr EventType<boost::json::value> FACEBOOK_INVITE_SENT{"FACEBOOK_INVITE_SENT"};
    static constexpr EventType<> FACEBOOK_GIFT_SENT{"FACEBOOK_GIFT_SENT"};

    static NativeVozudiKitManager& getInstance();
    void init(const std::string& appId);
    bool isSupported() const { return !network.address.empty(); }

    bool isLoggedInToFacebook() const { return isSupported() && network.isAuthenticated(); }
    /// Somebody who is signed in there already is asked for nothing: the profile follows at once.
    void loginFacebook();
    void logoutFacebook();
    /// Who it is, without what proves it.
    void getFacebookUserProfileID();
    void getFacebookUserProfile();

    /// Ten friends: the first ones, or the "next" or "previous". Those who could be invited, and those who play.
    void getFacebookFriendsInvite(const std::string& direction = "");
    void getFacebookFriendsGift(const std::string& direction = "");
    /// To friends by their ids, with commas between.
    void showFacebookRequestInviteDialog(const std::string& recipients);
    void showFacebookRequestGiftDialog(const std::string& recipients);

    /// Who is signed in there, as last heard; empty for nobody.
    std::string loggedInFacebookID, accessToken;

private:
    NativeVozudiKitManager();
    void requestProfile(std::function<void()> onProfile);
    void requestFriends(const char* path, const char* fields, const std::string& direction);
    void onFriends(const boost::json::value& page);

    SocialNetwork network;
    /// Of the last page of either list.
    std::string beforeCursor, afterCursor;
};

}  // namespace managers
