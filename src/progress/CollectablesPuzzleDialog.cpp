/*
 * Shows a started puzzle with its board, piece list and clock. buildDialog sets up the empty parts
 * and then needs the id of the player's game, taken from the launch record or else requested from
 * the server. With the id, start runs the countdown and requests the pieces. Their reply gives all
 * pieces and those found, whose pictures are loaded in one batch before fillBoard lays out board
 * and list.
 */
#include "progress/CollectablesPuzzleDialog.h"

#include <boost/algorithm/string/erase.hpp>

#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

// ---------------------------------------------------------------- list row

void CollectablesPuzzlePageListItem::build() {
    constexpr double PICTURE_SCALE = 0.4, PICTURE_MIDDLE = 82, NAME_TOP = 158, DIVIDER_MIDDLE = 212;
    // Without a picture the row stays blank but keeps its place, because rows are positioned by
    // index.
    if (!picture) return;
    addButton(*this, picture, {WIDTH / 2, PICTURE_MIDDLE}, this, [this] {
        DialogManager::getInstance().showGpuMessageDialog({.text = piece.description});
    })->setScale(PICTURE_SCALE);
    addText(*this, {10, NAME_TOP, WIDTH - 20}, piece.name, titleFont(20));
    const auto line = add<Image>(divider);
    line->centerPivot();
    line->moveTo(WIDTH / 2, DIVIDER_MIDDLE);
    line->setTouchable(false);
}

// ---------------------------------------------------------------- board

void CollectablesPuzzleDialog::init(const value& game) {
    TemplateDialogScene::init(game);
    const std::string folder = "collectables/collectables_puzzle/";
    Locations own{{"imgBG", packagePicture(folder + "bg_collectibles_game.png")}};
    for (const char* name : {"back_arrow", "divider_bar", "close_orange"})
        own.emplace_back(name, packagePicture(folder + name + ".png"));
    loadDialogAssets(own);
}

void CollectablesPuzzleDialog::buildDialog() {
    constexpr double BOARD_SCALE = 0.92;
    addCloseButton(assetManager->texture("close_orange"));
    addButton(*this, assetManager->texture("back_arrow"), {LEFT + 58.0, TOP + 52.0}, this,
              [this] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "CollectablesGamesDialog"}); });
    addTexts();
    board = add<PuzzleBoard>();
    board->setScale(BOARD_SCALE);
    board->moveTo(LEFT + 300, TOP + 104);
    list = add<controls::ScrollContainer>();
    list->setSize(240, 465);
    list->moveTo(LEFT + 30, TOP + 133);
    boardLoader.load(serverPicture("collectibles/puzzle1/puzzle-background.png"),
                     {this, [this](const TexturePtr& texture) { board->setBackground(texture); }});

    // Both handlers are attached before either request can go out.
    piecesService->on(VozudiService::SUCCESSFUL, this, &CollectablesPuzzleDialog::onPieces);
    startedService->on(VozudiService::SUCCESSFUL, this, &CollectablesPuzzleDialog::onStartedGames);
    const value& id = at(initObj, "customer_collectible_game_id");
    // The record has the id if the player came from the list's view button. Otherwise
    // onStartedGames calls start once the server has named the puzzle.
    textOf(id).empty() ? startedService->callCustomerStartedCollectibleGames() : start(id);
}

void CollectablesPuzzleDialog::addTexts() {
    constexpr double CLOCK_WIDTH = 400, CLOCK_MIDDLE = 600, LINE = 44;
    const auto write = [this](double x, double y, const std::string& text, const SSFonts& font) {
        addText(*this, {LEFT + x, TOP + y, 700, HorizontalAlign::LEFT, LINE}, text, font);
    };
    write(100, 32, textOf(at(initObj, "description")), titleFont(34));
    write(48, 98, "Pieces:", plainFont(22));
    // Turns "4 / 6" from the list into "4/6".
    write(134, 101, boost::erase_all_copy(textOf(at(initObj, "piecesFound")), " "), titleFont(24));
    // Centres the 400 wide box on 600, which puts its left edge at LEFT + 400.
    const double left = LEFT + CLOCK_MIDDLE - CLOCK_WIDTH / 2;
    addText(*this, {left, TOP + 520.0, CLOCK_WIDTH}, "Time Left", plainFont(18));
    clock = addText(*this, {left, TOP + 544.0, CLOCK_WIDTH}, "0:00:00:00", titleFont(30));
}

