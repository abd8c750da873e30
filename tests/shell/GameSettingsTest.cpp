#include "shell/GameSettings.h"

#include <gmock/gmock.h>

namespace shell {

namespace {

GameSettings settingsOf(const char* launch) {
    GameSettings settings;
    settings.initGameVarsSettings(boost::json::parse(launch).as_object());
    return settings;
}

}  // namespace

TEST(GameSettings, TakesWhatALaunchSays) {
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
    EXPECT_EQ(table.rejoinSeatID, 0) << "seat 0 is a seat";
    EXPECT_TRUE(table.isSnG);
    EXPECT_FALSE(table.isTourney);
    EXPECT_TRUE(table.bPlaySounds);
    EXPECT_FALSE(table.bConfirmFold);
    EXPECT_TRUE(table.bShowTrophies);
    EXPECT_EQ(table.avatarID, "7");
    EXPECT_THAT(table.toString(), testing::HasSubstr("[ GameSettings ] [ sessionID ] = ****"));
    EXPECT_THAT(table.toString(), testing::Not(testing::HasSubstr("secret")));

    EXPECT_TRUE(settingsOf(R"({"settings": "{\"play_sounds\": 1}"})").bPlaySounds);
}

}  // namespace shell
