#pragma once

#include "shell/SharingDialogScene.h"

namespace progress {

// Notifications about awards, which the player can share with friends.

class BadgeEarnedNotification : public SharingDialogScene {
public:
    /// Uses `customField2` (title), 3 (reason), 4 (picture) and 6 (description).
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;
};

/// The player found a piece of the started puzzle.
class PuzzlePieceEarnedNotification : public SharingDialogScene {
public:
    /// Uses `customField2` (name of the puzzle) and 4 (picture of the piece).
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;

private:
    void showPiece(const TexturePtr& texture);

    TextureLoader pieceLoader;
};

}  // namespace progress
