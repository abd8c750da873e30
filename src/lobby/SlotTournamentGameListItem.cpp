#include "lobby/SlotTournamentGameListItem.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/ContentManager.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/TovraVozudiColors.h"
#include "managers/GameManagerVozudi.h"
#include "managers/TimeManagerVozudi.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

using boost::json::value;
using core::at;
using core::ContentDownloader;
using core::ContentManager;
using core::isOne;
using core::numberOf;
using core::textOf;
using managers::GameManagerVozudi;
using services::UserInfo;
using services::VozudiService;
using namespace std::chrono_literals;

namespace {

constexpr double CLOCK_SECONDS = 5, PLAYERS_SECONDS = 15;
/// After its start a tournament stays in the list for so long.
constexpr int64_t LISTED_MILLISECONDS = 600'000;
constexpr double WIDTH = 1136;

constexpr const char *REGISTER = "REGISTER", *UNREGISTER = "UNREGISTER", *OPEN = "OPEN", *CLOSED = "CLOSED";

/// From an amount of whole units.
std::string money(double units, const value& currency) {
    return core::ChipType(units * 100, textOf(currency)).clientString();
}

}  // namespace

SlotTournamentGameListItem::SlotTournamentGameListItem(core::GameVOPtr tournament, size_t background)
    : gameVO(std::move(tournament)),
      background(background),
      registration(make<services::VozudiServiceTournaments>()),
      unregistration(make<services::VozudiServiceTournaments>()),
      playerList(make<services::RestServiceTournamentLobby>(gameVO)) {
    startTime = int64_t(numberOf(field("tourn_start")));
}

const value& SlotTournamentGameListItem::field(std::string_view key) const { return at(gameVO->data, "value", key); }
std::string SlotTournamentGameListItem::status() const { return textOf(field("status")); }
bool SlotTournamentGameListItem::isOpen() const { return status() == "OPEN_REG" || status() == "PLAYING"; }

// ---------------------------------------------------------------- what it shows

void SlotTournamentGameListItem::build() {
    const auto ground = add<Image>(GlobalAssets::getTextureVector("ListItem_").at(background + 1));
    ground->setSize(WIDTH, HEIGHT);
    txtName = addText(40, 8, 360, 26);
    txtClock = addText(40, 42, 360, 20);
    txtEnrolled = addText(410, 24, 160, 22);
    txtPrize = addText(580, 8, 330, 24);
    txtBuyin = addText(580, 42, 330, 20);
    button = add<LabelMultiMovieButton>("list_button_", SSFonts(TTFonts::LUCKIESTGUY, 22));
    button->moveTo(1010, HEIGHT / 2);
    button->on(BaseAsset::CLICKED, this, &SlotTournamentGameListItem::onButton);

    registration->on(VozudiService::SUCCESSFUL, this, &SlotTournamentGameListItem::onRegistered);
    unregistration->on(VozudiService::SUCCESSFUL, this, &SlotTournamentGameListItem::onUnregistered);
    for (const auto& request : {registration, unregistration})
        request->on(VozudiService::FAILED, this, [this] { setAsking(false); });
    playerList->on(services::WebService::SUCCESSFUL, this, &SlotTournamentGameListItem::onPlayers);
    playerList->on(services::WebService::FAILED, this, [this] {
        if (isOpen()) delayedCall(PLAYERS_SECONDS, this, &SlotTournamentGameListItem::requestPlayers);
    });
    downloader = ContentManager::getContentDownloader(int(numberOf(field("game_type_id"))));
    if (downloader) listenToDownloader();
    updateGameVO(gameVO);
}

std::shared_ptr<TextField> SlotTournamentGameListItem::addText(double x, double y, double width, int size) {
    const auto text =
        add<TextField>(width, size * 1.4, "", SSFonts(TTFonts::LATO, size, core::TovraVozudiColors::BROWN));
    text->setAlign(HorizontalAlign::LEFT);
    text->setAutoScale(true);
    text->moveTo(x, y);
    text->setTouchable(false);
    return text;
}

/// The first record is shared with the player list, so it stays, and takes over what is new.
void SlotTournamentGameListItem::updateGameVO(const core::GameVOPtr& newer) {
    if (const value& tournament = at(newer->data, "value"); newer != gameVO && tournament.is_object())
        gameVO->data["value"] = tournament;
    startTime = int64_t(numberOf(field("tourn_start")));
    showTexts();
    if (isOpen()) requestPlayers();
    updateClock();
}

