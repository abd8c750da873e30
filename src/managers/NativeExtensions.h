#pragma once

#include <string>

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
