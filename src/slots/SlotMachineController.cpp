/*
 * Loads a slot title, builds its machine and connects it to a table, either on the server or
 * simulated locally. The loading steps fill `config`, which the machine and the message handler
 * then share; `startGame` must create the machine before `connectToTable` attaches listeners to
 * it. From then on, control runs through events: the handler reports to the machine and, in a
 * tournament, also to an overlay. The tournament scene at the end makes sure that the game's
 * package is present before it opens the game.
 */
#include "slots/SlotMachineController.h"

#include "core/ContentManager.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "shell/DownloadErrors.h"
#include "slots/SlotMachineFakeMessageHandlerJSON.h"
#include "widgets/FontFactory.h"
#include "widgets/QuadButton.h"

namespace slots {

// The last number is the sum of the delays that `addSound` inserts: 30 sounds at 0.1 seconds each
// would give 3.
SlotMachineController::SlotMachineController(const SlotTitle& title)
    : SlotGame({"SLOT_RAND_", 1, 1, 1, double(SLOT_SOUNDS.size()) * title.secondsBetweenSounds}), title(title) {}

// ---------------------------------------------------------------- loading

void SlotMachineController::logStep(const std::string& step) const {
    Logger::log(std::string("RedivAvizaz_") + title.name + "SlotController." + step);
}

void SlotMachineController::queueAssets(AssetManager& queue) {
    logStep("loadAssets");
    if (gameDescriptor.chipType == "TOUR")
        queue.enqueue(Application::instance().packagedFolder() / "games/slot/textures");
}

void SlotMachineController::loadSounds() {
    logStep("loadSounds");
    addSound(SLOT_SOUNDS.size());
}

/// Adds this sound and all with a lower number, with the title's delay between them.
void SlotMachineController::addSound(size_t number) {
    // Without a delay, the loop adds all sounds in one call. With a delay, each call adds one
    // sound and schedules the rest: `addSound(3)` adds index 2, then `addSound(2)` adds index 1,
    // and so on until `addSound(0)` does nothing.
    for (; number > 0; --number) {
        const auto& [name, file] = SLOT_SOUNDS[number - 1];
        const auto sound = assets->sound(std::string(title.sounds) + " - " + file);
        // Log missing sounds, too: nothing else explains why a button is silent.
        logStep("addNextSound " + std::string(sound ? "Sound" : "null") + " | " + name);
        sounds.add(name, sound);
        if (title.secondsBetweenSounds > 0)
            return delayedCall(title.secondsBetweenSounds, this, [this, number] { addSound(number - 1); });
    }
}

// Returns false if the first symbol has no frames. That one entry stands for the whole package;
// other missing textures don't fail the load.
bool SlotMachineController::loadSkin() {
    logStep("loadSkin");
    config.layout = title.layout;
    config.assets = assets;
    config.textureManager = title.textures(*assets);
    // The lobby may offer a game that is newer than this app. Then there is no package for it.
    return !config.textureManager.symbols.front().empty();
}

void SlotMachineController::loadFonts() {
    logStep("loadFonts");
    config.fontManager = title.fonts();
}

void SlotMachineController::startGame() {
    config.dialogID = dialogID;
    // The name given with the game takes precedence; the user's own nickname is the fallback.
    config.nickname = gameDescriptor.playerName.empty() ? UserInfo::getInstance().nickName : gameDescriptor.playerName;
    slotMachine = add<SlotMachine>(config);
    slotMachine->on(TopBar::QUIT, this, &SlotMachineController::closeGameRequest);
    SoundManager::getInstance().on(SoundManagerEvent::UNMUTE_ALL, slotMachine.get(), &SlotMachine::resumeMusic);
}

void SlotMachineController::connectToTable() {
    if (isOffline) return playOffline();
    handler = make<SlotMachineMessageHandlerJSON>(config);
    listenToMachine();
    listenToBuyins(handler);
    listenToTournament();
    // Connecting comes last, so that every listener is in place before the first message arrives.
    connect(handler);
}

void SlotMachineController::initializeOffline(const GameSettings& settings) {
    // Must be set before `initialize`, because `connectToTable` reads it to choose between the
    // server and the simulated table.
    isOffline = true;
    initialize(settings);
}

/// The buttons determine the result of the next spin.
void SlotMachineController::playOffline() {
    // Kept under its own type, because the buttons need `next`, which they reach through this
    // pointer. The member `handler` shares the ownership, so the table outlives this function.
    const auto table = make<SlotMachineFakeMessageHandlerJSON>(config);
    handler = table;
    listenToMachine();
    const auto addButton = [&](const char* text, double x, double y, Color color, auto plan) {
        const auto button = add<LabelQuadButton>(make<Quad>(150, 30, color));
        button->setText(text);
        button->moveTo(x, y);
        // `plan` and the table pointer are captured by value, since the parameters of `addButton`
        // are gone when the click comes.
        button->on(BaseAsset::CLICKED, this, [table = table.get(), plan] { plan(table->next); });
    };
    using Extras = SlotMachineFakeMessageHandlerJSON::Extras;
    // Each plan changes one field and leaves the others alone. Clicking both win buttons before a
    // spin keeps the later level, whereas free spins or a scatter can be combined with either.
    addButton("AWESOME WIN", 85, 85, 0xFF0000, [](Extras& next) { next.congratsLevel = 2; });
    addButton("BIG WIN", 85, 125, 0x0000FF, [](Extras& next) { next.congratsLevel = 3; });
    addButton("FREE SPINS", 245, 85, 0x008000, [](Extras& next) { next.freeSpins = 5; });
    addButton("SCATTER", 245, 125, 0x00FFFF, [](Extras& next) { next.hasScatter = true; });
    add<TextField>(200, 20, "OFFLINE", FontFactory::getFont("ArialBold14"))->moveTo(165, 155);
    removePreloader();
    table->connectFake();
}

// Starting the music here ties it to the end of loading, whether the offline table or a tournament
// setup gets there.
void SlotMachineController::removePreloader() {
    SoundManager::getInstance().playSound("background", 1, 0, 999999);
    SlotGame::removePreloader();
}

// ---------------------------------------------------------------- table events

void SlotMachineController::listenToMachine() {
    SlotMachine* machine = slotMachine.get();
    // A lambda, unlike the listeners below, because `start` needs the handler itself. Until this
    // event, the machine has no handler and ignores the spin buttons.
    handler->on(SlotMessageHandler::SLOT_ALL_READY, this, [this] { slotMachine->start(*handler); });
    handler->on(SlotMessageHandler::SLOT_TABLE_INFO, machine, &SlotMachine::receiveDenominations);
    handler->on(SlotMessageHandler::SLOT_WINDOW_INIT, machine, &SlotMachine::receiveInitData);
    handler->on(SlotMessageHandler::SLOT_WINDOW, machine, &SlotMachine::receiveSpinStartData);
    handler->on(SlotMessageHandler::SLOT_FREE_SPINS_REMAINING, machine, &SlotMachine::receiveFreeSpinData);
    handler->on(SlotMessageHandler::SLOT_AUTO_SPINS_REMAINING, machine, &SlotMachine::receiveAutoSpinData);
    handler->on(SlotMessageHandler::SLOT_TOTAL_WINNINGS, machine, &SlotMachine::receiveSpinWinData);
    handler->on(SlotMessageHandler::SLOT_BALANCE, machine, &SlotMachine::receivePlayerBalance);
    handler->on(SlotMessageHandler::SLOT_BET_REQUEST, machine, &SlotMachine::receiveBetRequest);
    handler->on(SlotMessageHandler::SLOT_STOP_NOW, machine, &SlotMachine::reset);
    handler->on(SlotMessageHandler::SLOT_RESTART_NOW, machine, &SlotMachine::restart);
}

void SlotMachineController::setControlsEnabled(bool enabled) {
    // Enabling is only a request: while a spin is shown, the controls stay off. Disabling also
    // sets the machine's state to `DISABLED`, which `enableAll` doesn't reverse.
    enabled ? slotMachine->enableAll() : slotMachine->disableAll();
}

void SlotMachineController::showBalance(const ChipType& balance) { slotMachine->receivePlayerBalance(balance); }

void SlotMachineController::listenToTournament() {
    using Table = SlotMachineMessageHandlerJSON;
    handler->on(Table::SLOT_TOURNEY_SETUP, this, &SlotMachineController::setUpTournament);
    handler->on(Table::SLOT_TOURNEY_CLOSE, this, &SlotMachineController::endTournament);
}

/// Shrinks the machine to make room for the clock and the list of leading players.
void SlotMachineController::setUpTournament() {
    using Table = SlotMachineMessageHandlerJSON;
    // A repeated setup event must not add a second overlay, which would also register all the
    // listeners below twice.
    if (slotTournamentUI) return;
    // The two axes are scaled independently, so the proportions may change. A target width of 852,
    // for example, gives 852 / 1136 = 0.75.
    slotMachine->setScaleX(TOURNAMENT_MACHINE.width / STAGE_WIDTH);
    slotMachine->setScaleY(TOURNAMENT_MACHINE.height / STAGE_HEIGHT);
    slotMachine->setY(TOURNAMENT_MACHINE.y);
    // `config.tournament` must be filled before the setup event is sent, since it is dereferenced
    // without a check.
    slotMachine->receivePlayerBalance(config.tournament->startCredit);
    slotTournamentUI = add<SlotTournamentUI>(config);
    raiseDialogLayer();

    SlotTournamentUI* overlay = slotTournamentUI.get();
    overlay->on(ScreenEnd::CLOSE_CLICK, this, &SlotMachineController::closeGameRequest);
    handler->on(Table::SLOT_TOURNEY_START, overlay, &SlotTournamentUI::startTournament);
    // Several events lead to `startTournament`, so it is called again with later bets and spins
    // and has to tolerate that.
    handler->on(SlotMessageHandler::SLOT_BET_REQUEST, overlay, &SlotTournamentUI::startTournament);
    // If a player returns with free spins left, these are played before the next bet. The rules must not cover them.
    handler->on(SlotMessageHandler::SLOT_WINDOW, overlay, &SlotTournamentUI::startTournament);
    handler->on(Table::SLOT_TOURNEY_TIMER, overlay, &SlotTournamentUI::setTourneyTimer);
    handler->on(Table::SLOT_TOURNEY_INFO, overlay, &SlotTournamentUI::receiveTourneyInfo);
    handler->on(SlotMessageHandler::SLOT_BALANCE, overlay, &SlotTournamentUI::receivePlayerBalance);
    // The control panel receives the balance after a win at once but is told to update it only
    // when the results are shown. This event passes such updates to the overlay.
    slotMachine->on(ControlPanelManager::BALANCE_UPDATED, overlay, &SlotTournamentUI::receivePlayerBalance);
    removePreloader();
}

void SlotMachineController::endTournament(const TournamentEnd& end) {
    slotMachine->disableAll();
    // With an overlay, the player leaves through its close button. Without one, the end came
    // before any setup, and a dialog shows the text instead.
    if (slotTournamentUI) return slotTournamentUI->endTournament(end.rank, end.prize);
    DialogManager::getInstance().showGpuMessageDialog({.layer = dialogID, .text = end.text});
    // Registered after the dialog is shown, so that the game closes when the player has dismissed
    // it and not before.
    whenClear(dialogID, this, &SlotMachineController::closeGameRequest);
}

// ---------------------------------------------------------------- foreground

void SlotMachineController::setCovered(bool covered) {
    // The machine doesn't exist until `startGame`, and this may be called while the game is still
    // loading.
    if (slotMachine) slotMachine->setCovered(covered);
}

void SlotMachineController::gameInForeground() {
    SlotGame::gameInForeground();
    if (slotMachine) slotMachine->resumeMusic();
}

// ---------------------------------------------------------------- window

std::shared_ptr<BaseGpuController> PhoneSlot::makeGame(const GameSettings& settings) {
    const SlotTitle* title = SlotTitle::of(settings.gameTypeID);
    // An unknown game type yields null, which the caller has to handle.
    return title ? make<SlotMachineController>(*title) : nullptr;
}

// ---------------------------------------------------------------- tournament scene

void TovraSlotTournamentScene::initGame() {
    using Downloader = ContentDownloader;
    downloader = ContentManager::getContentDownloader(gameDescriptor.gameTypeID);
    // Without a downloader there is no package to wait for, so the game opens at once.
    if (!downloader) return HouseGameScene::initGame();
    downloader->on(Downloader::CONTENT_DOWNLOAD_COMPLETE, this, &TovraSlotTournamentScene::openGame);
    listenToDownloadErrors(*downloader, this, [this](const char* message) { leave(message); });
    downloader->on(Downloader::LAUNCH_GAME_COMPLETE, this, [this](bool gameFound) {
        // A package that is present opens the game directly. Otherwise the update starts, and its
        // completion event calls `openGame`.
        if (gameFound) return openGame();
        updateMessage = DialogManager::getInstance().showGpuMessageDialog(
            {.text = "We are updating the game before you begin playing."});
        downloader->beginUpdate();
    });
    downloader->beginLaunchGame();
}

/// Stop listening to the downloader: the package is shared, and its later events don't concern this scene.
void TovraSlotTournamentScene::openGame() {
    downloader->off(this);
    updateMessage.close();
    // The qualified call matters: a plain `initGame` would run this class's override and start the
    // launch check again.
    HouseGameScene::initGame();
}

void TovraSlotTournamentScene::leave(const std::string& message) {
    // Without this, a download that completes later could still open the game in a scene that is
    // closing.
    downloader->off(this);
    closeWithMessage(message);
}

}  // namespace slots
