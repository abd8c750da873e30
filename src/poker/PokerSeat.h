#pragma once

#include "platform/display/MovieClip.h"
#include "poker/PokerHand.h"
#include "poker/PokerPlayerTimer.h"
#include "widgets/TextureButton.h"

namespace poker {

/// A seat at the table, with the player's name, balance and last action. A tap takes a free seat, opens the popup of
/// another player's seat, or shows the player's own cards after they were folded.
///
/// The origin is the centre of the seat. The cards are behind its plate, and everything else is in front of it.
class PokerSeat : public BaseAsset {
public:
    enum State { SEAT_OPEN, SEAT_CLOSED, SEAT_OCCUPIED, SEAT_RESERVED };

    /// `id` is the server's number of the seat. Its screen slot, `visualID`, is the same at first.
    PokerSeat(PokerConfig& config, int id);

    const int id;
    int visualID;
    /// Whether the player's achievements are hidden from the others.
    bool hideAchievements = true;

    State state() const { return shownState; }
    /// `status` is one of `PokerConstants::SeatStatus`. If the player already has a seat, open ones are shown as
    /// closed.
    void setPlayerStatus(int status);
    const std::string& playerName() const { return name; }
    void setPlayerName(std::string value);
    const ChipType& playerBalance() const { return balance; }
    void setPlayerBalance(const ChipType& value);
    /// Counted from 1.
    int playerAvatar() const { return avatarID; }
    void setPlayerAvatar(int number);
    /// Shows the action on the seat for a few seconds, and plays its sound.
    void setPlayerAction(int code);
    bool isActivePlayer() const { return border->currentFrame() == 1; }
    void setIsActivePlayer(bool value);
    void setIsSittingOut(bool value);

    // Times are in milliseconds.
    void setPlayerTimeout(double time);
    /// If `timeLeft` is −1, the bar continues unchanged.
    void startPlayerTimer(int stage, double timeLeft);
    void stopPlayerTimer();
    /// Shows the seconds of the time bank instead of the name. A negative value shows the name again.
    void updateTimeBank(int seconds);
    /// Marks the seat with the colour of the note, or with white if it has none. Without colour and text, there is no
    /// mark.
    void setNote(Color color = 0, const std::string& text = "");

    /// Reports one of the player's own cards as soon as it is dealt, because the hand may be over before the card
    /// arrives.
    void reportOwnCard(int index, int value);
    void addCard(int index, int value);
    void foldHand();

    /// The icon that opens the gift shop. It shows the player's gift, or a cart if there is none.
    void addVirtualGoodsIcons();
    const std::string& playerVG() const { return gift; }
    void setPlayerVG(const std::string& giftID);
    void showLuckyCharm();

    void cleanSeat();
    void clearSeatAfterHand();

    /// Moves the seat off the stage, and closes it there unless a player takes it during the animation.
    void slideOut(double end, double seconds);
    /// Moves the seat from the side to its current position.
    void slideIn(double distance, double seconds);

    std::shared_ptr<PokerHand> hand;

private:
    std::shared_ptr<Image> addMark(const char* texture, const Point& place);
    std::shared_ptr<TextField> addText(Sprite& parent, const Rectangle& box, const SSFonts& font);
    void addActionLabel();
    void addTouchZone();
    void setState(State value);
    bool isOwn() const { return id == config.playerSeatID; }
    void onTouched();
    void peekAtFoldedCards();
    void onCartClick();
    void stopFades();
    void hideActionLabel();

    PokerConfig& config;
    const PokerLayout& layout;
    State shownState = SEAT_CLOSED;
    std::string name, gift;
    ChipType balance;
    int avatarID = 0;
    double secondsToAct = 0;
    bool isSittingOut = false, isSlidingOut = false;

    std::shared_ptr<PokerHand> foldedHand;
    std::shared_ptr<Image> plate, noteMark, reservedMark, openMark, sittingOutMark, allInMark;
    std::shared_ptr<MovieClip> avatar, border;
    std::shared_ptr<TextField> txtName, txtBalance, txtAction;
    std::shared_ptr<Sprite> actionLabel;
    std::shared_ptr<PokerPlayerTimer> timer;
    std::shared_ptr<TextureButton> mcCart;
};

}  // namespace poker
