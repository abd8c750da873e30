/*
 * Lists the puzzles and lets the player start, view or cancel one. CurrentView first asks for the
 * started puzzle, then, if it has none stored yet, for the list of all puzzles, and merges the two
 * into rows. Rows send no requests to start or cancel: they dispatch events that bubble up to
 * CurrentView, which locks the list, calls the service and reloads after the reply. Viewing goes
 * by another event that launches the puzzle dialog with a record made from the row's data.
 */
#include "progress/CollectablesGamesDialog.h"

#include "core/Readers.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace progress {

using boost::json::value;

namespace {

constexpr const char* MESSAGE_TITLE = "COLLECTIBLES GAME";

}  // namespace

// ---------------------------------------------------------------- row

void CollectablesListItem::build() {
    constexpr double ICON = 100;
    add<Image>(assets->texture(index % 2 ? "darktan_lrgcell_bg" : "tan_lrgcell_bg"));
    addTexts();
    addButtons();
    const std::string icon = textOf(at(game, "imagepath"));
    iconLoader.load(TemplateDialogScene::serverPicture(icon.empty() ? "game1.png" : icon),
                    {this, [this](const TexturePtr& texture) {
                         const auto picture = add<Image>(texture);
                         picture->setSize(ICON, ICON);
                         // The margin is (110 - 100) / 2 = 5 on the left and at the top, so the
                         // icon fills a square at the row's left end. The texts start to the right
                         // of it, at x = 118.
                         picture->moveTo((HEIGHT - ICON) / 2, (HEIGHT - ICON) / 2);
                     }});
}

void CollectablesListItem::addTexts() {
    constexpr double LEFT = HEIGHT + 8, TEXT_WIDTH = 390;
    const std::string award = textOf(at(game, "awardAmount"));
    // The award loses its decimals: "500.00" becomes "500". Without a point, find returns npos and
    // substr keeps the whole text.
    const std::string lines[] = {"Game Pieces: " + piecesFound(),
                                 "Time Allowed To Complete: " + textOf(at(game, "expirationperiod")) + " Days",
                                 "Award: " + (award.empty() ? "0" : award.substr(0, award.find('.'))) + " Play Chips"};
    addText(*this, {LEFT, 10, TEXT_WIDTH, HorizontalAlign::LEFT, 32}, textOf(at(game, "name")), titleFont(24));
    double y = 42;
    for (const std::string& line : lines) {
        addText(*this, {LEFT, y, TEXT_WIDTH, HorizontalAlign::LEFT}, line, plainFont(16));
        y += 21;
    }
}

void CollectablesListItem::addButtons() {
    constexpr double RIGHT = WIDTH - 64, SPACING = 104;
    // A puzzle that isn't started gets only the play button. A started one gets view at x = 562
    // and end at x = 666.
    if (textOf(at(game, "status")) != "STARTED") return addButton("play_button", RIGHT, &CollectablesListItem::play);
    addButton("view_button", RIGHT - SPACING, &CollectablesListItem::view);
    addButton("end_button", RIGHT, &CollectablesListItem::askToEnd);
}

void CollectablesListItem::addButton(const char* picture, double x, void (CollectablesListItem::*onClick)()) {
    // The namespace must be given, because the member function of the same name hides the free
    // one.
    shell::addButton(*this, assets->texture(picture), {x, HEIGHT / 2}, this, onClick)->setScale(1);
}

std::string CollectablesListItem::piecesFound() const {
    const std::string found = textOf(at(game, "found"));
    // For example "4 / 6", or "0 / 6" if the server sends no number.
    return (found.empty() ? "0" : found) + " / 6";
}

value CollectablesListItem::launchRecord() const {
    // Some keys change their names here: name becomes description and game_code becomes gameCode.
    // CurrentView and CollectablesPuzzleDialog read the new ones, so both must be changed together
    // with this record.
    boost::json::object record{{"description", at(game, "name")},
                               {"collectible_game_id", at(game, "collectible_game_id")},
                               {"time_remaining", integerOf<int64_t>(at(game, "time_remaining"))},
                               {"gameCode", at(game, "game_code")},
                               {"piecesFound", piecesFound()},
                               {"isPlaying", textOf(at(game, "status")) == "STARTED"}};
    // Without this id the puzzle dialog asks the server for the started puzzle.
    if (const auto& id = at(game, "customer_collectible_game_id"); !id.is_null())
        record["customer_collectible_game_id"] = id;
    return record;
}

void CollectablesListItem::play() {
    // showGames gives every row the same value, taken from the started puzzle, so a row can tell
    // that another puzzle is being played.
    if (activeCustomerGameCode.empty()) {
        dispatchBubbling(PLAY_CLICKED, launchRecord());
        return;
    }
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "You can only play one collectibles game at a time.\n\n"
                 "If you want to play this game please cancel your current playing game first.",
         .title = MESSAGE_TITLE,
         .timeout = 0});
}

