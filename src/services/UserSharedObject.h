#pragma once

#include "platform/device/LocalStore.h"

namespace services {

/// The login data that is saved on this device. Changes are lost unless `saveSharedObject` is called.
class UserSharedObject {
public:
    static UserSharedObject& getInstance();

    std::string loginName() const { return name; }
    void setLoginName(std::string value) { name = std::move(value); }
    /// Saved in the device's key store.
    std::string loginPassword() const { return password; }
    void setLoginPassword(std::string value) { password = std::move(value); }
    bool rememberMe() const { return remembers; }
    void setRememberMe(bool value) { remembers = value; }

    void saveSharedObject();
    /// Also deletes the saved data.
    void clearSharedObject();

private:
    UserSharedObject();

    const std::string storeName;
    LocalStore store;
    std::string name, password;
    bool remembers = false;
};

}  // namespace services
