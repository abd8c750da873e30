/*
 * Carries the progress and the failure of a game launch as events. A status is a fixed pair of
 * identifier and player text, sent under the event type `EVENT_STATUS_UPDATE`, and `getStatusMsg`
 * finds the text again when only the identifier is at hand. A failure takes two forms:
 * `GameLoadingError` gathers the launch details and turns them into JSON, while
 * `GameLoadingErrorEvent` carries just the error type and a message. Both take their type from the
 * same set of string constants.
 */
#pragma once

#include "platform/event/EventDispatcher.h"

namespace connection {

/// The loading progress of a game, with its text for the player.
struct GameLoadingStatus {
    static constexpr EventType<GameLoadingStatus> EVENT_STATUS_UPDATE{"GameLoadingStatusEvent.STATUS_UPDATE"};

    // Only declared here, because the struct is still incomplete at this point and can't have
    // constant members of its own type. The definitions follow below the struct.
    static const GameLoadingStatus STATUS_CONNECTING, STATUS_CONNECTED, STATUS_LOADING_FILES, STATUS_PREPARING_GAME;
    static constexpr std::string_view MSG_GAME_LOAD_FAILED = "Game Load Unsuccessful :(";

    /// The text of a status, or empty if it is unknown.
    static std::string_view getStatusMsg(std::string_view status);

    // Views that own nothing: a new status needs texts that outlive it, such as literals.
    std::string_view status, statusMsg;
};

inline constexpr GameLoadingStatus GameLoadingStatus::STATUS_CONNECTING{"GameLoadingStatusEvent.STATUS_CONNECTING",
                                                                        "Connecting to server..."};
inline constexpr GameLoadingStatus GameLoadingStatus::STATUS_CONNECTED{"GameLoadingStatusEvent.STATUS_CONNECTED",
                                                                       "Connected"};
inline constexpr GameLoadingStatus GameLoadingStatus::STATUS_LOADING_FILES{
    "GameLoadingStatusEvent.STATUS_LOADING_FILES", "Loading game assets..."};
inline constexpr GameLoadingStatus GameLoadingStatus::STATUS_PREPARING_GAME{
    "GameLoadingStatusEvent.STATUS_PREPARING_GAME", "Preparing your game..."};

inline std::string_view GameLoadingStatus::getStatusMsg(std::string_view status) {
    // The list holds copies of the statuses, but the returned view stays valid, because it points
    // to the literal and not into the list. An identifier must match exactly, including its
    // "GameLoadingStatusEvent." prefix.
    for (const GameLoadingStatus& known :
         {STATUS_CONNECTING, STATUS_CONNECTED, STATUS_LOADING_FILES, STATUS_PREPARING_GAME})
        if (known.status == status) return known.statusMsg;
    return "";
}

/// Describes why a game couldn't be loaded, with the details of its launch.
struct GameLoadingError {
    static constexpr std::string_view SCURITY_VIOLATION = "SCURITY_VIOLATION";
    static constexpr std::string_view FAILED_FILE_LOAD = "FAILED_FILE_LOAD";
    static constexpr std::string_view FAILED_CONNECTION = "FAILED_CONNECTION";
    static constexpr std::string_view TIMEOUT_NETWORK = "TIMEOUT_NETWORK";
    static constexpr std::string_view TIMEOUT_FILE_LOAD = "TIMEOUT_FILE_LOAD";
    static constexpr std::string_view MISSING_INFO = "MISSING_INFO";

    // Copies the current values, so changes made to the struct afterwards don't reach the returned
    // object. The keys equal the member names, including their capitals.
    boost::json::object object() const {
        return {{"GID", GID},
                {"playerName", playerName},
                {"hostIP", hostIP},
                {"localIP", localIP},
                {"sessionId", sessionId},
                {"gameTypeId", gameTypeId},
                {"isTourney", isTourney},
                {"isSnG", isSnG},
                {"Error", Error},
                {"ErrorType", ErrorType}};
    }

    std::string GID, playerName, hostIP, localIP, sessionId;
    int gameTypeId = 0;
    bool isTourney = false, isSnG = false;
    // Stays in place if nobody sets a text, whereas `ErrorType` starts empty.
    std::string Error = "UNKNOWN_ERROR";
    /// One of the constants above.
    std::string ErrorType;
};

struct GameLoadingErrorEvent {
    static constexpr EventType<GameLoadingErrorEvent> ERROR{"LoadingErrorEvent.ERROR"};

    /// One of the constants of `GameLoadingError`.
    std::string_view errorType;
    // Owned, unlike `errorType`, so the text may be composed at run time.
    std::string errorMsg;
};

}  // namespace connection
