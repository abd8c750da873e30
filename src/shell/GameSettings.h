#pragma once

#include <boost/json.hpp>
#include <string>

#include "services/UserInfo.h"

namespace shell {

/// What a game is told when it is launched.
struct GameSettings {
    /// Takes what it knows of a launch reply, and keeps all of it for what only one game reads. What is missing or
    /// empty there stays as it is.
    void initGameVarsSettings(boost::json::object launch);
    /// Looks its type up in a document of all games: where the game's module lies, and how it begins.
    void initConfigXMLSettings(const std::string& document);
    /// The launch for the log, a line each.
    std::string toString() const;

    std::string hostIP, sessionID, gameName, chipType, playerName, status;
    /// Where the content network and the fast-fold requests are.
    std::string game_cdnurl, game_resturl, game_baseurl;
    /// Another maker's game.
    std::string app_url;
    std::string appSessionID, forceBuyin, version, theme, env, localIP, policyURL;
    /// A game that is a module of its own: its address, and the picture with which it begins.
    std::string gamePath, preloaderFrameID;
    int gameID = -1, gameTypeID = 0, tournamentID = -1;
    int port = 443, numSeats = 1;
    /// −1 for none.
    int rejoinSeatID = -1;
    /// The game's own stage.
    int game_width = 0, game_height = 0;
    /// How long an account plays before it must be validated, and whether it is.
    int gracePeriodDaysLeft = -1, isValidated = 0;
    bool isTourney = false, isSnG = false, bShowLogs = false, popup = false;
    bool useJSONProtocol = true;
    /// The document of all games knows this one.
    bool gameConfigFound = false;

    // What the player chose.
    bool bPlaySounds = false, bFourColorsDeck = false, bConfirmFold = false;
    bool bAutoMuckSelected = false, bAutoPostSelected = false;
    bool bShowBadges = false, bShowTrophies = false;
    std::string avatarID;

    boost::json::object gameVars;
    services::PlayerSettings userSettings;

private:
    void takeUserSettings();
};

}  // namespace shell