void SlotTournamentGameListItem::showTexts() {
    const double enrolled = numberOf(field("players_registered"));
    txtEnrolled->setText("Enrolled: " + std::to_string(int(enrolled)));
    if (const std::string name = textOf(field("tourn_name")); !name.empty()) txtName->setText(name);

    const value& prize = field("prize_info");
    txtPrize->setText("Prize: " + (enrolled > 0 && prize.is_object()
                                       ? money(numberOf(at(prize, "total_amount")), at(prize, "currency_type"))
                                       : textOf(field("prize"))));

    std::string buyin = boost::to_upper_copy(textOf(field("buyin")));
    if (buyin != "FREEROLL") {
        buyin.clear();
        if (const auto* details = field("buyin_details").if_array(); details && !details->empty())
            buyin = money(numberOf(at(details->front(), "buyin_fee")) + numberOf(at(details->front(), "buyin_amount")),
                          at(details->front(), "buyin_chip_type"));
    }
    txtBuyin->setText("Buy-in: " + buyin);
}

std::string SlotTournamentGameListItem::clockText(std::chrono::milliseconds left) {
    if (left < 1min) return "STARTS SOON!";
    if (left <= 5min) return "STARTS: < 5 min.";
    const auto minutes = std::chrono::floor<std::chrono::minutes>(left).count();
    const auto days = minutes / (24 * 60), hours = minutes / 60 % 24;
    std::string text = "STARTS: ";
    if (days > 0) text += std::to_string(days) + " d. ";
    if (hours > 0) text += std::to_string(hours) + (hours > 1 ? " hrs. " : " hr. ");
    if (days > 0 && hours == 0) return text;
    return text + std::to_string(minutes % 60) + " min.";
}

void SlotTournamentGameListItem::updateClock() {
    cancelCall(this, &SlotTournamentGameListItem::updateClock);
    if (const int64_t now = managers::TimeManagerVozudi::getInstance().getServerTimeInMilliseconds(); now > 0) {
        complete = complete || now >= startTime + LISTED_MILLISECONDS;
        started = started || now >= startTime;
        txtClock->setText(started ? "IN PROGRESS" : clockText(std::chrono::milliseconds(startTime - now)));
    } else {
        txtClock->setText("STARTING:");
    }
    setRegistered(registered);
    if (complete)
        dispatch(TOURNAMENT_COMPLETE);
    else
        delayedCall(CLOCK_SECONDS, this, &SlotTournamentGameListItem::updateClock);
}

void SlotTournamentGameListItem::setRegistered(bool value) {
    registered = value;
    const std::string state = status();
    if (state == "PLAYING")
        button->setText(registered ? OPEN : CLOSED);
    else if (state == "OPEN_REG" && !started)
        button->setText(registered ? UNREGISTER : REGISTER);
    else
        button->setText(CLOSED);
    button->setEnabled(!isAsking && button->text() != CLOSED);
}

/// The next tap counts when this one is answered: another request would lose the reply that calls the player.
void SlotTournamentGameListItem::setAsking(bool value) {
    isAsking = value;
    setRegistered(registered);
}

// ---------------------------------------------------------------- who plays

void SlotTournamentGameListItem::requestPlayers() {
    cancelCall(this, &SlotTournamentGameListItem::requestPlayers);
    playerList->getPlayerListRequest();
}

/// The list can show that the player takes part, and never that he doesn't: it may be older than his registration.
void SlotTournamentGameListItem::onPlayers(const std::string& text) {
    const auto& user = UserInfo::getInstance();
    const value reply = core::parsed(text);
    if (user.sessionID.empty())
        setRegistered(false);
    else if (const auto* rows = at(reply, "rows").if_array(); rows && !user.nickName.empty())
        for (const value& row : *rows)
            if (textOf(at(row, "value", "player_name")) == user.nickName) setRegistered(true);
    if (isOpen()) delayedCall(PLAYERS_SECONDS, this, &SlotTournamentGameListItem::requestPlayers);
}

// ---------------------------------------------------------------- in and out

void SlotTournamentGameListItem::onButton() {
    const std::string label = button->text();
    if (label == OPEN) return open();
    if (label == REGISTER && downloader &&
        !ContentManager::isContentDescriptorUpToDate(int(numberOf(field("game_type_id"))))) {
        setTouchable(false);
        downloader->beginUpdate();
    }
    if (label == REGISTER || label == UNREGISTER) sendRegistration(label);
}

