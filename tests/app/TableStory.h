#pragma once

#include "RunningApp.h"

namespace app {

/// A player at a table of the house. The server's side of it is at hand: it can be told what to deal.
///
///     struct Craps : TableStory<localserver::CrapsTable> {};
///
///     TEST_F(Craps, PaysThePassLine) {
///         sitDownAt(555);
///         tapAt(450, 490);  // the pass line
///         pass(1);
///         table()->next({3, 4});
///         tap(waitFor("roll_btn"));
///         EXPECT_TRUE(waitForText("You win 1!"));
///     }
template <class Table>
struct TableStory : RunningApp {
    /// Every game is open to them.
    TableStory() { server.house()->players.newcomersLoyalty = 1'000'000; }

    /// From the lobby to the game of a type.
    void sitDownAt(int type) {
        enterLobby();
        if (!HasFatalFailure()) openGame(type);
    }
    /// No time passes while somebody holds it.
    std::shared_ptr<Table> table() {
        const auto house = server.house();
        return {house, &dynamic_cast<Table&>(house->tables.latest())};
    }
    /// A notice takes the place of what the player is reading, until it is read itself.
    void interrupt() {
        server.house()->tables.latest().broadcast({{"ID", "IPDialog"}, {"Msg", "Happy hour!"}});
        ASSERT_TRUE(waitForText("Happy hour!"));
        tap(waitForText("OK"));
    }
    /// What the app has told the tables in messages of a kind, oldest first.
    std::vector<boost::json::object> sent(std::string_view id) { return server.house()->tables.messages(id); }
};

}  // namespace app
