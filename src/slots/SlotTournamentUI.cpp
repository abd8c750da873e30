/*
 * Keeps the clock, the player's own plaque and the list of leading players in step with the
 * server's messages. `build` creates the boxes, the intro and a pool of plaques. The countdown
 * runs locally from the first `setTourneyTimer` on, and later messages correct it. A plaque moves
 * from `available` to `active` for a leading player and returns only after it has slid out, so
 * until then it still belongs to that player.
 */
#include "slots/SlotTournamentUI.h"

#include "core/Logger.h"
#include "core/NumberToString.h"
#include "widgets/FontFactory.h"

namespace slots {

namespace {

// There are more plaques than visible places, because newcomers take theirs before the leavers
// have given up their own.
constexpr size_t PLAQUE_COUNT = 30, VISIBLE_COUNT = 10;
constexpr double HIDE_RANK_SECONDS = 0.3, SWAP_SECONDS = 0.4, COUNT_SCORE_SECONDS = 0.8;
constexpr double COLUMN_WIDTH = STAGE_WIDTH - TOURNAMENT_MACHINE.width;

/// Keeps the current value if the message contains no new one.
void showPlayer(PlayerPlaque& plaque, const std::string& name, double rank) {
    if (!name.empty()) plaque.setPlayerName(name);
    if (!std::isnan(rank)) plaque.setPlayerRank(toInteger(rank));
}

}  // namespace

// ---------------------------------------------------------------- layout

void SlotTournamentUI::build() {
    const auto picture = [this](const char* name) {
        return config.assets->texture(std::string("TovraVozudi_SlotTournament_") + name);
    };
    // This layer is added before the bar and the column, so an end screen that is added to it
    // later still lies behind them.
    screens = add<Sprite>();
    const auto bar = add<Image>(picture("bg_top"));
    bar->setSize(STAGE_WIDTH, 108);
    const auto side = add<Image>(picture("bg_side"));
    side->moveTo(TOURNAMENT_MACHINE.width, TOURNAMENT_MACHINE.y);
    side->setSize(COLUMN_WIDTH, TOURNAMENT_MACHINE.height);
    const auto logo = add<Image>(picture("tovra_logo"));
    logo->centerPivot();
    logo->moveTo(165, 54);

    addBox("prize_pool", 450, config.tournament->prizePool.clientString());
    txtTime = addBox("time", 1030, "0:00");
    // The full time is shown, but the clock stands still until the first `setTourneyTimer` sets
    // `secondStart`.
    timeLeftInSec = config.tournament->seconds;
    showTime();
    addPlaques();
    intro = screens->add<ScreenIntro>(config);
}

std::shared_ptr<TextField> SlotTournamentUI::addBox(const std::string& name, double x, const std::string& text) {
    const auto addPart = [&](const char* part, double y) {
        const auto picture = add<Image>(config.assets->texture("TovraVozudi_SlotTournament_" + name + part));
        picture->centerPivot();
        picture->moveTo(x, y);
        return picture;
    };
    const double width = addPart("_bg", 68)->width();
    addPart("_heading", 26);
    const auto value = add<TextFieldFilters>(width - 16, 48, text, FontFactory::getFont("ArialBold32"));
    value->setAutoScale(true);
    value->moveTo(x, 68);
    return value;
}

void SlotTournamentUI::addPlaques() {
    ownPlaque = add<PlayerPlaque>(config, PlayerPlaque::Place::TOP);
    ownPlaque->moveTo(660, 32);
    // `plaqueY` depends on this value, so it must be set before the column is built. With a
    // spacing of 50, the places are at 15, 65, 115 and so on.
    plaqueSpacing = std::trunc(ownPlaque->height() + 2);
    ownPlaque->hideRank(0);
    ownPlaque->setPlayerName(config.nickname);
    ownPlaque->setPlayerScoreAmount(config.tournament->startCredit.value());

    const auto column = add<Sprite>();
    column->moveTo(TOURNAMENT_MACHINE.width, TOURNAMENT_MACHINE.y);
    // The clip ends one pixel before the y to which `removePlaque` slides a plaque.
    column->setClipRect(Rectangle{0, 0, COLUMN_WIDTH, plaqueY(VISIBLE_COUNT) - 1});
    for (size_t i = 0; i < PLAQUE_COUNT; ++i) {
        const auto plaque = column->add<PlayerPlaque>(config);
        // The pool is used from the front, so the plaques for the first list already stand at
        // their places and `movePlaque` has nothing to animate.
        plaque->targetY = plaqueY(i);
        plaque->moveTo(2, *plaque->targetY);
        plaque->setVisible(false);
        available.push_back(plaque);
    }
}

// ---------------------------------------------------------------- start, end and clock

void SlotTournamentUI::startTournament() {
    if (!intro) return;
    intro->start();
    // The intro's animation takes 0.66 + 0.33 + 0.34 + 0.33 = 1.66 seconds, so it is over by then.
    // If this method is called twice, the later callback finds `intro` null.
    delayedCall(2.5, this, [this] {
        if (intro) screens->removeChild(intro.get(), true);
        intro = nullptr;
    });
}

void SlotTournamentUI::endTournament(int rank, const std::string& prize) {
    Logger::log("SlotTournamentUI.endTournament()  rank " + std::to_string(rank) + ", prize " + prize);
    // A running tick goes on after the end, but `showTime` holds the clock at 0:00.
    timeLeftInSec = 0;
    showTime();
    screens->add<ScreenEnd>(config, config.nickname, rank, prize);
}

/// Corrects the countdown to the server's time.
void SlotTournamentUI::setTourneyTimer(double seconds) {
    // The server's time already excludes the seconds that have passed since the last tick, for example while the app
    // was suspended.
    if (secondStart) onTick();
    // After a message with 60 and with the clock at 57, a 58 is ignored, a 56 is accepted, and a
    // 90 restarts the clock from 90. `lastReceived` changes even if the message is ignored.
    const int received = toInteger(seconds);
    // If the clock already shows less, the message was delayed, for example by the suspension. Only a higher time than
    // in the previous message starts a new countdown.
    if (received < std::exchange(lastReceived, received) && received >= timeLeftInSec) return;
    const int shown = std::exchange(timeLeftInSec, received);
    showTime();
    const Duration now = Loop::instance().sinceStart();
    if (!secondStart) {
        secondStart = now;
        repeatedCall(0.1, this, &SlotTournamentUI::onTick);
    } else if (timeLeftInSec < shown && now - *secondStart > std::chrono::milliseconds(500)) {
        // The next second begins soon, and the server has already subtracted it.
        *secondStart += std::chrono::seconds(1);
    }
}

// Takes off whole seconds only: after 2.3 seconds, the clock loses 2, and the remaining 0.3 counts
// towards the next one. After a correction, `secondStart` may lie in the future. The count is then
// negative, and the clock waits. `secondStart` must be set before a call.
void SlotTournamentUI::onTick() {
    const auto passed = std::chrono::floor<std::chrono::seconds>(Loop::instance().sinceStart() - *secondStart);
    if (passed.count() < 1) return;
    *secondStart += passed;
    timeLeftInSec -= int(passed.count());
    showTime();
}

// Also keeps the time from falling below zero. 125 seconds become "2:05".
void SlotTournamentUI::showTime() {
    timeLeftInSec = std::max(timeLeftInSec, 0);
    const int seconds = timeLeftInSec % 60;
    txtTime->setText(std::to_string(timeLeftInSec / 60) + (seconds < 10 ? ":0" : ":") + std::to_string(seconds));
}

// ---------------------------------------------------------------- leading players

void SlotTournamentUI::receiveTourneyInfo(const JSONTournStatusInfo& info) {
    if (info.PlayersList.size() > 0) {
        const auto player = info.PlayersList[0];
        // The old rank is read before `showPlayer` overwrites it, so that the rank is hidden only
        // if it has changed. It is shown after each such message, because `addPlaques` has hidden
        // it at the start.
        const int before = ownPlaque->playerRank();
        showPlayer(*ownPlaque, player.Name(), player.Rank());
        if (ownPlaque->playerRank() != before) ownPlaque->hideRank(HIDE_RANK_SECONDS);
        delayedCall(HIDE_RANK_SECONDS, ownPlaque.get(),
                    [plaque = ownPlaque.get()] { plaque->showRank(HIDE_RANK_SECONDS); });
    }
    // An empty list leaves the plaques as they are instead of removing them all.
    if (info.TopPlayers.size() == 0) return;

    std::set<std::string> listed;
    for (size_t i = 0; i < info.TopPlayers.size(); ++i) {
        listed.insert(info.TopPlayers[i].TopCustID());
        showTopPlayer(info.TopPlayers[i], i);
    }
    // The callback in `removePlaque` erases from `active`, so the loop runs over a copy.
    for (const auto& plaque : std::vector(active))
        if (!listed.contains(plaque->playerId)) removePlaque(plaque);
}

void SlotTournamentUI::showTopPlayer(const TopPlayer& player, size_t number) {
    const std::string id = player.TopCustID();
    // This also finds a plaque that is sliding out, because its `playerId` stays set until the
    // slide ends. A returning player gets the same plaque back, not a second one.
    auto found = std::ranges::find(active, id, [](const auto& plaque) { return plaque->playerId; });
    if (found == active.end()) {
        // Without a free plaque, the player is left out of the list until a later message.
        if (available.empty()) return;
        found = active.insert(active.end(), available.front());
        available.pop_front();
    }
    const std::shared_ptr<PlayerPlaque> plaque = *found;
    plaque->playerId = id;
    showPlayer(*plaque, player.TopName(), player.TopRank());
    if (const auto prize = player.TopPrizeChips()) plaque->setPlayerPayout(prize->clientString());
    if (const auto score = player.TopScore()) plaque->countPlayerScoreTo(score->value(), COUNT_SCORE_SECONDS);
    plaque->setVisible(true);
    movePlaque(plaque, plaqueY(number));
}

// An unchanged place returns at once, so a repeated list doesn't restart the animation. An empty
// `targetY` is unequal to every number, so a plaque that was removed does move. The rank comes
// back after 0.2 + 0.4 = 0.6 seconds, when the plaque has arrived.
void SlotTournamentUI::movePlaque(const std::shared_ptr<PlayerPlaque>& plaque, double y) {
    if (plaque->targetY == y) return;
    plaque->targetY = y;
    plaque->hideRank(HIDE_RANK_SECONDS);
    tween(*plaque, SWAP_SECONDS).delay(SWAP_SECONDS / 2).y(y).then(plaque.get(), [plaque = plaque.get()] {
        plaque->showRank(HIDE_RANK_SECONDS);
    });
}

/// Slides the plaque out of view. If its player returns to the list meanwhile, `movePlaque` brings it back.
void SlotTournamentUI::removePlaque(const std::shared_ptr<PlayerPlaque>& plaque) {
    // Without a target, the plaque is already on its way out.
    if (!plaque->targetY) return;
    plaque->targetY.reset();
    // It may still be waiting to move to another place in the list.
    cancelAll(plaque.get());
    plaque->hideRank(HIDE_RANK_SECONDS);
    tween(*plaque, SWAP_SECONDS).y(plaqueY(VISIBLE_COUNT)).then(this, [this, plaque] {
        // A target that was set during the slide means that the player is back. `std::erase`
        // returns 0 if the callback of an earlier slide has already freed the plaque, so it can't
        // enter the pool twice.
        if (plaque->targetY) return;
        if (std::erase(active, plaque)) available.push_back(plaque);
        plaque->playerId.clear();
    });
}

}  // namespace slots
