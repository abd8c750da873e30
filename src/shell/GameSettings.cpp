#include "shell/GameSettings.h"

#include "core/Readers.h"
#include "core/Secrets.h"

namespace shell {

using boost::json::value;

namespace {

template <class T>
struct Field {
    std::string_view key;
    T GameSettings::*field;
};

constexpr Field<std::string> TEXTS[] = {
    {"forceBuyin", &GameSettings::forceBuyin},
    {"user_name", &GameSettings::playerName},
    {"app_url", &GameSettings::app_url},
    {"localIP", &GameSettings::localIP},
    {"appSessionID", &GameSettings::appSessionID},
    {"game_resturl", &GameSettings::game_resturl},
    {"game_cdnurl", &GameSettings::game_cdnurl},
    {"host", &GameSettings::hostIP},
    {"theme", &GameSettings::theme},
    {"env", &GameSettings::env},
    {"chipType", &GameSettings::chipType},
    {"version", &GameSettings::version},
    {"sessionID", &GameSettings::sessionID},
    {"status", &GameSettings::status},
    {"gameName", &GameSettings::gameName},
};

constexpr Field<int> NUMBERS[] = {
    {"game_width", &GameSettings::game_width},
    {"game_height", &GameSettings::game_height},
    {"numSeats", &GameSettings::numSeats},
    {"type", &GameSettings::gameTypeID},
    {"GID", &GameSettings::gameID},
    {"TID", &GameSettings::tournamentID},
    {"port", &GameSettings::port},
};

constexpr Field<bool> FLAGS[] = {
    {"show_error_logs", &GameSettings::bShowLogs},
    {"isSnG", &GameSettings::isSnG},
    {"tourney", &GameSettings::isTourney},
};

constexpr Field<bool> CHOICES[] = {
    {"play_sounds", &GameSettings::bPlaySounds},     {"use_four_color_deck", &GameSettings::bFourColorsDeck},
    {"confirm_fold", &GameSettings::bConfirmFold},   {"auto_muck", &GameSettings::bAutoMuckSelected},
    {"auto_post", &GameSettings::bAutoPostSelected},
};

/// Nothing, null, 0, false and an empty text say nothing.
bool saysSomething(const value& given) {
    const std::string text = core::textOf(given);
    return !text.empty() && text != "0" && text != "false";
}

}  // namespace

void GameSettings::initGameVarsSettings(boost::json::object launch) {
    gameVars = std::move(launch);
    const value all(gameVars);
    for (const auto& [key, field] : TEXTS)
        if (const value& given = core::at(all, key); saysSomething(given)) this->*field = core::textOf(given);
    for (const auto& [key, field] : NUMBERS)
        if (const value& given = core::at(all, key); saysSomething(given)) this->*field = int(core::numberOf(given));
    for (const auto& [key, field] : FLAGS)
        if (const value& given = core::at(all, key); saysSomething(given)) this->*field = core::isOne(given);
    // Seat 0 is a seat.
    if (const value& seat = core::at(all, "rejoinSeatID"); !core::textOf(seat).empty())
        rejoinSeatID = int(core::numberOf(seat));
    takeUserSettings();
}

void GameSettings::takeUserSettings() {
    const value& given = core::at(gameVars, "settings");
    const value settings = given.is_string() ? core::parsed(given.get_string()) : given;
    if (!settings.is_object()) return;
    userSettings = std::make_shared<boost::json::object>(settings.get_object());
    for (const auto& [key, field] : CHOICES)
        if (const value& choice = core::at(settings, key); !choice.is_null()) this->*field = core::isOne(choice);
    if (const value& hides = core::at(settings, "hide_achievements"); !hides.is_null())
        bShowBadges = bShowTrophies = !core::isOne(hides);
    avatarID = core::textOf(core::at(settings, "avatar_id"));
}

std::string GameSettings::toString() const {
    std::string text;
    for (const auto& [key, given] : gameVars)
        text += "\n[ GameSettings ] [ " + std::string(key) + " ] = " +
                (std::string_view(key).find("ession") == std::string_view::npos ? core::textOf(given)
                                                                                : std::string(core::MASK));
    return text;
}

}  // namespace shell