void CollectablesListItem::view() {
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                     {.scene = "CollectablesPuzzleDialog", .templateData = launchRecord()});
}

void CollectablesListItem::askToEnd() {
    question = DialogManager::getInstance().showGpuQuestionDialog(
        {.text = "Wait a minute...\n\nYou will lose all of your currently collected pieces and start over if you "
                 "cancel this game.\n\nAre you sure you want to cancel this game?",
         .title = MESSAGE_TITLE,
         .timeout = 0,
         .onComplete = {this, [this](int answer) {
                            // Any other answer leaves the puzzle as it is.
                            if (answer == Dialog::DLG_ACTION_YES)
                                dispatchBubbling(CANCEL_CLICKED, textOf(at(game, "game_code")));
                        }}});
}

// ---------------------------------------------------------------- list

void CurrentView::build() {
    constexpr double LIST_HEIGHT = 418;
    list = add<controls::ScrollContainer>();
    list->setSize(CollectablesListItem::WIDTH, LIST_HEIGHT);
    startedService->on(VozudiService::SUCCESSFUL, this, &CurrentView::onStartedGames);
    allService->on(VozudiService::SUCCESSFUL, this, &CurrentView::onAllGames);
    for (const Service& service : {startService, cancelService}) {
        // Reload also after a refusal: then the list is outdated.
        service->on(VozudiService::SUCCESSFUL, this, [this] {
            list->setTouchable(true);
            reload();
        });
        // After a failed call the rows stay as they are and are only unlocked, so that the player
        // can try again.
        service->on(VozudiService::FAILED, this, [this] { list->setTouchable(true); });
    }
    // The rows' events bubble, so listening here once also covers the rows that later reloads
    // create.
    on(CollectablesListItem::PLAY_CLICKED, this, [this](const value& game) {
        list->setTouchable(false);
        startService->callStartCollectibleGame(textOf(at(game, "gameCode")));
    });
    on(CollectablesListItem::CANCEL_CLICKED, this, [this](const std::string& gameCode) {
        list->setTouchable(false);
        cancelService->callCancelCollectibleGame(gameCode);
    });
    // Comes after the listeners are attached, so that no reply can be missed.
    initData();
}

void CurrentView::onStartedGames(const std::string& text) {
    const value reply = parsed(text);
    if (!isFlagSet(at(reply, "result"))) return;
    const auto* const games = at(reply, "payload").if_array();
    // An empty or missing payload means that no puzzle is started; null then keeps showGames from
    // marking a row. The entry is copied, as reply ends with this method.
    startedGame = games && !games->empty() ? games->front() : nullptr;
    // The list of all puzzles is kept once it has arrived, so a reload usually asks only for the
    // started one.
    allGames.empty() ? allService->callCollectibleGames() : showGames();
}

void CurrentView::onAllGames(const std::string& text) {
    const value reply = parsed(text);
    // If the reply is refused, allGames stays unchanged and the rows are still built from it.
    if (const auto* const games = at(reply, "payload").if_array(); games && isFlagSet(at(reply, "result")))
        allGames = *games;
    showGames();
}

/// The started puzzle comes first, the others in the server's order.
void CurrentView::showGames() {
    std::vector<boost::json::object> games;
    std::string activeCustomerGameCode;
    for (const value& one : allGames) {
        if (!one.is_object()) continue;
        // A copy, so that the marks set below don't stay in allGames, which is used again after a
        // reload.
        boost::json::object game = one.as_object();
        const std::string code = textOf(at(game, "game_code"));
        // Once the code below has stored an id, later entries with the same game code are treated
        // as not started.
        if (!startedGame.is_null() && activeCustomerGameCode.empty() && textOf(at(startedGame, "game_code")) == code) {
            game["status"] = "STARTED";
            for (const char* key : {"found", "customer_collectible_game_id", "time_remaining"})
                game[key] = at(startedGame, key);
            // Must be read before the next line moves the game away.
            activeCustomerGameCode = textOf(at(game, "customer_collectible_game_id"));
            // With puzzles A, B and C of which B is started, the rows become B, A, C.
            games.insert(games.begin(), std::move(game));
        } else {
            game["status"] = "READY";
            game["found"] = "0";
            games.push_back(std::move(game));
        }
    }
    list->page().removeChildren(true);
    // Rows are made in a second loop because each needs the final activeCustomerGameCode, which
    // may come from the last entry. The index sets both the shade and the position: row 2 starts
    // at y = 220.
    for (size_t i = 0; i < games.size(); ++i)
        list->page()
            .add<CollectablesListItem>(std::move(games[i]), i, assets, activeCustomerGameCode)
            ->setY(double(i) * CollectablesListItem::HEIGHT);
    list->readjustLayout();
}

/// Scrolls to the top, where a puzzle appears that was just started.
void CurrentView::reload() {
    list->setScrollPosition(0);
    list->page().removeChildren(true);
    initData();
}

}  // namespace progress
