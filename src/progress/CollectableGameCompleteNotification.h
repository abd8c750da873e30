#pragma once

#include "progress/PuzzleBoard.h"
#include "progress/PuzzlePiece.h"
#include "progress/SequentialPictureLoader.h"
#include "shell/SharingDialogScene.h"

namespace progress {

/// Shown when the player has found the last piece of a puzzle: the complete puzzle and the prize.
class CollectableGameCompleteNotification : public SharingDialogScene {
protected:
    void build() override;
    void onLoadComplete() override;
    /// Uses `customField1` (id of the puzzle), 2 (title) and 5 (prize).
    void buildDialog() override;
    /// Also requests the balance, so that the lobby shows the prize.
    void close() override;

private:
    void addPanel();
    void onGetCollectibleGamePuzzleDataSuccess(const std::string& text);
    void positionFoundPiecesOnBoard(const Textures& pictures);
    void showPuzzleCompletedWin();
    void showIcon(const TexturePtr& texture);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::vector<PuzzlePiece> pieces;
    /// File name of the puzzle's icon. Empty if the server sends none.
    std::string iconFile;
    SequentialPictureLoader pictures;
    TextureLoader iconLoader;
    std::shared_ptr<PuzzleBoard> board;
    std::shared_ptr<Sprite> panel;
};

}  // namespace progress
