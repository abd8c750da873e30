/*
 * Builds the seats and shows their states by switching two pictures above each spot: the prompt
 * while bets are awaited, the fill while a hand is played. Taps are passed on together with the
 * seat's number.
 */
#include "blackjack/SeatManager.h"

namespace blackjack {

Seat::Seat(const TextureManager& textures)
    : spot(add<Image>(textures.seat)), fill(add<Image>(textures.seatFill)), prompt(add<Image>(textures.seatPrompt)) {
    for (const auto& picture : {fill, prompt}) picture->moveTo(-1, -1);
    setScale(1);
    // Truncated to keep the pivot on whole points: a width of 171 gives 85.
    setPivot(std::trunc(spot->width() / 2), std::trunc(spot->height() / 2));
    setState(SEAT_STATE_IDLE);
}

void Seat::setState(State state) {
    prompt->setVisible(state == SEAT_STATE_BETTING);
    fill->setVisible(state == SEAT_STATE_HIGHLIGHT);
}

SeatManager::SeatManager(const SPBlackJackConfig& config) {
    for (int number = 0; number < MAX_SEATS; ++number) {
        const auto seat = seats[size_t(number)] = add<Seat>(config.gpuAssets);
        const Point place = SPBlackJackLayout::SEATS[number];
        seat->moveTo(place.x, place.y);
        seat->on(BaseAsset::CLICKED, this, [=, this] { dispatch(TABLE_SEAT_CLICKED, number); });
    }
}

void SeatManager::endBetting() {
    for (const auto& seat : seats) seat->hidePrompt();
}

void SeatManager::changeSelectedSeat(int seatID) {
    // The reset comes first, so a number without a seat simply leaves nothing highlighted.
    deactivatePlayerSeats();
    if (seatID >= 0 && seatID < MAX_SEATS) seats[size_t(seatID)]->setState(Seat::SEAT_STATE_HIGHLIGHT);
}

void SeatManager::setStates(Seat::State state) {
    for (const auto& seat : seats) seat->setState(state);
}

}  // namespace blackjack
