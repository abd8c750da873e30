/*
 * Owns the seats of the table and applies changes to one of them or to all. A seat has two
 * numbers: `id`, which is also its index in `playerSeats`, and `visualID`, its slot on the screen
 * and its index in `SEATS`, which changes when the table is rotated. When a fast-fold table
 * changes, `clearForRushMoveTable` slides the other seats out and lets `rushSeat` stand in for the
 * player's own seat, and `moveRushTableOnscreen` ends this for the next table.
 */
#include "poker/SeatManager.h"

#include <random>

#include "platform/event/FindIn.h"
#include "poker/TableView.h"

namespace poker {

namespace {

constexpr double SLIDE_SECONDS = 0.75, SLIDE_DISTANCE = 1024;

// The result is a plain pointer to a seat that `seats` continues to own, so callers must not keep
// it longer than the seat exists.
template <class Matches>
PokerSeat* findSeat(const std::vector<std::shared_ptr<PokerSeat>>& seats, Matches matches) {
    const auto seat = std::ranges::find_if(seats, [&](const auto& one) { return matches(*one); });
    return seat == seats.end() ? nullptr : seat->get();
}

}  // namespace

SeatManager::SeatManager(PokerConfig& config)
    : SEATS(positionsOnStage(config, TablePart::PLAYER_SEATS)), config(config) {
    for (int id = 0; id < int(SEATS.size()); ++id) {
        playerSeats.push_back(add<PokerSeat>(config, id));
        playerSeats.back()->on(PokerEvent::SHOW_SEAT_POPUP, this, &SeatManager::showPopup);
        // At first, each seat stands at the slot with its own number. `TableManager::sitMeHere`
        // moves it later.
        putAt(*playerSeats.back(), SEATS[size_t(id)]);
    }
    popup = add<PokerSeatPopup>(*config.layout);
    // Not part of `playerSeats`, so the lookups and the loops over the seats don't reach it. Its
    // id of −1 can't clash with a real seat, because those count from 0.
    rushSeat = add<PokerSeat>(config, -1);
    rushSeat->setVisible(false);
}

int SeatManager::rushHomeSlot() const {
    constexpr std::pair<int, int> HOME_SLOTS[] = {{9, 4}, {6, 3}, {2, 1}};
    // A table with 9 seats gives slot 4, and one with 6 gives slot 3. A table with 5 seats has no
    // entry and gives −1.
    const auto* const home = findIn(HOME_SLOTS, config.numSeats);
    return home ? home->second : -1;
}

PokerSeat* SeatManager::getSeatByID(int id) const {
    return findSeat(playerSeats, [&](const PokerSeat& seat) { return seat.id == id; });
}

PokerSeat* SeatManager::getSeatByVisualID(int slot) const {
    return findSeat(playerSeats, [&](const PokerSeat& seat) { return seat.visualID == slot; });
}

PokerSeat* SeatManager::getSeatByName(const std::string& name) const {
    return findSeat(playerSeats, [&](const PokerSeat& seat) { return seat.playerName() == name; });
}

std::vector<std::string> SeatManager::getAllSeatNames() const {
    std::vector<std::string> names;
    for (const auto& seat : playerSeats)
        if (!seat->playerName().empty()) names.push_back(seat->playerName());
    return names;
}

std::map<std::string, bool> SeatManager::getAllSeatNamesAsDictionary() const {
    std::map<std::string, bool> names;
    // Goes by the state, while `getAllSeatNames` goes by the name. A seat that has a name but
    // isn't occupied is therefore missing here.
    for (const auto& seat : playerSeats)
        if (seat->state() == PokerSeat::SEAT_OCCUPIED) names[seat->playerName()] = true;
    return names;
}

// ---------------------------------------------------------------- free seats

void SeatManager::setFreeSeats(int status) {
    // Seats in other states, such as occupied ones, are left alone, so that offering or closing
    // the free seats can't remove a player.
    for (const auto& seat : playerSeats)
        if (seat->state() == PokerSeat::SEAT_OPEN || seat->state() == PokerSeat::SEAT_CLOSED)
            seat->setPlayerStatus(status);
}

void SeatManager::enableOpenSeats() {
    if (!config.isPlayerSeated) setFreeSeats(PokerConstants::SEAT_STATUS_OPEN);
}

void SeatManager::disableOpenSeats() { setFreeSeats(PokerConstants::SEAT_STATUS_CLOSED); }

int SeatManager::pickOpenSeat() const {
    // Seeded once and then shared by all calls, so that each call continues the same sequence.
    static std::minstd_rand random{std::random_device{}()};
    std::vector<int> open;
    for (const auto& seat : playerSeats)
        if (seat->state() == PokerSeat::SEAT_OPEN) open.push_back(seat->id);
    // The check for an empty list must come first, because `open.size() - 1` would wrap around to
    // a huge number. With three open seats, the index is from 0 to 2.
    return open.empty() ? -1 : open[std::uniform_int_distribution<size_t>(0, open.size() - 1)(random)];
}

bool SeatManager::isTableFull() const {
    // One seat that is open or closed is enough for the answer false: only occupied seats count as
    // taken.
    return !config.isPlayerSeated && !config.isRushPoker &&
           std::ranges::all_of(playerSeats, [](const auto& seat) { return seat->state() == PokerSeat::SEAT_OCCUPIED; });
}

// ---------------------------------------------------------------- all seats

void SeatManager::showAllSeats() {
    // At fast-fold tables, `moveRushTableOnscreen` decides when the seats appear.
    if (config.isRushPoker) return;
    for (const auto& seat : playerSeats) seat->setVisible(true);
}

void SeatManager::hideAllSeats() {
    for (const auto& seat : playerSeats) seat->setVisible(false);
}

void SeatManager::hideAllPlayerTimers() {
    for (const auto& seat : playerSeats) seat->stopPlayerTimer();
}

void SeatManager::clearAllSeats() {
    for (const auto& seat : playerSeats) seat->clearSeatAfterHand();
}

void SeatManager::dimAllCards() {
    for (const auto& seat : playerSeats) seat->hand->dimCards();
}

void SeatManager::updateTimeBank(const SeatTime& bank) {
    // The time is cut to whole seconds or whatever unit it has, without rounding. `hideTimeBanks`
    // passes −1 through the same method.
    if (PokerSeat* const seat = getSeatByID(bank.seatID)) seat->updateTimeBank(int(bank.time));
}

void SeatManager::hideTimeBanks() {
    for (const auto& seat : playerSeats) seat->updateTimeBank(-1);
}

void SeatManager::showPopup(int id) {
    const PokerSeat* const seat = getSeatByID(id);
    // The popup gets the slot and not the id, because the table may have been rotated since the
    // seats were created.
    popup->show(seat->visualID);
    popup->moveTo(seat->x(), seat->y());
}

// ---------------------------------------------------------------- notes and gifts

void SeatManager::updatePlayerNotes(const std::vector<PlayerNote>& notes) {
    for (const PlayerNote& note : notes) updateSinglePlayerNote(note);
}

void SeatManager::updateSinglePlayerNote(const PlayerNote& note) {
    // A note about somebody who isn't at this table is ignored.
    if (PokerSeat* const seat = getSeatByName(note.targetPlayerName))
        seat->setNote(Color(note.colorValue), note.textValue);
}

void SeatManager::deletePlayerNotes(const std::string& name) {
    if (PokerSeat* const seat = getSeatByName(name)) seat->setNote();
}

void SeatManager::addVirtualItems() {
    for (const auto& seat : playerSeats) seat->addVirtualGoodsIcons();
}

void SeatManager::updateVirtualGoods(const PlayerGoods& goods) {
    PokerSeat* const seat = getSeatByID(goods.seatID);
    if (!seat) return;
    seat->setPlayerVG(goods.vg);
    seat->hideAchievements = goods.hide_achievements;
}

// ---------------------------------------------------------------- moving to another table

void SeatManager::clearForMoveTable() {
    popup->hide();
    for (const auto& seat : playerSeats) {
        seat->setIsSittingOut(false);
        seat->setPlayerStatus(PokerConstants::SEAT_STATUS_CLOSED);
    }
}

void SeatManager::clearForRushMoveTable() {
    popup->hide();
    PokerSeat* const own = ownSeat();
    // Start from the slot's position, because the seat may still be sliding in.
    for (const auto& seat : playerSeats)
        if (seat.get() != own) seat->slideOut(SEATS[size_t(seat->visualID)].xPos - SLIDE_DISTANCE, SLIDE_SECONDS);
    // After a failed attempt to return to the pool, `rushSeat` is already visible.
    if (!own || own->state() != PokerSeat::SEAT_OCCUPIED) return;
    // The copy is complete before the player's own seat is hidden and closed below, so it doesn't
    // depend on what closing does to that seat's data.
    rushSeat->setPlayerStatus(PokerConstants::SEAT_STATUS_SEATED);
    rushSeat->setPlayerName(own->playerName());
    rushSeat->setPlayerBalance(own->playerBalance());
    rushSeat->setPlayerAvatar(own->playerAvatar());
    rushSeat->moveTo(own->x(), own->y());
    rushSeat->setVisible(true);
    own->setVisible(false);
    own->setPlayerStatus(PokerConstants::SEAT_STATUS_CLOSED);
}

void SeatManager::moveRushTableOnscreen() {
    PokerSeat* const own = ownSeat();
    if (!own) return;
    // Only a visible `rushSeat` has a current avatar. While it is hidden, it may still have the
    // one from an earlier change of tables.
    if (rushSeat->isVisible()) own->setPlayerAvatar(rushSeat->playerAvatar());
    rushSeat->setVisible(false);
    own->setVisible(true);
    for (const auto& seat : playerSeats) {
        if (seat.get() == own) continue;
        // `TableManager::handlePlayerSitInOut` ignores the other players at these tables, so it
        // would not remove a mark that is left over from the previous table.
        seat->setIsSittingOut(false);
        seat->slideIn(SLIDE_DISTANCE, SLIDE_SECONDS);
    }
}

}  // namespace poker
