#pragma once

#include "services/UserInfo.h"

namespace shell {

/// The parameters with which a game is launched.
struct GameSettings {
    /// Reads the reply to a launch request. Values that are missing or empty stay unchanged. `gameVars` keeps the whole
    /// reply, for values that only one game needs.
    void initGameVarsSettings(boost::json::object launch);
    /// Looks up the game's type in the XML document of all games, to find the game's module and its loading picture.
    void initConfigXMLSettings(const std::string& document);
    /// The launch parameters for the log, one per line. Session ids are masked.
    std::string toString() const;

    std::string hostIP, sessionID, gameName, chipType, playerName, status;
    /// The URLs of the content network and of the fast-fold requests.
    std::string game_cdnurl, game_resturl, game_baseurl;
    /// The URL of a third-party game.
    std::string app_url;
    std::string appSessionID, forceBuyin, version, theme, env, localIP, policyURL;
    /// For a game that is a separate module: the URL of the module, and the id of its loading picture.
    std::string gamePath, preloaderFrameID;
    int gameID = -1, gameTypeID = 0, tournamentID = -1;
    int port = 443, numSeats = 1;
    /// −1 if the player has no seat to return to.
    int rejoinSeatID = -1;
    /// The stage size of the game.
    int game_width = 0, game_height = 0;
    /// The number of days until the account must be validated, and whether it is validated.
    int gracePeriodDaysLeft = -1, isValidated = 0;
    bool isTourney = false, isSnG = false, bShowLogs = false, popup = false;
    bool useJSONProtocol = true;
    /// True if the XML document of all games contains this one.
    bool gameConfigFound = false;

    // The player's settings.
    bool bPlaySounds = false, bFourColorsDeck = false, bConfirmFold = false;
    bool bAutoMuckSelected = false, bAutoPostSelected = false;
    bool bShowBadges = false, bShowTrophies = false;
    std::string avatarID;

    boost::json::object gameVars;
    PlayerSettings userSettings;

private:
    void readUserSettings();
};

}  // namespace shell
