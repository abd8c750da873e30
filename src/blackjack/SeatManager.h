#pragma once

#include "blackjack/SPBlackJackLayout.h"
#include "platform/display/Image.h"
#include "widgets/Button.h"

namespace blackjack {

/// A spot on the felt for the player's chips and cards. It glows in one way while it waits for a bet, and in another
/// while its hand is played.
class Seat : public widgets::Button {
public:
    enum State { SEAT_STATE_IDLE, SEAT_STATE_BETTING, SEAT_STATE_HIGHLIGHT };

    explicit Seat(const TextureManager& textures);

    void setState(State state);
    void endInvitation() { prompt->setVisible(false); }

private:
    const std::shared_ptr<Image> spot, fill, prompt;
};

class SeatManager : public Sprite {
public:
    /// With the seat's number.
    static constexpr EventType<int> TABLE_SEAT_CLICKED{"TABLE_SEAT_CLICKED"};

    explicit SeatManager(const SPBlackJackConfig& config);

    /// Every seat invites a bet.
    void prepareForNewHand() { setStates(Seat::SEAT_STATE_BETTING); }
    /// None does any more.
    void endBetting();
    void deactivatePlayerSeats() { setStates(Seat::SEAT_STATE_IDLE); }
    /// That one is played, and no other.
    void changeSelectedSeat(int seatID);

private:
    void setStates(Seat::State state);

    std::array<std::shared_ptr<Seat>, MAX_SEATS> seats;
};

}  // namespace blackjack
