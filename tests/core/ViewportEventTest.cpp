/*
 * Installs a script in place of the host page's and compares the function name and arguments that
 * `ViewportEvent` passes to it.
 */
#include "core/ViewportEvent.h"

#include <gtest/gtest.h>

namespace core {

TEST(ViewportEvent, NotifiesTheHostPage) {
    // Fired while this test has set no script, which must not fail.
    ViewportEvent().fireJoinWaitListEvent("512");

    boost::json::array received;
    HostPage::setScript([&](const std::string& function, const boost::json::array& arguments) {
        // Overwrites the previous call, so each check below sees only the latest one.
        received = {function};
        received.insert(received.end(), arguments.begin(), arguments.end());
    });
    ViewportEvent event;
    event.fireActionRequestEvent("512");
    event.fireRegisterActivityEvent();
    EXPECT_EQ(received, boost::json::parse(R"(["PGBR.gameEvent", "registerActivity", {"GID": "512"}])"))
        << "the table's id was set by the previous call";
    ViewportEvent(ViewportEvent::PLATFORM_ID_ZQT).fireCloseTableEvent("512");
    EXPECT_EQ(received, boost::json::parse(R"(["gameManager.gameEvent", "close_table",
                                            {"GID": "512", "closeCode": "CLT_NO_DIALOG", "timeSpent": 0}])"));
    ViewportEvent::loadDialog("/account/cashier/index/");
    EXPECT_EQ(received, boost::json::parse(R"(["parent.window.PGBR.loadDialog", "/account/cashier/index/"])"));
    // The script refers to the local `received`, so it must be removed before the test returns.
    HostPage::setScript(nullptr);
}

}  // namespace core
