#include "services/UserSharedObject.h"

#include "core/GlobalConfig.h"
#include "core/Readers.h"
#include "platform/device/SecureStore.h"

namespace services {

namespace {

constexpr const char *NAME = "loginName", *PASSWORD = "loginPassword", *REMEMBER = "rememberMe";

}  // namespace

UserSharedObject& UserSharedObject::getInstance() {
    static auto* object = new UserSharedObject;
    return *object;
}

UserSharedObject::UserSharedObject()
    : storeName("com.brenmoor." + GlobalConfig::clientVersion),
      store(storeName),
      name(textOf(store.get(NAME))),
      password(SecureStore::get(storeName + "." + PASSWORD).value_or("")),
      remembers(isFlagSet(store.get(REMEMBER))) {
    const std::string plain = textOf(store.get(PASSWORD));
    if (plain.empty()) return;
    // Earlier versions saved the password as plain text. Move it to the key store.
    password = plain;
    saveSharedObject();
}

void UserSharedObject::clearSharedObject() {
    name.clear();
    password.clear();
    remembers = false;
    saveSharedObject();
}

void UserSharedObject::saveSharedObject() {
    store.remove(PASSWORD);
    store.set(REMEMBER, remembers);
    if (name.empty())
        store.remove(NAME);
    else
        store.set(NAME, name);
    store.flush();

    const std::string secret = storeName + "." + PASSWORD;
    if (password.empty())
        SecureStore::remove(secret);
    else
        SecureStore::set(secret, password);
}

}  // namespace services
