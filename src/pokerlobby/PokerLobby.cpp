/*
 * Puts the lobby's panels and buttons on the stage and connects them to the server data and to the
 * player's registration. Replies arrive as events from `restPokerLobby`; the handlers update the
 * shared `config` where needed, refresh the panels and call `updateStatus`, which derives the
 * visible buttons from `config` alone. A change of registration takes the same path. The handlers
 * use the panels, the buttons and `registration` without checks, so `build` creates all of these
 * before it sends the first request.
 */
#include "pokerlobby/PokerLobby.h"

#include "core/Readers.h"
#include "shell/MobileWindowManager.h"

namespace pokerlobby {

namespace {

/// The colour of the inactive tab's heading.
constexpr Color INACTIVE_COLOR = 0xACACAC;

}  // namespace

// Keeps a reference to the caller's `config`, which therefore has to outlive the lobby. Only a
// sit-and-go takes its first status from `gameVO`, with "OPEN_REG" if there is none; other
// tournaments get theirs from the info reply.
PokerLobby::PokerLobby(GameVOPtr item, PokerLobbyConfig& config) : gameVO(std::move(item)), config(config) {
    // `item` has been moved from by now, so the member is read here and below.
    config.gameVO = gameVO;
    config.isSnG = gameVO->text("tournamentStartCondition") == "sng";
    if (!config.isSnG) return;
    config.status = gameVO->text("status");
    if (config.status.empty()) config.status = "OPEN_REG";
}

void PokerLobby::build() {
    const auto background = add<Image>(GlobalAssets::getTexture("PokerLobby_Background"));
    background->setSize(config.stageWidth, config.stageHeight);
    mcGeneralInfo = add<GeneralInformationPanel>(config);
    mcGeneralInfo->moveTo(10, 10);
    addStructures();
    mcPlayerList = add<PlayerListPanel>(config);
    mcPlayerList->moveTo(650, 70);
    mcTableList = add<TableListPanel>(config);
    mcTableList->moveTo(10, 382);
    mcTableList->on(TableListPanel::TABLE_SELECTED, this, &PokerLobby::onTableSelected);
    mcSelectedTableList = add<SelectedTableListPanel>(config);
    mcSelectedTableList->moveTo(330, 382);
    // The services come after the panels that their handlers fill, and before the buttons, whose
    // registration handlers send requests through them.
    addServices();
    addButtons();
    restPokerLobby->requestFullPlayerData();
    restPokerLobby->requestGameData();
    // Any other status means that the sit-and-go has already started. This call needs the buttons
    // and the registration, because it ends in `updateStatus`.
    if (config.isSnG && config.status != "ANNOUNCED" && config.status != "OPEN_REG") startSnGTournament(gameVO->id());
}

// Sets the status at once, so the buttons change without waiting for the next info reply.
// `updateTID` also requests all data again under the new id.
void PokerLobby::startSnGTournament(const std::string& id) {
    config.isSnG = true;
    config.status = "PLAYING";
    restPokerLobby->updateTID(id);
    updateStatus();
}

// ---------------------------------------------------------------- payouts and blinds

void PokerLobby::addStructures() {
    const auto addTab = [this](double x, double width, bool isBlinds) {
        const auto tab = add<QuadButton>(width, 26);
        // The tab's own button is transparent; what the player sees is the heading that is added
        // over it later.
        tab->button->setAlpha(0);
        tab->moveTo(x, 231);
        tab->on(BaseAsset::CLICKED, this, [this, isBlinds] { showStructure(isBlinds); });
        return tab;
    };
    const auto addHeading = [this](double x, const char* text) {
        const auto heading = add<TextField>(300, 30, text, config.fontsGpu.fontGroupHeader);
        heading->setAlign(HorizontalAlign::LEFT);
        heading->moveTo(x, 227);
        // The heading lies over its tab, so it must not take the touches that are meant for the
        // tab.
        heading->setTouchable(false);
        return heading;
    };
    btnPayouts = addTab(330, 142, false);
    btnBlinds = addTab(483, 140, true);
    lblPayouts = addHeading(330, "Payouts Structure");
    lblBlinds = addHeading(483, "Blinds Structure");
    mcPayouts = add<PayoutPanel>(config);
    mcPayouts->moveTo(330, 257);
    mcBlinds = add<BlindsPanel>(config);
    mcBlinds->moveTo(330, 257);
    showStructure(false);
}

// Both panels share one place, so exactly one of them is visible. The tab of the visible panel is
// disabled and its heading is white.
void PokerLobby::showStructure(bool isBlinds) {
    btnPayouts->setEnabled(isBlinds);
    btnBlinds->setEnabled(!isBlinds);
    mcPayouts->setVisible(!isBlinds);
    mcBlinds->setVisible(isBlinds);
    lblPayouts->setColor(isBlinds ? INACTIVE_COLOR : WHITE);
    lblBlinds->setColor(isBlinds ? WHITE : INACTIVE_COLOR);
}

// ---------------------------------------------------------------- server data

void PokerLobby::addServices() {
    using Services = PokerLobbyRestServices;
    restPokerLobby = make<Services>(gameVO, config, true);
    restPokerLobby->on(Services::INFO_DATA, this, &PokerLobby::onInfoData);
    restPokerLobby->on(Services::STATS_DATA, this,
                       [this](const boost::json::value& stats) { mcGeneralInfo->updateStats(stats); });
    restPokerLobby->on(Services::PRIZES_DATA, this,
                       [this](const boost::json::value& prizes) { mcPayouts->update(prizes); });
    restPokerLobby->on(Services::BLINDS_DATA, this, [this](const boost::json::value& levels) {
        // The blinds never change, so show them only once.
        if (!std::exchange(hasBlinds, true)) mcBlinds->update(levels);
    });
    restPokerLobby->on(Services::PLAYER_LIST_DATA, this, &PokerLobby::onPlayerListData);
    restPokerLobby->on(Services::TABLE_LIST_DATA, this, &PokerLobby::onTableListData);
}

void PokerLobby::onInfoData(const boost::json::value& info) {
    updateConfig(info);
    mcGeneralInfo->updateInfo(info);
    updateStatus();
}

void PokerLobby::updateConfig(const boost::json::value& info) {
    // An empty status in the reply keeps the present one, because the buttons depend on it.
    if (const std::string status = textOf(at(info, "status")); !status.empty()) config.status = status;
    config.startChips = integerOf<int64_t>(at(info, "starting_chips"));
    // A null flag, here and below, leaves the stored value as it is.
    if (const auto& isOpen = at(info, "is_late_registration_open"); !isOpen.is_null())
        config.isLateRegistrationOpen = isFlagSet(isOpen);
    if (const auto& isOpen = at(info, "is_re_entry_open"); !isOpen.is_null()) {
        const std::string maxEntries = textOf(at(info, "re_entry_max_count"));
        // `numEntries` is counted from the list of players. With a maximum of "3", the third entry
        // closes re-entry, while an empty maximum or "unlimited" sets no limit.
        const bool hasReachedMax =
            !maxEntries.empty() && maxEntries != "unlimited" && config.numEntries >= toNumber(maxEntries);
        config.isReentryOpen = isFlagSet(isOpen) && !hasReachedMax;
    }
}

void PokerLobby::onPlayerListData(const boost::json::array& players) {
    mcPlayerList->update(players);
    // The first list of players can reveal that the player was registered before the lobby opened.
    // This passes that on to `registration`.
    if (config.isRegisteredLocal && !registration->isRegistered()) registration->setRegistered(true);
    updateStatus();
}

void PokerLobby::onTableListData(const std::vector<TournamentTable>& tables) {
    // Cleared first, because the update below reports a table only if there is one. Without tables
    // the selection stays empty and the observe button does nothing.
    config.selectedTable.clear();
    updateStatus();
    mcTableList->update(tables);
}

void PokerLobby::onTableSelected(const TournamentTable& table) {
    config.selectedTable = table.table;
    mcSelectedTableList->update(table.players);
}

// ---------------------------------------------------------------- buttons

void PokerLobby::addButtons() {
    btnObserve = addButton("PokerLobby_ObserveButton", {585, 398}, &PokerLobby::onObserveClicked);
    // This button and the register button share one place. `updateStatus` shows at most one of
    // them.
    btnTakeSeat = addButton("PokerLobby_TakeSeatButton", {830, 40}, &PokerLobby::onTakeSeatClicked);
    btnRegister = addButton("PokerLobby_RegisterButton", {830, 40}, &PokerLobby::onRegisterClick);
    const auto btnClose = add<TextureButton>("Poker_HUD_CloseBtn");
    btnClose->moveTo(1004, 24);
    btnClose->on(BaseAsset::CLICKED, this, [this] { dispatch(CLOSE_CLICKED); });

    registration = makeRegistration();
    registration->on(Registration::CHANGED, this, [this] {
        config.isRegisteredLocal = registration->isRegistered();
        updateStatus();
    });
    // Don't wait for the regular requests. A player who enters a running tournament gets a seat immediately, and the
    // list of players contains the table.
    registration->on(Registration::ENTRY_CHANGED, this, [this] {
        restPokerLobby->requestFullPlayerData();
        // The register button disappears right away. The requested list of players leads to
        // `updateStatus`, which then decides whether to show the seat button.
        if (config.isRunning())
            btnRegister->setVisible(false);
        else
            restPokerLobby->requestGameData();
    });
}

std::shared_ptr<TextureButton> PokerLobby::addButton(const char* picture, const Point& place,
                                                     void (PokerLobby::*onClick)()) {
    const auto button = add<TextureButton>(picture);
    button->moveTo(place.x, place.y);
    button->on(BaseAsset::CLICKED, this, onClick);
    button->setVisible(false);
    return button;
}

// Starts with all three buttons hidden, so a status that is handled by no branch, such as
// "ANNOUNCED", shows none of them. During registration only the register button appears; in a
// running tournament the observe button is joined by either the register or the seat button.
void PokerLobby::updateStatus() {
    for (const auto& button : {btnRegister, btnObserve, btnTakeSeat}) button->setVisible(false);
    // Disabled while a request is pending, so a second click can't send another one.
    btnRegister->setEnabled(!registration->isRequestPending());
    if (config.status == "OPEN_REG" || config.status == "LATE_REG") return showRegister(config.isRegisteredLocal);
    if (!config.isRunning()) return;
    btnObserve->setVisible(true);
    // Re-entry is for a player who was eliminated and has no active entry. `isEliminated` stays
    // set after a re-entry, so `isEntryActive` is what tells the two cases apart.
    const bool canReenter = config.isReentryOpen && !config.isEntryActive && config.isEliminated;
    // Late registration is for newcomers only. An eliminated player without open re-entry thus
    // gets neither button and can just observe.
    const bool canStillEnter = config.isLateRegistrationOpen && !config.isRegisteredLocal && !config.isEliminated;
    if (canReenter || canStillEnter)
        showRegister(false);
    else
        btnTakeSeat->setVisible(config.isRegisteredLocal && config.isEntryActive);
}

// Stores the action together with the picture, so that a click does what the button shows.
void PokerLobby::showRegister(bool isRegistered) {
    isUnregister = isRegistered;
    btnRegister->setTexture(isRegistered ? "PokerLobby_UnregisterButton" : "PokerLobby_RegisterButton");
    btnRegister->setVisible(true);
}

void PokerLobby::onRegisterClick() {
    isUnregister ? registration->unregisterForTournament() : registration->registerForTournament();
}

// Called from `addButtons` and not from the constructor, where the override of a derived class
// would not be reached.
std::shared_ptr<Registration> PokerLobby::makeRegistration() { return make<MoneyRegistration>(gameVO, config); }
std::shared_ptr<Registration> PokerLobbyVozudi::makeRegistration() {
    return make<VozudiRegistration>(*this, gameVO, config);
}

void PokerLobby::onTakeSeatClicked() {
    // Eliminated players need an active new entry. An empty id means that no table has been
    // assigned yet, and the click then has no effect.
    if ((!config.isEliminated || config.isEntryActive) && !config.playersTable.empty())
        MobileWindowManager::instance().showPokerGame(config.playersTable);
}

void PokerLobby::onObserveClicked() {
    if (!config.selectedTable.empty()) MobileWindowManager::instance().showPokerGame(config.selectedTable);
}

}  // namespace pokerlobby
