#pragma once

#include <string>

#include "platform/event/EventDispatcher.h"

namespace managers {

/// The kits that a phone's app is built with. On a device without one, its wrapper says so and the app
/// goes on. Each is a single object for the whole run.

/// Tells the marketing services where a player came from.
class NativeAttrakManager {
public:
    static NativeAttrakManager& getInstance();
    void init(const std::string& androidKey, const std::string& iosKey, bool isSocial = false);
    bool isSupported() const { return false; }
    /// Tells who has signed in.
    void setCustomer() {}

    /// The player is new to the house.
    bool isRegistered = false;
};

/// The social network: login, friends, requests. Where the kit is missing, every call does nothing.
class NativeVozudiKitManager : public EventDispatcher {
public:
    struct Profile {
        std::string id, accessToken;
    };
    static constexpr EventType<> FACEBOOK_LOGGED_IN{"FACEBOOK_LOGGED_IN"};
    static constexpr EventType<> FACEBOOK_CANCELLED{"FACEBOOK_CANCELLED"};
    static constexpr EventType<Profile> FACEBOOK_RETRIEVED_PROFILE{"FACEBOOK_RETRIEVED_PROFILE"};

    static NativeVozudiKitManager& getInstance();
    void init(const std::string& appId);
    bool isSupported() const { return false; }

    /// Somebody who is signed in there already is asked for nothing: the profile follows at once.
    void loginFacebook() {}
    void logoutFacebook() {}
    void getFacebookUserProfile() {}

    /// Who is signed in there, as last heard; empty for nobody.
    std::string loggedInFacebookID;
};

/// Purchases in the Android store.
class NativeAndroidIABManager {
public:
    static NativeAndroidIABManager& getInstance();
    void init(const std::string& publicKey);
    bool isSupported() const { return false; }
};

/// Purchases in the iOS store.
class NativeIOSIABManager {
public:
    static NativeIOSIABManager& getInstance();
    void init();
    bool isSupported() const { return false; }
};

}  // namespace managers
