/*
 * Sends rankings and remaining times to the tournament overlay and reads the plaques and the clock
 * back from the screen. Rankings are written as JSON and decoded before the overlay receives them.
 * The timer tests simulate time, so they can place a message a few hundredths of a second early or
 * late and see how the countdown reacts.
 */
#include "slots/SlotTournamentUI.h"

#include "tests/TestTime.h"
#include "tests/player/SingleScreen.h"
#include "widgets/GlobalAssets.h"

namespace slots {

namespace {

using Names = std::vector<std::string>;

struct TournamentUI : SingleScreen {
    TournamentUI() {
        // The textures have to be loaded before the overlay is shown with them.
        loadPackaged("games/slot/textures");
        config.assets = GlobalAssets::assets();
        config.table.currency = "TOUR";
        config.tournament = {ChipType(20'000'00, "PLAY"), ChipType(10'000'00, "TOUR"), 300};
        overlay = show<SlotTournamentUI>(config);
    }
    // A name is also used as the player's ID. All ranks are 1, so the order in the column can only
    // come from the order in the message.
    void sendLeaders(const Names& names) {
        std::string players;
        for (const std::string& name : names)
            players += (players.empty() ? "" : ",") + std::string(R"({"TopPlayer": {"TopRank": 1, "TopCustID": ")") +
                       name + R"(", "TopName": ")" + name + "\"}}";
        sendStatus(players);
    }
    void sendStatus(const std::string& topPlayers) {
        const auto message = JSONMsg::decode("{\"TopPlayers\": [" + topPlayers + "]}");
        const JSONTournStatusInfo info(asObject(message.value()));
        overlay->receiveTourneyInfo(info);
    }
    /// The names in the column, from top to bottom. Plaque 0 is skipped: it is the player's own.
    static Names column() {
        // Sorts the plaques by height. A multimap keeps two plaques at the same height, so one
        // that failed to move still appears in the result.
        std::multimap<double, std::string> names;
        // Ends at the first index without a plaque.
        for (size_t i = 1; const auto* plaque = Screen::find<PlayerPlaque>(i); ++i)
            names.emplace(plaque->y(), plaque->playerName());
        Names sorted;
        for (const auto& [y, name] : names) sorted.push_back(name);
        return sorted;
    }

    SlotMachineConfig config;
    std::shared_ptr<SlotTournamentUI> overlay;
};

TEST_F(TournamentUI, ShowsFrequentChangesOfTheLeaders) {
    sendLeaders({"Ann", "Bob", "Cy"});
    EXPECT_EQ(column(), (Names{"Ann", "Bob", "Cy"}));
    // A player who leaves the ranking may return before the plaque has disappeared.
    for (const double delay : {0.0, 0.1, 0.3}) {
        sendLeaders({"Ann", "Cy"});
        pass(delay);
        sendLeaders({"Cy", "Bob", "Ann"});
        pass(delay);
        sendLeaders({"Ann", "Bob", "Cy"});
        // Lets the plaques finish moving, since the column is read from their current positions.
        pass(2);
        EXPECT_EQ(column(), (Names{"Ann", "Bob", "Cy"})) << delay;
    }
    // Messages may arrive together after a pause. Here, Bob and Cy change places before they leave.
    sendLeaders({"Ann", "Cy", "Bob"});
    // No time passes after the previous message, so the plaques had no chance to move in between.
    sendLeaders({"Ann", "Dan"});
    pass(2);
    EXPECT_EQ(column(), (Names{"Ann", "Dan"}));
    // Names of known players may be missing in later messages.
    sendStatus(R"({"TopPlayer": {"TopCustID": "Dan"}}, {"TopPlayer": {"TopCustID": "Ann"}})");
    pass(2);
    EXPECT_EQ(column(), (Names{"Dan", "Ann"}));
}

TEST_F(TournamentUI, ShowsTheTimeLeftAfterAPause) {
    const TestTime time;
    overlay->setTourneyTimer(125);
    // Leaves 125 - 60 = 65 seconds. The delayed messages end with 68, but the overlay must trust
    // its own count.
    time.advance(60);
    // Messages that were sent while the app was suspended.
    for (const int seconds : {120, 95, 68}) overlay->setTourneyTimer(seconds);
    // The clock rounds up: 64.6 seconds are shown as 1:05, and 63.9 seconds, after another 0.7, as
    // 1:04.
    time.pass(0.4);
    EXPECT_TRUE(Screen::findText("1:05"));
    time.pass(0.7);
    EXPECT_TRUE(Screen::findText("1:04"));
    // The end sets the clock to zero, whatever time was left.
    overlay->endTournament(1, "");
    EXPECT_TRUE(Screen::findText("0:00"));
}

TEST_F(TournamentUI, CountsEvenlyIfMessagesAreEarlyOrLate) {
    const TestTime time;
    std::string shown;
    // Runs frames of 10 ms and appends the clock's text whenever it changes. A skipped second, a
    // repeated one or a step back would therefore appear in the result. The clock must be on the
    // screen, because the found text is used without a check.
    const auto run = [&](int frames) {
        for (; frames > 0; --frames) {
            time.pass(0.01);
            const std::string now = dynamic_cast<const TextField&>(*Screen::findText(":")).text();
            if (!shown.ends_with(now)) shown += " " + now;
        }
    };
    overlay->setTourneyTimer(65);
    // The messages come after 4.95, 10.05, 14.95 and 20.65 seconds instead of 5, 10, 15 and 20.
    // The last one says 45 when 44.35 seconds are left. After 21.15 seconds, 43.85 are left, so
    // the sequence ends with 0:44.
    run(495);
    overlay->setTourneyTimer(60);
    run(510);
    overlay->setTourneyTimer(55);
    run(490);
    overlay->setTourneyTimer(50);
    run(570);
    overlay->setTourneyTimer(45);
    run(50);
    EXPECT_EQ(shown,
              " 1:05 1:04 1:03 1:02 1:01 1:00 0:59 0:58 0:57 0:56 0:55 0:54 0:53 0:52 0:51 0:50 0:49 0:48 0:47 0:46 "
              "0:45 0:44");
}

}  // namespace

}  // namespace slots
