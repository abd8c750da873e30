/*
 * Draws the frame, an empty board and the prize panel, then fills them in steps as replies and
 * pictures arrive. The assets load first, and the finished load leads to buildDialog, which sends
 * the request for the puzzles. Its reply is searched for the puzzle named in initObj, whose piece
 * pictures are then loaded and laid on the board. Only after that do the texts, the two buttons
 * and the icon appear in the panel. A reply that fails a check ends this chain early, leaving the
 * empty board, the bare panel and the close button.
 */
#include "progress/CollectableGameCompleteNotification.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

namespace {

// The position is in the dialog's coordinates, while MIDDLE is measured inside the panel: 360 / 2
// = 180.
constexpr Rectangle PANEL{52, 98, 360, 458};
constexpr double MIDDLE = PANEL.width / 2;

}  // namespace

void CollectableGameCompleteNotification::build() {
    Logger::log("CollectableGameCompleteNotification.addedToStage");
    Locations own;
    // Each name serves both as the texture's key in assetManager and as the file name in the
    // package.
    for (const char* name :
         {"puzzle-background", "coin_medium", "share_button", "collect_button", "finished_strip", "close_orange"})
        own.emplace_back(name, packagePicture("notifications/collectable_game_complete/" + std::string(name) + ".png"));
    loadDialogAssets(own);
    service->on(VozudiService::SUCCESSFUL, this,
                &CollectableGameCompleteNotification::onGetCollectibleGamePuzzleDataSuccess);
}

void CollectableGameCompleteNotification::onLoadComplete() { buildDialog(); }

void CollectableGameCompleteNotification::buildDialog() {
    addDialogBG(800, 400, TovraVozudiDialogAssets::getGpuBG);
    spriteBG->setScaleX(1.35);
    spriteBG->setScaleY(1.5);
    addText(*this, {double(LEFT), TOP - 72.0, double(RIGHT - LEFT)}, "Collectables", titleFont(40));
    addPanel();
    board = add<PuzzleBoard>();
    board->setBackground(assetManager->texture("puzzle-background"));
    board->setScale(0.86);
    board->moveTo(LEFT + 257, TOP - 15);
    // Measured after the scaling, so that the close button sits at the corner of the enlarged
    // background.
    const Rectangle frame = spriteBG->boundsInParent();
    addCloseButton(assetManager->texture("close_orange"))->moveTo(frame.right() - 34, frame.top() + 38);
    // Sent last, because the reply's handlers draw on the board and the panel.
    service->callCollectibleGames();
}

void CollectableGameCompleteNotification::addPanel() {
    panel = add<Sprite>();
    panel->moveTo(PANEL.x, PANEL.y);
    panel->add<Quad>(PANEL.width, PANEL.height, 0xFFF9EA)->setAlpha(0.75);
    panel->add<Image>(assetManager->texture("finished_strip"));
    const auto coin = panel->add<Image>(assetManager->texture("coin_medium"));
    coin->centerPivot();
    coin->moveTo(MIDDLE, 304);
}

// ---------------------------------------------------------------- finished puzzle

void CollectableGameCompleteNotification::onGetCollectibleGamePuzzleDataSuccess(const std::string& text) {
    const value reply = parsed(text);
    const auto* games = at(reply, "payload").if_array();
    if (!isFlagSet(at(reply, "result")) || !games) return;
    const auto game = std::ranges::find_if(*games, [this](const value& one) {
        return isSame(at(one, "collectible_game_id"), at(initObj, "customField1"));
    });
    if (game == games->end()) return;
    pieces = PuzzlePiece::read(at(*game, "pieces"));
    if (pieces.empty()) return;
    // The icon is that of the last entry in the server's array. The check above must come first,
    // as back() needs an entry.
    iconFile = textOf(at(at(*game, "pieces").as_array().back(), "imagepath"));
    std::vector<std::string> files;
    for (const PuzzlePiece& piece : pieces) files.push_back(piece.file);
    pictures.load(files, {this, &CollectableGameCompleteNotification::positionFoundPiecesOnBoard});
}

void CollectableGameCompleteNotification::positionFoundPiecesOnBoard(const Textures& loaded) {
    // The file list was made from pieces in the same order, so loaded[i] is the picture of
    // pieces[i].
    for (size_t i = 0; i < pieces.size(); ++i) board->addPiece(pieces[i].place, loaded[i]);
    showPuzzleCompletedWin();
}

void CollectableGameCompleteNotification::showPuzzleCompletedWin() {
    const auto write = [this](double y, const std::string& text, const SSFonts& font) {
        addText(*panel, {5, y, 350}, text, font);
    };
    write(17, "FINISHED!", titleFont(30, WHITE));
    addText(*panel, {5, 188, 350, HorizontalAlign::CENTER, 56}, textOf(at(initObj, "customField2")), titleFont(28));
    write(246, "You won:", plainFont(22));
    write(336, textOf(at(initObj, "customField5")), titleFont(32));
    // The buttons lie 86 to each side of the middle, at x = 94 and x = 266.
    addButton(*panel, assetManager->texture("collect_button"), {MIDDLE - 86, 418}, this, [this] {
        close();
    })->setScale(0.9);
    addButton(*panel, assetManager->texture("share_button"), {MIDDLE + 86, 418}, this, [this] {
        share("collectible_game_complete");
    })->setScale(0.9);

    iconLoader.verbose = true;
    iconLoader.load(serverPicture(iconFile.empty() ? "game1.png" : "games_small/" + iconFile),
                    {this, &CollectableGameCompleteNotification::showIcon});
}

void CollectableGameCompleteNotification::showIcon(const TexturePtr& texture) {
    const auto icon = panel->add<Image>(texture);
    icon->centerPivot();
    icon->setScale(0.69);
    icon->moveTo(MIDDLE, 122);
}

// The collect button ends here too, so it sends nothing besides the request for the balance.
void CollectableGameCompleteNotification::close() {
    UserInfo::getInstance().requestCustomerBalance();
    SharingDialogScene::close();
}

}  // namespace progress
