#pragma once

#include "shell/SharingDialogScene.h"

namespace progress {

// What the player has come by while playing, for friends to hear of.

/// A badge for something achieved.
class BadgeEarnedNotification : public SharingDialogScene {
public:
    /// `customField2` is its title; 3 is what it is for, 4 its picture, and 6 its description.
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;
};

/// A piece of the puzzle that the player has started.
class PuzzlePieceEarnedNotification : public SharingDialogScene {
public:
    /// `customField2` is the puzzle's name, 4 the piece's picture.
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;

private:
    void showPiece(const TexturePtr& texture);

    TextureLoader pieceLoader;
};

}  // namespace progress
