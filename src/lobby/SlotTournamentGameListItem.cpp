#include "lobby/SlotTournamentGameListItem.h"

#include "core/ChipType.h"
#include "core/ContentManager.h"
#include "core/Readers.h"
#include "shell/DialogManager.h"
#include "shell/DownloadErrors.h"

namespace lobby {

using boost::json::value;

namespace {

constexpr RegistrationTexts::Refusal SLOT_REFUSALS[] = {
    {"CUSTOMER_ALREADY_IN",
     "Actually you're already registered to the tournament %.\n\nYou will be notified when the tournament is ready.",
     "REGISTRATION."},
    {"TOURNAMENT_REGISTRATION_CLOSED", "Sorry the registration period for this tournament is over.", "REGISTRATION."},
    {"PLAYER_IS_A_TEST_ACCOUNT",
     "Sorry, you are unable to register to the tournament.\n\nYour account appears to be a 'TEST' account.",
     "REGISTRATION."},
};

constexpr RegistrationTexts SLOT_REGISTRATION_TEXTS{
    .registered =
        "You have successfully registered to the tournament %.\n\nYou will be notified when the tournament "
        "is ready.",
    .unregistered = "You have successfully unregistered from the tournament %.",
    .notRegistered = "You are no longer registered to the tournament %.",
    .refusals = SLOT_REFUSALS,
    .unnamed = "slot",
};

void showMessage(const char* text) {
    DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = "ATTENTION", .timeout = 30});
}

}  // namespace

SlotTournamentGameListItem::SlotTournamentGameListItem(GameVOPtr tournament, size_t background)
    : GameListRow(std::move(tournament), background),
      tournamentStatus(make<TournamentStatus>(*this, data, SLOT_REGISTRATION_TEXTS)) {
    tournamentStatus->needsPlayerList = [this] { return isOpen(); };
}

bool SlotTournamentGameListItem::isOpen() const {
    const std::string status = textOf(field("status"));
    return status == "OPEN_REG" || status == "PLAYING";
}

// ---------------------------------------------------------------- texts

void SlotTournamentGameListItem::build() {
    addBackground();
    txtName = addText({40, 8, 360, 36.4}, 26);
    txtClock = addText({40, 42, 360, 28}, 20);
    txtRegistered = addText({410, 24, 160, 30.8}, 22);
    txtPrize = addText({580, 8, 330, 33.6}, 24);
    txtBuyin = addText({580, 42, 330, 28}, 20);
    txtClock->setText("STARTING:");
    button = addButton(1010);
    button->on(BaseAsset::CLICKED, this, &SlotTournamentGameListItem::onButton);

    tournamentStatus->on(TournamentStatus::CLOCK, this, [this](const std::string& text) { txtClock->setText(text); });
    tournamentStatus->on(TournamentStatus::CHANGED, this, &SlotTournamentGameListItem::showButton);
    tournamentStatus->on(TournamentStatus::COMPLETE, this, [this] { dispatch(TOURNAMENT_COMPLETE); });
    downloader = ContentManager::getContentDownloader(integerOf(field("game_type_id")));
    if (downloader) listenToDownloader();
    updateGameVO(data);
}

/// Updates the record instead of replacing it, because the request for the list of players shares it.
void SlotTournamentGameListItem::updateGameVO(const GameVOPtr& newer) {
    if (const value& tournament = at(newer->data, "value"); newer != data && tournament.is_object())
        data->data["value"] = tournament;
    showTexts();
    tournamentStatus->refresh(data);
}

void SlotTournamentGameListItem::showTexts() {
    const int enrolled = integerOf(field("players_registered"));
    txtRegistered->setText("Enrolled: " + std::to_string(enrolled));
    if (const std::string name = textOf(field("tourn_name")); !name.empty()) txtName->setText(name);

    const value& prize = field("prize_info");
    txtPrize->setText(
        "Prize: " +
        (enrolled > 0 && prize.is_object()
             ? ChipType(numberOf(at(prize, "total_amount")) * 100, textOf(at(prize, "currency_type"))).clientString()
             : textOf(field("prize"))));
    txtBuyin->setText("Buy-in: " + buyinText());
}

void SlotTournamentGameListItem::showButton() {
    const std::string label = tournamentStatus->buttonLabel();
    button->setText(label);
    button->setEnabled(!tournamentStatus->isRequestPending() && label != TournamentStatus::CLOSED);
}

void SlotTournamentGameListItem::onButton() {
    const std::string label = button->text();
    if (label == TournamentStatus::OPEN) return tournamentStatus->open();
    if (label == TournamentStatus::UNREGISTER) return tournamentStatus->unregisterForTournament();
    if (downloader && !ContentManager::isContentDescriptorUpToDate(integerOf(field("game_type_id")))) {
        setTouchable(false);
        downloader->beginUpdate();
    }
    tournamentStatus->registerForTournament();
}

// ---------------------------------------------------------------- download of the slot's package

void SlotTournamentGameListItem::listenToDownloader() {
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_COMPLETE, this, [this] { setTouchable(true); });
    listenToDownloadErrors(*downloader, this, [this](const char* message) {
        setTouchable(true);
        showMessage(message);
    });
}

}  // namespace lobby
