#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/event/Countdown.h"
#include "progress/PuzzleBoard.h"
#include "progress/PuzzlePiece.h"
#include "progress/SequentialPictureLoader.h"
#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"

namespace progress {

/// A piece in the list beside the board. A tap shows its description.
class CollectablesPuzzlePageListItem : public BaseAsset {
public:
    static constexpr double WIDTH = 240, HEIGHT = 230;

    CollectablesPuzzlePageListItem(PuzzlePiece piece, TexturePtr picture, TexturePtr divider)
        : piece(std::move(piece)), picture(std::move(picture)), divider(std::move(divider)) {}

protected:
    void build() override;

private:
    const PuzzlePiece piece;
    const TexturePtr picture, divider;
};

/// The started puzzle: the board with the pieces found, the list of all pieces, and the time left.
class CollectablesPuzzleDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& templateData) override;

    /// For example "1 Day(s) 1:01:01".
    static std::string formatTimeMMSS(int seconds);

protected:
    void buildDialog() override;

private:
    void addTexts();
    void start(const boost::json::value& customerGameId);
    void onStartedGames(const std::string& text);
    void onPieces(const std::string& text);
    void fillBoard(const Textures& pictures);

    const std::shared_ptr<VozudiService> piecesService = make<VozudiService>(), startedService = make<VozudiService>();
    std::shared_ptr<PuzzleBoard> board;
    std::shared_ptr<controls::ScrollContainer> list;
    std::shared_ptr<TextField> clock;
    Countdown countdown;
    TextureLoader boardLoader;
    SequentialPictureLoader pictures;
    std::vector<PuzzlePiece> pieces;
    /// The places of the pieces that the player has found.
    std::set<int> found;
};

}  // namespace progress
