#pragma once

#include "progress/PicturesInTurn.h"
#include "progress/PuzzleBoard.h"
#include "progress/PuzzlePiece.h"
#include "shell/SharingDialogScene.h"

namespace progress {

/// The last piece was found: the whole puzzle, and what it brings.
class CollectableGameCompleteNotification : public SharingDialogScene {
protected:
    void build() override;
    void onLoadComplete() override;
    /// `customField1` is the puzzle's id, 2 its title, and 5 what was won.
    void buildDialog() override;
    /// The prize shows in the lobby.
    void close() override;

private:
    void addPanel();
    void onGetCollectibleGamePuzzleDataSuccess(const std::string& text);
    void positionFoundPiecesOnBoard(const Textures& pictures);
    void showPuzzleCompletedWin();
    void showIcon(const TexturePtr& texture);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    std::vector<PuzzlePiece> pieces;
    /// The puzzle's small picture; empty where the server names none.
    std::string iconFile;
    PicturesInTurn pictures;
    TextureLoader iconLoader;
    std::shared_ptr<PuzzleBoard> board;
    std::shared_ptr<Sprite> panel;
};

}  // namespace progress
