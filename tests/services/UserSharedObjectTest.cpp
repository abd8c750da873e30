/*
 * Checks that a password found in the plain local store moves to SecureStore when the login data
 * is read, and that later changes reach both stores only through saveSharedObject.
 */
#include "services/UserSharedObject.h"

#include <gtest/gtest.h>

#include "core/GlobalConfig.h"
#include "platform/device/SecureStore.h"
#include "tests/TestFolder.h"

namespace services {

TEST(UserSharedObject, EncryptsThePassword) {
    const TestFolder folder;
    // The name of the store ends with this version, so it is set before the singleton is
    // requested.
    GlobalConfig::clientVersion = "Phone-v1";
    const std::string store = "com.brenmoor.Phone-v1", secret = store + ".loginPassword";
    {
        LocalStore earlier(store);
        earlier.set("loginName", "zoe");
        earlier.set("loginPassword", "hunter2");
        earlier.set("rememberMe", true);
        earlier.flush();
    }
    auto& device = UserSharedObject::getInstance();
    EXPECT_EQ(device.loginName(), "zoe");
    EXPECT_EQ(device.loginPassword(), "hunter2");
    EXPECT_TRUE(device.rememberMe());
    EXPECT_TRUE(LocalStore(store).get("loginPassword").is_null());
    EXPECT_EQ(SecureStore::get(secret), "hunter2");

    device.setLoginName("");
    device.setLoginPassword("");
    device.setRememberMe(false);
    EXPECT_EQ(LocalStore(store).get("loginName"), "zoe") << "changes are only stored when they are saved";
    device.saveSharedObject();
    EXPECT_TRUE(LocalStore(store).get("loginName").is_null());
    // Saving an empty password removes the entry instead of storing an empty text.
    EXPECT_FALSE(SecureStore::get(secret));
}

}  // namespace services
