#include "pokerlobby/PokerLobby.h"

#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"

namespace pokerlobby {

using lobby::TournamentEnrolment;

namespace {

constexpr lobby::EnrolmentWords::Refusal REFUSALS[] = {
    {"INSUFFICIENT_FUNDS",
     "Your account does not have enough funds to register to this tournament.\n\nTo deposit into your account click "
     "\"Cashier\" in the top navigation.",
     "ATTENTION."},
    {"CUSTOMER_ALREADY_IN",
     "You're already registered to the tournament.\n\nYou will be notified when the tournament is ready.",
     "REGISTRATION."},
    {"TOURNAMENT_REGISTRATION_CLOSED", "Sorry, the registration period for this tournament is over.", "REGISTRATION."},
    {"TOURNAMENT_RESTRICTED_REGISTRATION", "Sorry, the password entered was incorrect. Please try again.",
     "REGISTRATION."},
    {"PLAYER_IS_A_TEST_ACCOUNT", "Sorry, this game is for regular accounts only – you are a test account.",
     "REGISTRATION"},
    {"PLAYER_IS_NOT_A_TEST_ACCOUNT", "Sorry, this game is available to test accounts only - please join another game.",
     "REGISTRATION"},
    {"LOSS_LIMIT_EXCEPTION", "Sorry, but you have exceeded your loss limit.", "REGISTRATION"},
    {"", "An error occured while trying to register.", "REGISTRATION"},
};
constexpr lobby::EnrolmentWords WORDS{
    .registered =
        "You have successfully registered to this tournament.\n\nYou will be notified when the tournament is ready.",
    .unregistered = "You have successfully unregistered from this tournament.",
    .notRegistered = "You are not registered to the tournament.",
    .refusals = REFUSALS,
};

/// Of the structure that doesn't show.
constexpr Color PALE = 0xACACAC;

}  // namespace

PokerLobbyVozudi::PokerLobbyVozudi(core::GameVOPtr item, PokerLobbyConfig& config)
    : gameVO(std::move(item)), config(config) {
    config.gameVO = gameVO;
    config.isSnG = gameVO->text("tournamentStartCondition") == "sng";
    if (!config.isSnG) return;
    config.status = gameVO->text("status");
    if (config.status.empty()) config.status = "OPEN_REG";
}

void PokerLobbyVozudi::build() {
    const auto background = add<Image>(GlobalAssets::getTexture("PokerLobby_Background"));
    background->setSize(config.stageWidth, config.stageHeight);
    mcGeneralInfo = add<GeneralInformationPanel>(config);
    mcGeneralInfo->moveTo(10, 10);
    addStructures();
    mcPlayerList = add<PlayerListPanel>(config);
    mcPlayerList->moveTo(650, 70);
    mcTableList = add<TableListPanel>(config);
    mcTableList->moveTo(10, 382);
    mcTableList->on(TableListPanel::TABLE_SELECTED, this, &PokerLobbyVozudi::onTableSelected);
    mcSelectedTableList = add<SelectedTableListPanel>(config);
    mcSelectedTableList->moveTo(330, 382);
    addFeed();
    addButtons();
    restPokerLobby->requestFullPlayerData();
    restPokerLobby->requestGameData();
    if (config.isSnG && config.status != "ANNOUNCED" && config.status != "OPEN_REG") startSnGTournament(gameVO->id());
}

void PokerLobbyVozudi::startSnGTournament(const std::string& id) {
    config.isSnG = true;
    config.status = "PLAYING";
    restPokerLobby->updateTID(id);
    updateStatus();
}

// ---------------------------------------------------------------- payouts and blinds

void PokerLobbyVozudi::addStructures() {
    const auto addTab = [this](double x, double width, bool isBlinds) {
        const auto tab = add<QuadButton>(width, 26);
        tab->button->setAlpha(0);
        tab->moveTo(x, 231);
        tab->on(BaseAsset::CLICKED, this, [this, isBlinds] { showStructure(isBlinds); });
        return tab;
    };
    const auto addHeading = [this](double x, const char* text) {
        const auto heading = add<TextField>(300, 30, text, config.fontsGpu.fontGroupHeader);
        heading->setAlign(HorizontalAlign::LEFT);
        heading->moveTo(x, 227);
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

void PokerLobbyVozudi::showStructure(bool isBlinds) {
    btnPayouts->setEnabled(isBlinds);
    btnBlinds->setEnabled(!isBlinds);
    mcPayouts->setVisible(!isBlinds);
    mcBlinds->setVisible(isBlinds);
    lblPayouts->setColor(isBlinds ? PALE : WHITE);
    lblBlinds->setColor(isBlinds ? WHITE : PALE);
}

// ---------------------------------------------------------------- what the server tells

void PokerLobbyVozudi::addFeed() {
    using Feed = PokerLobbyRestServices;
    restPokerLobby = make<Feed>(gameVO, config, true);
    restPokerLobby->on(Feed::INFO_DATA, this, &PokerLobbyVozudi::onInfoData);
    restPokerLobby->on(Feed::STATS_DATA, this,
                       [this](const boost::json::value& stats) { mcGeneralInfo->updateStats(stats); });
    restPokerLobby->on(Feed::PRIZES_DATA, this,
                       [this](const boost::json::value& prizes) { mcPayouts->update(prizes); });
    restPokerLobby->on(Feed::BLINDS_DATA, this, [this](const boost::json::value& levels) {
        // They stay as they are.
        if (!std::exchange(hasBlinds, true)) mcBlinds->update(levels);
    });
    restPokerLobby->on(Feed::PLAYER_LIST_DATA, this, &PokerLobbyVozudi::onPlayerListData);
    restPokerLobby->on(Feed::TABLE_LIST_DATA, this, &PokerLobbyVozudi::onTableListData);
}

void PokerLobbyVozudi::onInfoData(const boost::json::value& info) {
    mcGeneralInfo->updateInfo(info);
    updateStatus();
}

void PokerLobbyVozudi::onPlayerListData(const boost::json::array& players) {
    mcPlayerList->update(players);
    if (config.isRegisteredLocal && !enrolment->isRegistered()) enrolment->setRegistered(true);
    updateStatus();
}

void PokerLobbyVozudi::onTableListData(const std::vector<TournamentTable>& tables) {
    config.selectedTable.clear();
    updateStatus();
    mcTableList->update(tables);
}

void PokerLobbyVozudi::onTableSelected(const TournamentTable& table) {
    config.selectedTable = table.table;
    mcSelectedTableList->update(table.players);
}

// ---------------------------------------------------------------- the ways in

void PokerLobbyVozudi::addButtons() {
    btnObserve = addButton("PokerLobby_ObserveButton", {585, 398}, &PokerLobbyVozudi::onObserveClicked);
    btnTakeSeat = addButton("PokerLobby_TakeSeatButton", {830, 40}, &PokerLobbyVozudi::onTakeSeatClicked);
    btnRegister = addButton("PokerLobby_RegisterButton", {830, 40}, &PokerLobbyVozudi::onRegisterClick);
    const auto btnClose = add<TextureButton>("Poker_HUD_CloseBtn");
    btnClose->moveTo(1004, 24);
    btnClose->on(BaseAsset::CLICKED, this, [this] { dispatch(CLOSE_CLICKED); });

    enrolment = make<TournamentEnrolment>(*this, gameVO, WORDS);
    enrolment->on(TournamentEnrolment::CHANGED, this, [this] {
        config.isRegisteredLocal = enrolment->isRegistered();
        updateStatus();
    });
}

std::shared_ptr<TextureButton> PokerLobbyVozudi::addButton(const char* picture, const Point& place,
                                                           void (PokerLobbyVozudi::*onClick)()) {
    const auto button = add<TextureButton>(picture);
    button->moveTo(place.x, place.y);
    button->on(BaseAsset::CLICKED, this, onClick);
    button->setVisible(false);
    return button;
}

void PokerLobbyVozudi::updateStatus() {
    for (const auto& button : {btnRegister, btnObserve, btnTakeSeat}) button->setVisible(false);
    btnRegister->setEnabled(!enrolment->isAsking());
    if (config.status == "OPEN_REG" || config.status == "LATE_REG") return showRegister(config.isRegisteredLocal);
    if (!config.isRunning()) return;
    btnObserve->setVisible(true);
    const bool canReenter = config.isReentryOpen && !config.isEntryActive && config.isEliminated;
    const bool canStillEnter = config.isLateRegistrationOpen && !config.isRegisteredLocal && !config.isEliminated;
    if (canReenter || canStillEnter)
        showRegister(false);
    else
        btnTakeSeat->setVisible(config.isRegisteredLocal && config.isEntryActive);
}

void PokerLobbyVozudi::showRegister(bool isRegistered) {
    isUnregister = isRegistered;
    btnRegister->setTexture(isRegistered ? "PokerLobby_UnregisterButton" : "PokerLobby_RegisterButton");
    btnRegister->setVisible(true);
}

void PokerLobbyVozudi::onRegisterClick() { isUnregister ? enrolment->withdraw() : askForBuyin(); }

void PokerLobbyVozudi::askForBuyin() {
    shell::DialogManager::getInstance().showGpuTourneyBuyinDialog(
        {.layer = config.dialogID,
         .tournament = gameVO,
         .balances = services::UserInfo::getInstance().balances,
         .timeout = -1,
         .onComplete = {this, [this](int answer, const core::ChipType& buyin, const std::string& password, bool) {
                            if (answer == shell::Dialog::DLG_ACTION_YES)
                                enrolment->enrol(std::string(buyin.currency()), password);
                        }}});
}

void PokerLobbyVozudi::onTakeSeatClicked() {
    if ((!config.isEliminated || config.isEntryActive) && !config.playersTable.empty())
        shell::MobileWindowManager::instance().showPokerGame(config.playersTable);
}

void PokerLobbyVozudi::onObserveClicked() {
    if (!config.selectedTable.empty()) shell::MobileWindowManager::instance().showPokerGame(config.selectedTable);
}

}  // namespace pokerlobby
