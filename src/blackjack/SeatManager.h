#pragma once

#include "blackjack/SPBlackJackLayout.h"
#include "platform/display/Image.h"
#include "widgets/Button.h"

namespace blackjack {

/// A seat on the table, which the player taps to bet. It shows a prompt while it waits for a bet, and is highlighted
/// while its hand is played.
class Seat : public Button {
public:
    enum State { SEAT_STATE_IDLE, SEAT_STATE_BETTING, SEAT_STATE_HIGHLIGHT };

    explicit Seat(const TextureManager& textures);

    void setState(State state);
    void hidePrompt() { prompt->setVisible(false); }

private:
    const std::shared_ptr<Image> spot, fill, prompt;
};

class SeatManager : public Sprite {
public:
    /// The data is the seat's number.
    static constexpr EventType<int> TABLE_SEAT_CLICKED{"TABLE_SEAT_CLICKED"};

    explicit SeatManager(const SPBlackJackConfig& config);

    /// Shows the prompt on all seats.
    void prepareForNewHand() { setStates(Seat::SEAT_STATE_BETTING); }
    /// Hides the prompts.
    void endBetting();
    void deactivatePlayerSeats() { setStates(Seat::SEAT_STATE_IDLE); }
    /// Highlights only this seat.
    void changeSelectedSeat(int seatID);

private:
    void setStates(Seat::State state);

    std::array<std::shared_ptr<Seat>, MAX_SEATS> seats;
};

}  // namespace blackjack
