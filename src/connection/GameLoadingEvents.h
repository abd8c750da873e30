#pragma once

#include <string>

#include "platform/event/EventDispatcher.h"

namespace connection {

/// How far a game has got in loading, and what the player reads of it.
struct GameLoadingStatus {
    static constexpr EventType<GameLoadingStatus> EVENT_STATUS_UPDATE{"GameLoadingStatusEvent.STATUS_UPDATE"};

    static const GameLoadingStatus STATUS_CONNECTING, STATUS_CONNECTED, STATUS_LOADING_FILES, STATUS_PREPARING_GAME;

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

/// Why a game got no further.
struct GameLoadingError {
    static constexpr EventType<GameLoadingError> ERROR{"LoadingErrorEvent.ERROR"};

    static constexpr std::string_view SCURITY_VIOLATION = "SCURITY_VIOLATION";
    static constexpr std::string_view FAILED_FILE_LOAD = "FAILED_FILE_LOAD";
    static constexpr std::string_view FAILED_CONNECTION = "FAILED_CONNECTION";
    static constexpr std::string_view TIMEOUT_NETWORK = "TIMEOUT_NETWORK";
    static constexpr std::string_view TIMEOUT_FILE_LOAD = "TIMEOUT_FILE_LOAD";
    static constexpr std::string_view MISSING_INFO = "MISSING_INFO";

    std::string_view errorType;
    std::string errorMsg;
};

}  // namespace connection
