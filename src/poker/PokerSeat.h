#pragma once

#include "platform/display/MovieClip.h"
#include "poker/PokerHand.h"
#include "poker/PokerPlayerTimer.h"
#include "widgets/TextureButton.h"

namespace poker {

/// One player's plate at the table: who sits there, with how much, and what they do. A tap takes a free seat, opens the
/// popup of somebody else's, or looks at the own cards that were folded.
///
/// Its place is its middle. The cards lie below the plate, and everything else on it.
class PokerSeat : public BaseAsset {
public:
    enum State { SEAT_OPEN, SEAT_CLOSED, SEAT_OCCUPIED, SEAT_RESERVED };

    /// The server's number, and the place on the screen.
    PokerSeat(PokerConfig& config, int id);

    const int id;
    int visualID;
    /// Whether the others may see what the player has achieved.
    bool hideAchievements = true;

    State state() const { return shownState; }
    /// One of `PokerConstants::SeatStatus`. Whoever has a seat is offered no other.
    void setPlayerStatus(int status);
    const std::string& playerName() const { return name; }
    void setPlayerName(std::string value);
    const ChipType& playerBalance() const { return balance; }
    void setPlayerBalance(const ChipType& value);
    /// Counted from 1.
    int playerAvatar() const { return avatarID; }
    void setPlayerAvatar(int number);
    /// For a few seconds the seat says what the player did, and it is heard.
    void setPlayerAction(int code);
    void setIsActivePlayer(bool value);
    void setIsSittingOut(bool value);

    // Times are milliseconds.
    void setPlayerTimeout(double time);
    /// Without time left, −1, the bar goes on as it was.
    void startPlayerTimer(int stage, double timeLeft);
    void stopPlayerTimer();
    /// In whole seconds, in place of the name; below 0 the name is back.
    void updateTimeBank(int seconds);
    /// A note without a colour is white; without either there is none.
    void setNote(Color color = 0, const std::string& text = "");

    /// The player's own cards count from the moment in which they are dealt: the hand may be over before they land.
    void noteCard(int index, int value);
    void addCard(int index, int value);
    void foldHand();

    /// The cart that offers gifts, or shows the one that the player has.
    void addVirtualGoodsIcons();
    const std::string& playerVG() const { return gift; }
    void setPlayerVG(const std::string& giftID);
    void showLuckyCharm();

    void cleanSeat();
    void clearSeatAfterHand();

    /// Slides to a place off the stage, and is closed there unless somebody sits down on the way.
    void slideOut(double end, double seconds);
    /// Comes from the side to where it stands now.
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
    bool isSlidingOut = false;

    std::shared_ptr<PokerHand> foldedHand;
    std::shared_ptr<Image> plate, noteMark, reservedMark, openMark, sittingOutMark, allInMark;
    std::shared_ptr<MovieClip> avatar, border;
    std::shared_ptr<TextField> txtName, txtBalance, txtAction;
    std::shared_ptr<Sprite> actionLabel;
    std::shared_ptr<PokerPlayerTimer> timer;
    std::shared_ptr<TextureButton> mcCart;
};

}  // namespace poker
