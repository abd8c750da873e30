#pragma once

#include "platform/device/LocalStore.h"

namespace services {

/// What the login screen remembers on this device. Changes stay only once they are saved.
class UserSharedObject {
public:
    static UserSharedObject& getInstance();

    std::string loginName() const { return name; }
    void setLoginName(std::string value) { name = std::move(value); }
    /// Lies in the device's key store.
    std::string loginPassword() const { return password; }
    void setLoginPassword(std::string value) { password = std::move(value); }
    bool rememberMe() const { return remembers; }
    void setRememberMe(bool value) { remembers = value; }

    void saveSharedObject();
    /// Forgets all of it, also on the device.
    void clearSharedObject();

private:
    UserSharedObject();

    const std::string storeName;
    LocalStore store;
    std::string name, password;
    bool remembers = false;
};

}  // namespace services
