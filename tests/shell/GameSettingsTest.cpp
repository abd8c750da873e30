/*
 * Checks how GameSettings reads a launch reply and then finds the matching game module in an XML
 * configuration. The first test covers values of unexpected types, missing values and the masking
 * of the session in the text output. The second fills the settings from a reply before the
 * configuration is searched, because the game's type and number of seats decide which entry
 * applies.
 */
#include "shell/GameSettings.h"

#include <gmock/gmock.h>

#include "core/HostPage.h"
#include "core/Readers.h"

namespace shell {

namespace {

// The text must be a JSON object, since both parsing and the conversion throw otherwise.
GameSettings settingsOf(const char* launch) {
    GameSettings settings;
    settings.initGameVarsSettings(boost::json::parse(launch).as_object());
    return settings;
}

}  // namespace

TEST(GameSettings, ReadsTheLaunchReply) {
    // Zero, an empty text, null and the text "null" are all treated like missing values and lead
    // to the defaults.
    const GameSettings nothing = settingsOf(R"({"port": 0, "GID": "", "numSeats": null, "settings": "null"})");
    EXPECT_EQ(nothing.port, 443);
    EXPECT_EQ(nothing.gameID, -1);
    EXPECT_EQ(nothing.numSeats, 1);
    EXPECT_EQ(nothing.rejoinSeatID, -1);
    EXPECT_FALSE(nothing.userSettings);

    const GameSettings table = settingsOf(R"({
        "port": "8443", "GID": 512, "rejoinSeatID": 0, "isSnG": "true", "tourney": "no", "sessionID": "a secret",
        "settings": {"play_sounds": "1", "confirm_fold": "false", "hide_achievements": 0, "avatar_id": 7}})");
    EXPECT_EQ(table.port, 8443);
    EXPECT_EQ(table.rejoinSeatID, 0) << "0 is a valid seat";
    EXPECT_TRUE(table.isSnG);
    EXPECT_FALSE(table.isTourney);
    EXPECT_TRUE(table.bPlaySounds);
    EXPECT_FALSE(table.bConfirmFold);
    // The reply says what to hide and the field what to show, so 0 becomes true.
    EXPECT_TRUE(table.bShowTrophies);
    EXPECT_EQ(table.avatarID, "7");
    EXPECT_THAT(table.toString(), testing::HasSubstr("[ GameSettings ] [ sessionID ] = ****"));
    EXPECT_THAT(table.toString(), testing::Not(testing::HasSubstr("secret")));

    // The settings may also be a text that itself contains JSON.
    EXPECT_TRUE(settingsOf(R"({"settings": "{\"play_sounds\": 1}"})").bPlaySounds);

    // Neither "abc" nor 1e300 can be used as an id, so both give -1. For popup, the value "false"
    // doesn't matter.
    const GameSettings odd = settingsOf(R"({"GID": "abc", "TID": 1e300, "popup": "false", "user_name": "0"})");
    EXPECT_EQ(odd.gameID, -1);
    EXPECT_EQ(odd.tournamentID, -1);
    EXPECT_TRUE(odd.popup) << "the key exists";
    EXPECT_EQ(odd.playerName, "0");
}

TEST(GameSettings, FindsTheModuleOfAGame) {
    std::string console;
    HostPage::setScript(
        [&](const std::string&, const boost::json::array& arguments) { console += textOf(arguments.front()); });
    // The element names are the game types. Type 381 has a single module, while type 51 has one
    // for each number of seats.
    const std::string document = R"(<config><showLogs>1</showLogs><games>
        <381><url>slot.mod</url><intro_frame_id>slots</intro_frame_id></381>
        <51><old_style_game>0</old_style_game><numSeats><6><url>six.mod</url></6><9><url>nine.mod</url></9></numSeats></51>
    </games></config>)";
    const auto moduleOf = [&](const char* launch) {
        GameSettings settings = settingsOf(launch);
        settings.initConfigXMLSettings(document);
        return std::tuple(settings.gameConfigFound, settings.gamePath, settings.preloaderFrameID);
    };
    EXPECT_EQ(moduleOf(R"({"type": 381})"), std::tuple(true, "slot.mod", "slots"));
    EXPECT_EQ(moduleOf(R"({"type": 51, "numSeats": 9})"), std::tuple(true, "nine.mod", ""));
    // The game is known but has no module for two seats, so it counts as found with an empty path.
    // An unknown type isn't found at all.
    EXPECT_EQ(moduleOf(R"({"type": 51, "numSeats": 2})"), std::tuple(true, "", ""));
    EXPECT_EQ(moduleOf(R"({"type": 7})"), std::tuple(false, "", ""));
    EXPECT_THAT(console, testing::HasSubstr("=== LOGS ENABLED VIA CONFIG ==="));
    EXPECT_THAT(console, testing::HasSubstr("xmlGame.old_style_game = 0"));
    // The script refers to the local console text, so it must be removed before this function
    // ends.
    HostPage::setScript({});
}

}  // namespace shell
