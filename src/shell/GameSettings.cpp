/*
 * Fills the game's settings from two sources: the JSON variables given at launch and an XML
 * configuration. The launch variables must be read first, because the game type and the number of
 * seats among them select the entry in the XML. Tables link each JSON key to a member, so most
 * values need no code of their own. The user's preferences are nested in the launch variables and
 * are read as the last step of that stage.
 */
#include "shell/GameSettings.h"

#include <pugixml.hpp>
#include <regex>

#include "core/HostPage.h"
#include "core/Readers.h"
#include "core/Secrets.h"
#include "core/TimeUtil.h"

namespace shell {

using boost::json::value;

namespace {

// Links a JSON key to a member of GameSettings. `T` determines which table an entry fits into and
// thereby how its value is converted.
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
    {"game_baseurl", &GameSettings::game_baseurl},
    {"policyURL", &GameSettings::policyURL},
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
    {"gracePeriodDaysLeft", &GameSettings::gracePeriodDaysLeft},
    {"isValidated", &GameSettings::isValidated},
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

// These keys are looked up in the nested "settings" object, not among the launch variables
// themselves.
constexpr Field<bool> PREFERENCES[] = {
    {"play_sounds", &GameSettings::bPlaySounds},     {"use_four_color_deck", &GameSettings::bFourColorsDeck},
    {"confirm_fold", &GameSettings::bConfirmFold},   {"auto_muck", &GameSettings::bAutoMuckSelected},
    {"auto_post", &GameSettings::bAutoPostSelected},
};

/// Returns nothing if the value isn't a number, or if the number is out of range.
std::optional<int> wholeNumber(const value& given) {
    const double number = numberOrNaN(given);
    // The condition is negated so that NaN, for which every comparison is false, is rejected as
    // well. 2147483647 passes and 2147483648 doesn't. A fraction is cut off afterwards: 3.9
    // becomes 3.
    if (!(std::abs(number) <= std::numeric_limits<int>::max())) return std::nullopt;
    return int(number);
}

/// Writes to the browser's console. Has no effect unless the app runs in a web page.
void logToConsole(const std::string& text) {
    HostPage::call("console.log", {"GAME SETTINGS: " + TimeUtil::CurrentTimeWithMilliseconds() + " " + text});
}

}  // namespace

void GameSettings::initGameVarsSettings(boost::json::object launch) {
    logToConsole("GameSettings.initGameVarsSettings");
    gameVars = std::move(launch);
    const value all(gameVars);
    // Here and in the next two loops, a value that isn't truthy leaves the member as it was, so
    // defaults survive missing keys. A number that can't be converted is also ignored.
    for (const auto& [key, field] : TEXTS)
        if (const value& given = at(all, key); isTruthy(given)) this->*field = textOf(given);
    for (const auto& [key, field] : NUMBERS)
        if (const value& given = at(all, key); isTruthy(given))
            this->*field = wholeNumber(given).value_or(this->*field);
    for (const auto& [key, field] : FLAGS)
        if (const value& given = at(all, key); isTruthy(given)) this->*field = isFlagSet(given);
    // Seat 0 is valid, too.
    if (const value& seat = at(all, "rejoinSeatID"); !textOf(seat).empty())
        rejoinSeatID = wholeNumber(seat).value_or(rejoinSeatID);
    // Can only switch the member on: once `popup` is true, later launch variables don't reset it.
    popup |= isTruthy(at(all, "popup"));
    if (bShowLogs) logToConsole("=== LOGS ENABLED VIA CLASSICVARS ===");
    readUserSettings();
}

void GameSettings::readUserSettings() {
    const value& given = at(gameVars, "settings");
    // The settings may arrive as an object or as a string that contains JSON. If neither gives an
    // object, all earlier preferences stay in place.
    const value settings = given.is_string() ? parsed(given.get_string()) : given;
    if (!settings.is_object()) return;
    // A new object is created instead of changing the old one, so anyone who still holds the
    // earlier pointer keeps consistent data.
    userSettings = std::make_shared<boost::json::object>(settings.get_object());
    // Tests for null instead of truthiness, because false is a real choice here and must be able
    // to replace a default of true.
    for (const auto& [key, field] : PREFERENCES)
        if (const value& choice = at(settings, key); !choice.is_null()) this->*field = isFlagSet(choice);
    if (const value& hides = at(settings, "hide_achievements"); !hides.is_null())
        bShowBadges = bShowTrophies = !isFlagSet(hides);
    // Unlike the preferences above, this is assigned even if the key is missing, so an earlier
    // avatar doesn't survive new settings.
    avatarID = textOf(at(settings, "avatar_id"));
}

void GameSettings::initConfigXMLSettings(const std::string& document) {
    logToConsole("GameSettings.initConfigXMLSettings");
    // The document uses numbers as element names, which XML doesn't allow.
    static const std::regex NUMBERED("(</?)(\\d)");
    pugi::xml_document parsed;
    // Puts an underscore before a leading digit in opening and closing tags: <12> becomes <_12>
    // and </12> becomes </_12>. Lookups by number must add the same underscore, which `numbered`
    // does.
    parsed.load_string(std::regex_replace(document, NUMBERED, "$1_$2").c_str());
    const pugi::xml_node config = parsed.document_element();

    const std::string_view showLogs = config.child_value("showLogs");
    // Replaces the value from the launch variables in any case. A missing element reads as an
    // empty string and switches the logs off.
    bShowLogs = showLogs == "true" || showLogs == "1";
    if (bShowLogs) logToConsole("=== LOGS ENABLED VIA CONFIG ===");

    const auto numbered = [](const pugi::xml_node& games, int number) {
        return games.child(("_" + std::to_string(number)).c_str());
    };
    // In pugixml, a child of a null node is again a null node. A missing "games" element therefore
    // needs no check of its own and ends up as `gameConfigFound` being false.
    const pugi::xml_node game = numbered(config.child("games"), gameTypeID);
    gameConfigFound = bool(game);
    if (!gameConfigFound) return;
    logToConsole("xmlGame.old_style_game = " + std::string(game.child_value("old_style_game")));
    useJSONProtocol = true;
    preloaderFrameID = game.child_value("intro_frame_id");
    // Some games have a module for each number of seats.
    const pugi::xml_node sizes = game.child("numSeats"), module = sizes ? numbered(sizes, numSeats) : game;
    // For 6 seats, the address comes from "_6" inside "numSeats", or directly from the game if it
    // has no such element. If the element exists without an entry for this number, `gamePath`
    // keeps its value.
    if (module) gamePath = module.child_value("url");
}

std::string GameSettings::toString() const {
    // Lists the launch variables as they were received, not the members, so changes made by the
    // XML don't appear. Searching for "ession" without its first letter matches both "sessionID"
    // and "appSessionID", whose values are replaced by the mask.
    std::string text;
    for (const auto& [key, given] : gameVars)
        text += "\n[ GameSettings ] [ " + std::string(key) + " ] = " +
                (std::string_view(key).find("ession") == std::string_view::npos ? textOf(given) : std::string(MASK));
    return text;
}

}  // namespace shell
