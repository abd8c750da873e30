#pragma once

#include "core/ContentDownloader.h"

namespace shell {

/// Calls `onFailed` with a message for the player when the download of a game fails.
template <class T, class F>
void listenToDownloadErrors(ContentDownloader& downloader, T* owner, F onFailed) {
    downloader.on(ContentDownloader::ERROR_MISSING_FILES, owner, [onFailed] {
        onFailed(
            "One or more required files are missing. Select LOAD again to retry, and check your internet connection "
            "if the problem persists.");
    });
    downloader.on(ContentDownloader::ERROR_INSUFFICIENT_SPACE, owner, [onFailed] {
        onFailed(
            "There is not enough space available on the device to save this game. Free up some space and try again.");
    });
}

}  // namespace shell