std::string CollectablesPuzzleDialog::formatTimeMMSS(int seconds) {
    // With 90,061 seconds: 90,061 / 86,400 = 1 day, 25 % 24 = 1 hour, 1,501 % 60 = 1 minute and 1
    // second. Hours aren't padded, unlike minutes and seconds.
    return std::to_string(seconds / 86'400) + " Day(s) " + std::to_string(seconds / 3'600 % 24) + ":" +
           TimeUtil::doubleDigitFormat(unsigned(seconds) / 60 % 60) + ":" +
           TimeUtil::doubleDigitFormat(unsigned(seconds) % 60);
}

void CollectablesPuzzleDialog::onStartedGames(const std::string& text) {
    const value reply = parsed(text);
    const auto* const games = at(reply, "payload").if_array();
    // If no puzzle is started, the countdown doesn't run and the clock keeps its first text.
    if (isFlagSet(at(reply, "result")) && games && !games->empty())
        start(at(games->front(), "customer_collectible_game_id"));
}

void CollectablesPuzzleDialog::start(const value& customerGameId) {
    // The time comes from the launch record on both paths, not from the server's reply. The clock
    // must exist by now, which addTexts ensures.
    countdown.start(
        numberOf(at(initObj, "time_remaining")), this, [this](int seconds) { clock->setText(formatTimeMMSS(seconds)); },
        1);
    piecesService->callCollectibleGamePieces(textOf(customerGameId));
}

void CollectablesPuzzleDialog::onPieces(const std::string& text) {
    const value reply = parsed(text);
    if (!isFlagSet(at(reply, "result"))) return;
    pieces = PuzzlePiece::read(at(reply, "payload", "pieces"));
    // A set, so a place that the server sends twice counts once.
    for (const PuzzlePiece& piece : PuzzlePiece::read(at(reply, "payload", "customerPieces")))
        found.insert(piece.place);
    // One list holds both kinds of pictures: with 6 pieces there are 12 files, and the placeholder
    // of piece 2 is at 6 + 2 = 8.
    std::vector<std::string> files;
    for (const PuzzlePiece& piece : pieces) files.push_back(piece.file);
    for (const PuzzlePiece& piece : pieces) files.push_back(piece.blankFile());
    if (!pieces.empty()) pictures.load(files, {this, &CollectablesPuzzleDialog::fillBoard});
}

/// `loaded` has the pictures of all pieces, followed by those of their placeholders.
void CollectablesPuzzleDialog::fillBoard(const Textures& loaded) {
    // The index is the number of pieces laid, so the background fades as the puzzle fills: 4
    // pieces give 0.6, and a full board hides it.
    constexpr double GROUND[PuzzleBoard::PIECES + 1] = {1, 0.9, 0.8, 0.7, 0.6, 0.5, 0};
    size_t laid = 0;
    for (size_t i = 0; i < pieces.size(); ++i) {
        const bool isFound = found.contains(pieces[i].place);
        if (isFound) board->addPiece(pieces[i].place, loaded[i]);
        // Counts only found places that belong to a listed piece, so it can be less than the size
        // of found.
        laid += isFound;
        list->page()
            .add<CollectablesPuzzlePageListItem>(pieces[i], loaded[isFound ? i : pieces.size() + i],
                                                 assetManager->texture("divider_bar"))
            ->setY(double(i) * CollectablesPuzzlePageListItem::HEIGHT);
    }
    // The limit keeps the index inside GROUND if the server sends more pieces than the board has.
    board->background->setAlpha(GROUND[std::min<size_t>(laid, PuzzleBoard::PIECES)]);
    list->readjustLayout();
}

}  // namespace progress