void SlotTournamentGameListItem::sendRegistration(const std::string& label) {
    if (UserInfo::getInstance().sessionID.empty()) {
        dispatchBubbling(SceneEvents::LAUNCH_LOGIN_SCENE);
        return;
    }
    setAsking(true);
    const std::string type = textOf(field("tourn_start_condition"));
    if (label == REGISTER)
        registration->registerForTournament(gameVO->id(), type);
    else
        unregistration->unregisterForTournament(gameVO->id(), type);
}

std::string SlotTournamentGameListItem::quotedName() const {
    const std::string name = textOf(field("tourn_name"));
    return "\"" + (name.empty() ? "slot" : name) + "\"";
}

void SlotTournamentGameListItem::onRegistered(const std::string& text) {
    constexpr const char* WAIT = ".\n\nYou will be notified when the tournament is ready.";
    setAsking(false);
    const value reply = core::parsed(text);
    const std::string code = textOf(at(reply, "code")), token = textOf(at(reply, "payload", "appSessionTokenId"));
    if (isOne(at(reply, "result"))) {
        if (token.empty()) return;
        GameManagerVozudi::getInstance().addSessionID(gameVO, token);
        setRegistered(true);
        tell("You have successfully registered to the tournament " + quotedName() + WAIT);
    } else if (code == "INSUFFICIENT_FUNDS") {
        setRegistered(false);
        offerChips();
    } else if (code == "CUSTOMER_ALREADY_IN") {
        setRegistered(true);
        // This device may not know yet by which token the player will be called.
        if (!GameManagerVozudi::getInstance().getGameVO(gameVO->id()))
            GameManagerVozudi::getInstance().checkWaitListForGames();
        tell("Actually you're already registered to the tournament " + quotedName() + WAIT, 20, "REGISTRATION.");
    } else if (code == "TOURNAMENT_REGISTRATION_CLOSED") {
        tell("Sorry the registration period for this tournament is over.", 20, "REGISTRATION.");
    } else if (code == "PLAYER_IS_A_TEST_ACCOUNT") {
        tell("Sorry, you are unable to register to the tournament.\n\nYour account appears to be a 'TEST' account.", 20,
             "REGISTRATION.");
    }
}

void SlotTournamentGameListItem::offerChips() {
    shell::DialogManager::getInstance().showGpuQuestionDialog(
        {.text = "You don't have enough Play Chips to enter this tournament. Don't worry, you can get more right now.",
         .title = "Oh No!",
         .timeout = 20,
         .onComplete = {this,
                        [this](int answer) {
                            if (answer == shell::Dialog::DLG_ACTION_YES)
                                dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                                                 {.scene = "BuyPlayChipsOfferDialog"});
                        }},
         .btnYesLabel = "BUY",
         .btnNoLabel = "NO THANKS"});
}

void SlotTournamentGameListItem::onUnregistered(const std::string& text) {
    setAsking(false);
    const value reply = core::parsed(text);
    const bool isOut = isOne(at(reply, "result"));
    if (!isOut && textOf(at(reply, "code")) != "CUSTOMER_NOT_REGISTERED") return;
    if (isOut) GameManagerVozudi::getInstance().removeSessionID(gameVO->id());
    setRegistered(false);
    tell((isOut ? "You have successfully unregistered from the tournament "
                : "You are no longer registered to the tournament ") +
         quotedName() + ".");
}

void SlotTournamentGameListItem::open() {
    auto& windows = shell::MobileWindowManager::instance();
    if (windows.getWindow(gameVO->id()))
        windows.showWindow(gameVO->id());
    else
        GameManagerVozudi::getInstance().checkWaitListForGames();
}

void SlotTournamentGameListItem::tell(const std::string& text, double timeout, const std::string& title) const {
    shell::DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = title, .timeout = timeout});
}

// ---------------------------------------------------------------- the slot's package

void SlotTournamentGameListItem::listenToDownloader() {
    downloader->on(ContentDownloader::CONTENT_DOWNLOAD_COMPLETE, this, [this] { setTouchable(true); });
    downloader->on(ContentDownloader::ERROR_MISSING_FILES, this, [this] {
        setTouchable(true);
        tell(
            "One or more required files are missing. Select LOAD again to retry, and check your internet connection "
            "if the problem persists.",
            30, "ATTENTION");
    });
    downloader->on(ContentDownloader::ERROR_INSUFFICIENT_SPACE, this, [this] {
        setTouchable(true);
        tell("There is not enough space available on the device to save this game. Free up some space and try again.",
             30, "ATTENTION");
    });
}

}  // namespace lobby
