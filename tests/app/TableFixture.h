#pragma once

#include "tests/app/RunningApp.h"

namespace app {

/// The base of the tests at a table of the local server. `table()` is the server's object, which can be told the next
/// cards or dice.
///
///     struct Craps : TableFixture<localserver::CrapsTable> {};
///
///     TEST_F(Craps, PaysThePassLine) {
///         sitDownAt(555);
///         tapPoint(waitFor<craps::Table>(), {450, 466});  // the pass line
///         pass(1);
///         table()->next({3, 4});
///         tap(waitFor("roll_btn"));
///         EXPECT_TRUE(waitForText("You win 5!"));
///     }
template <class Table>
struct TableFixture : RunningApp {
    /// The player has enough loyalty points for every game.
    TableFixture() { server.house()->players.startingLoyaltyPoints = 1'000'000; }

    /// Enters the lobby, and opens the game of this type.
    void sitDownAt(int type) {
        enterLobby();
        if (!HasFatalFailure()) openGame(type);
    }
    /// The server waits while this pointer exists.
    std::shared_ptr<Table> table() {
        const auto house = server.house();
        return {house, &dynamic_cast<Table&>(house->tables.latest())};
    }
    /// A message from the server replaces the dialog that the player is reading, and is then closed.
    void interrupt() {
        server.house()->tables.latest().broadcast({{"ID", "IPDialog"}, {"Msg", "Happy hour!"}});
        ASSERT_TRUE(waitForText("Happy hour!"));
        tap(waitForText("OK"));
    }
    /// All messages with this id that the app has sent to the tables, oldest first.
    std::vector<boost::json::object> sent(std::string_view id) { return server.house()->tables.messages(id); }
};

}  // namespace app
