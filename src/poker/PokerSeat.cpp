/*
 * Draws a seat and follows what happens to its player. Status messages go through
 * `setPlayerStatus` to `setState`, which shows or hides the parts and empties the seat when nobody
 * occupies it. Actions swap the balance for a label for a while, cards go to the visible hand and
 * to a hidden copy for looking at after a fold, and taps leave as bubbling events. Fades, slides
 * and the timer run on after the call that started them, so a reset has to stop them as well.
 */
#include "poker/PokerSeat.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/FindIn.h"
#include "poker/PokerEvent.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/TableView.h"
#include "poker/VirtualGoodsConfig.h"
#include "poker/VirtualGoodsManagerGpu.h"
#include "shell/DialogManager.h"
#include "widgets/QuadButton.h"

namespace poker {

namespace {

constexpr double FADE_SECONDS = 0.2, LABEL_SECONDS = 3;
/// The gift icon covers the left end of the texts, so long texts are scaled down to end before it.
constexpr double CART_WIDTH = 21;

/// The sounds by the text on the seat's label.
constexpr std::pair<std::string_view, const char*> ACTION_SOUNDS[] = {
    {"CHECK", "actionCheck"},
    {"CALL", "actionBetCall"},
    {"BET", "actionBetCall"},
    {"BRING IN", "actionBetCall"},
    {"ALL-IN", "actionBetCall"},
    {"RAISE", "actionCallRaise"},
    {"BIG BLIND", "actionPostBigBlind"},
    {"SMALL BLIND", "actionPostSmallBlind"},
    {"ANTE", "postAnte"},
};

}  // namespace

PokerSeat::PokerSeat(PokerConfig& config, int id)
    : id(id), visualID(id), config(config), layout(*config.layout), balance(0, config.currency) {
    const PokerFontManagerGpu& fonts = *config.fontsGpu;
    hand = add<PokerHand>(config);
    plate = addMark("Poker_Seat_BG", {});
    avatar = add<MovieClip>(GlobalAssets::getTextureVector("Poker_Seat_Avatar_"));
    avatar->centerPivot();
    avatar->moveTo(layout.seatAvatar.x, layout.seatAvatar.y);
    noteMark = addMark("Poker_PlayerNote_Icon", layout.seatNotes);
    txtName = addText(*this, layout.seatUsername, fonts.fontSeatUserName);
    txtBalance = addText(*this, layout.seatBalance, fonts.fontSeatBalance);
    addActionLabel();
    reservedMark = addMark("Poker_Seat_Reserved", layout.seatReserved);
    openMark = addMark("Poker_Seat_Open", layout.seatSeatOpen);
    sittingOutMark = addMark("Poker_Seat_SittingOut", layout.seatSittingOut);
    allInMark = addMark("Poker_Seat_Allin", layout.seatAllIn);
    // Added after the plate, so these cards appear in front of it, unlike those of `hand`.
    foldedHand = add<PokerHand>(config);
    foldedHand->hideHand();
    border = add<MovieClip>(GlobalAssets::getTextureVector("Poker_Seat_Border_"));
    border->centerPivot();
    timer = add<PokerPlayerTimer>();
    timer->centerPivot();
    timer->moveTo(layout.seatTimer.x, layout.seatTimer.y);
    addTouchZone();
    // Has to come last: closing the seat resets the hands, texts, marks and timer, which must
    // exist by then. The gift icon is created later, so the code that uses it checks for null.
    setState(SEAT_CLOSED);
}

std::shared_ptr<Image> PokerSeat::addMark(const char* texture, const Point& place) {
    const auto mark = add<Image>(GlobalAssets::getTexture(texture));
    mark->centerPivot();
    mark->moveTo(place.x, place.y);
    return mark;
}

std::shared_ptr<TextField> PokerSeat::addText(Sprite& parent, const Rectangle& box, const SSFonts& font) {
    // Both ends lose CART_WIDTH, which keeps the text centred in its box. A box 142 wide leaves
    // 142 - 2 * 21 = 100 for the text, starting 21 from the left.
    const auto text = parent.add<TextField>(box.width - 2 * CART_WIDTH, box.height, "", font);
    text->moveTo(box.x + CART_WIDTH, box.y);
    text->shrinkToFit();
    return text;
}

void PokerSeat::addActionLabel() {
    actionLabel = add<Sprite>();
    actionLabel->moveTo(layout.seatActions.x, layout.seatActions.y);
    const auto background = actionLabel->add<Image>(GlobalAssets::getTexture("Poker_Seat_Allin"));
    background->setColor(BLACK);
    const Point& inset = layout.seatActionsLabel;
    // The inset is taken off at the top and the bottom: a background 40 high with an inset of 5
    // leaves 30 for the text.
    txtAction = addText(*actionLabel, {inset.x, inset.y, layout.seatActions.width, background->height() - 2 * inset.y},
                        config.fontsGpu->fontSeatAction);
}

void PokerSeat::addTouchZone() {
    const Point size{plate->width(), plate->height() - 20};
    const auto zone = add<QuadButton>(size.x, size.y);
    zone->button->setAlpha(0);
    zone->setScale(1, 1);
    // The zone is placed by its corner, while the origin of the seat is its centre. For a plate of
    // 120 by 60, the zone is 120 by 40 and starts at (-60, -20).
    zone->moveTo(-size.x / 2, -size.y / 2);
    zone->on(CLICKED, this, &PokerSeat::onTouched);
}

// ---------------------------------------------------------------- player

void PokerSeat::setPlayerStatus(int status) {
    using enum PokerConstants::SeatStatus;
    // A status that matches none of these conditions leaves the seat as it is.
    if (status == SEAT_STATUS_CLOSED) setState(SEAT_CLOSED);
    if (status == SEAT_STATUS_OPEN) setState(config.isPlayerSeated ? SEAT_CLOSED : SEAT_OPEN);
    if (status == SEAT_STATUS_RESERVED) setState(SEAT_RESERVED);
    // When an app returns to the table, its player is announced again. The player's marks are still valid.
    if (status == SEAT_STATUS_SEATED && (shownState != SEAT_OCCUPIED || isSlidingOut)) setState(SEAT_OCCUPIED);
}

// An occupied seat keeps the name and balance it already has, because only the other states empty
// it. So these may be set before or after the status.
void PokerSeat::setState(State value) {
    // A slide-out still running must end here. Otherwise its callback would close the seat that a
    // player has just taken.
    if (std::exchange(isSlidingOut, false)) cancelAll(this);
    shownState = value;
    const bool isOccupied = value == SEAT_OCCUPIED;
    if (!isOccupied) cleanSeat();
    txtBalance->setVisible(isOccupied);
    avatar->setVisible(isOccupied);
    if (mcCart) mcCart->setVisible(isOccupied);
    if (isOccupied) hand->showHand();
    openMark->setVisible(value == SEAT_OPEN && !config.isTourney);
    reservedMark->setVisible(value == SEAT_RESERVED);
    // This also takes the border of the active player away, since it sets the border back to frame
    // 0.
    setIsSittingOut(false);
}

void PokerSeat::setPlayerName(std::string value) {
    // Another player may have taken the seat while the connection was lost, or at the next table.
    if (value != name) setNote();
    // Stored apart from the text field, because `updateTimeBank` overwrites the text and later
    // restores the name from here.
    name = std::move(value);
    txtName->setText(name);
}

void PokerSeat::setPlayerBalance(const ChipType& value) {
    balance = value.clone();
    std::string text = balance.clientString();
    // Only the text is replaced by 0. `balance` keeps the value that was received.
    if (text.find("NaN") != std::string::npos) {
        Logger::log("NaN Balance");
        text = "0";
    }
    txtBalance->setText(text);
    txtBalance->setVisible(shownState == SEAT_OCCUPIED);
    // Fade the mark out even if it is hidden: messages can arrive together, and it may be about to appear.
    if (balance.value() > 0) tween(*allInMark, FADE_SECONDS).alpha(0);
}

void PokerSeat::setPlayerAvatar(int number) {
    avatarID = number;
    // Avatars count from 1 and frames from 0: avatar 3 is frame 2. Raising the number to 1 first
    // keeps 0 and negative numbers from turning into a huge unsigned index. They show frame 0, as
    // does a number beyond the last frame.
    const auto frame = size_t(std::max(number, 1) - 1);
    avatar->setCurrentFrame(frame < avatar->frameCount() ? frame : 0);
}

void PokerSeat::setNote(Color color, const std::string& text) {
    noteMark->setVisible(color != 0 || !text.empty());
    noteMark->setColor(color == 0 ? WHITE : color);
}

// ---------------------------------------------------------------- actions

void PokerSeat::setPlayerAction(int code) {
    // The previous action may still have its delayed fade-out waiting, which would hide the new
    // label too early.
    stopFades();
    const std::string_view text = PlayerAction::getPlayerActionDisplayString(code);
    // No sound if the player is all-in because the connection was lost.
    const bool isSilent = code == PlayerAction::PA_AllIn;
    // A text that isn't in the table has no sound here.
    const auto* const sound = findIn(ACTION_SOUNDS, text);
    if (sound && !isSilent) playSound(config, sound->second);
    if (text == "ALL-IN" && !isSilent) {
        // Starts from transparent, so the mark fades in even if it was still visible.
        allInMark->setAlpha(0);
        tween(*allInMark, FADE_SECONDS).alpha(1);
    }
    // The fade back to the balance was cancelled above, so the label and the balance are reset at
    // once.
    if (text.empty()) return hideActionLabel();

    txtAction->setText(std::string(text));
    // The label and the balance take turns. Between 0 and 0.2 seconds the label replaces the
    // balance, and from 3 to 3.2 seconds the balance returns. Both pairs need the same times, or
    // the two would overlap or leave a gap.
    tween(*actionLabel, FADE_SECONDS).alpha(1);
    tween(*actionLabel, FADE_SECONDS).alpha(0).delay(LABEL_SECONDS);
    tween(*txtBalance, FADE_SECONDS).alpha(0);
    tween(*txtBalance, FADE_SECONDS).alpha(1).delay(LABEL_SECONDS);
}

void PokerSeat::hideActionLabel() {
    txtAction->setText("");
    actionLabel->setAlpha(0);
    // Fades change the alpha, and the state of the seat changes the visibility. So this doesn't
    // reveal the balance of an empty seat.
    txtBalance->setAlpha(1);
}

void PokerSeat::stopFades() {
    // The casts give the list one element type, because the three pointers have different ones.
    for (DisplayObject* fading :
         {static_cast<DisplayObject*>(allInMark.get()), static_cast<DisplayObject*>(actionLabel.get()),
          static_cast<DisplayObject*>(txtBalance.get())})
        cancelAll(fading);
}

void PokerSeat::setIsActivePlayer(bool value) {
    // The frame is also the record of whose turn it is: `isActivePlayer` reads it back. Frame 1
    // must therefore stay reserved for the active player.
    border->setCurrentFrame(value ? 1 : 0);
    // The mark gives way while the player is active. `isSittingOut` is kept, so the mark can
    // return afterwards.
    sittingOutMark->setVisible(isSittingOut && !value);
    txtBalance->setColor(value ? layout.colorActiveBalance : layout.colorInactiveBalance);
}

void PokerSeat::setIsSittingOut(bool value) {
    isSittingOut = value;
    sittingOutMark->setVisible(value);
    border->setCurrentFrame(0);
}

void PokerSeat::setPlayerTimeout(double time) {
    // Cut to whole seconds: 15900 becomes 15. The value is kept even if the seat isn't occupied,
    // for a later `startPlayerTimer` without a time of its own.
    secondsToAct = std::trunc(time / 1000);
    if (shownState == SEAT_OCCUPIED) timer->startTimer(0, secondsToAct);
}

void PokerSeat::startPlayerTimer(int stage, double timeLeft) {
    Logger::log("startPlayerTimers " + std::to_string(stage) + ", " + std::to_string(toInteger(timeLeft)));
    // Only a positive time replaces the stored one. After `setPlayerTimeout(15000)`, stage 1 with
    // 8000 runs for 8 seconds and stage 1 with 0 runs for the stored 15, while -1 doesn't restart
    // the bar. Stage 3 stops it.
    if (timeLeft > 0) secondsToAct = timeLeft / 1000;
    if (stage == 3) timer->stopTimer();
    if ((stage == 1 || stage == 2) && timeLeft > -1 && shownState == SEAT_OCCUPIED)
        timer->startTimer(stage, secondsToAct);
}

void PokerSeat::stopPlayerTimer() {
    // Otherwise a later start with a time of 0 would use the old value again.
    secondsToAct = 0;
    timer->stopTimer();
}

void PokerSeat::updateTimeBank(int seconds) {
    txtName->setText(seconds < 0 ? name : "Time Bank: " + std::to_string(seconds));
}

// ---------------------------------------------------------------- cards

void PokerSeat::reportOwnCard(int index, int value) {
    // Only reports the card to the listeners. It is drawn by `addCard`.
    if (!isOwn()) return;
    dispatchBubbling(PokerEvent::UPDATE_HAND_HISTORY_HOLE_CARDS, {index, value});
    dispatchBubbling(PokerEvent::SHOW_FOLD_TO_ANY_BET, true);
}

void PokerSeat::addCard(int index, int value) {
    hand->addCard(index, value, id);
    // The copy holds the same cards, so they are still there for the player after `hand` is
    // folded. It stays out of sight until a tap on the seat.
    foldedHand->addCard(index, value, id);
    foldedHand->hideHand();
}

void PokerSeat::foldHand() {
    if (isOwn()) dispatchBubbling(PokerEvent::SHOW_FOLD_TO_ANY_BET, false);
    // `foldedHand` is left alone here, because it is what `peekAtFoldedCards` shows.
    hand->foldHand();
}

void PokerSeat::onTouched() {
    // Tournaments assign the seats themselves.
    if (!isOwn() && shownState == SEAT_OPEN && !config.isTourney) {
        // Reserved at once, without waiting for the server, so a second tap doesn't request the
        // seat again.
        setState(SEAT_RESERVED);
        dispatchBubbling(PokerEvent::TAKE_SEAT_REQUESTED, id);
    } else if (isOwn()) {
        // While the hand is active, its cards are already on the table and there is nothing to
        // peek at.
        if (hand->state != PokerHand::HAND_ACTIVE) peekAtFoldedCards();
    } else if (config.isPlayerSeated) {
        dispatchBubbling(PokerEvent::SHOW_SEAT_POPUP, id);
    }
    onClick();
}

void PokerSeat::peekAtFoldedCards() {
    // A second tap hides the cards again.
    if (foldedHand->isShown()) return foldedHand->hideHand();
    foldedHand->showHand();
    foldedHand->dimCards();
}

// ---------------------------------------------------------------- gifts

void PokerSeat::addVirtualGoodsIcons() {
    // Does nothing until the configuration and its pictures are there, and nothing once the icon
    // exists, so it can be called repeatedly.
    if (!config.vgConfig || mcCart || config.vgConfig->textureVGItems.empty()) return;
    mcCart = add<TextureButton>(config.vgConfig->textureVGItems.front());
    mcCart->moveTo(layout.vgCart.x, layout.vgCart.y);
    mcCart->on(CLICKED, this, &PokerSeat::onCartClick);
    mcCart->setVisible(shownState == SEAT_OCCUPIED);
    // Applies a gift that was announced before there was an icon to show it.
    setPlayerVG(gift);
}

// An empty id keeps the current gift and just refreshes the icon. A new gift is stored before the
// check for the icon, so that `addVirtualGoodsIcons` can show it later.
void PokerSeat::setPlayerVG(const std::string& giftID) {
    if (!giftID.empty()) {
        gift = giftID;
        if (isOwn()) config.virtualGoodID = gift;
    }
    if (!mcCart) return;
    // `vgConfig` needs no check here, because the icon is created only when it is set.
    const Textures& pictures = config.vgConfig->textureVGItems;
    size_t frame = 0;
    if (!gift.empty() && config.vgManagerGpu) {
        const boost::json::value& goods = config.vgManagerGpu->getVirtualGoods(gift);
        // The gift is unknown, so the icon stays unchanged.
        if (goods.is_null()) return;
        // Frame 0 is the cart, so a known gift gets at least frame 1, even if its description has
        // no frame.
        frame = std::max(integerOf<size_t>(at(goods, "vg", "frame")), size_t(1));
    }
    constexpr double GIFT_SCALE = 0.6;
    // Frames 0 and 1 are shown at full size, and later ones at 0.6.
    const double scale = frame > 1 ? GIFT_SCALE : 1;
    mcCart->setScale(scale, scale);
    if (frame >= pictures.size()) return;
    mcCart->button->setTexture(pictures[frame]);
    // The new picture may have another size, and the pivot depends on it, so the size is adjusted
    // before the pivot is centred.
    mcCart->button->readjustSize();
    mcCart->button->centerPivot();
}

void PokerSeat::showLuckyCharm() {
    if (!isOwn() || config.charmID.empty()) return;
    // Has to precede the event: for the player's own seat this also sets `config.virtualGoodID`,
    // so listeners find the charm there.
    setPlayerVG(config.charmID);
    dispatchBubbling(PokerEvent::SEND_VOZUDI_STATUS_UPDATE);
}

void PokerSeat::onCartClick() {
    Logger::log("onCartClick");
    if (config.isPlayerSeated)
        dispatchBubbling(VirtualGoodEvent::SHOW_GIFT_SHOP_FOR_ONE, {.buyForName = name});
    else
        DialogManager::getInstance().showGpuMessageDialog(
            {.layer = config.dialogID, .text = "You must be seated to purchase gifts."});
}

// ---------------------------------------------------------------- clearing

void PokerSeat::cleanSeat() {
    // Stopped before the alphas are reset below, because a running fade would change them again.
    stopFades();
    setNote();
    hand->clearHand();
    foldedHand->clearHand();
    // A balance of 0 starts no fade of the all-in mark, so none is left running after this reset.
    setPlayerBalance(ChipType(0, config.currency));
    setPlayerAvatar(0);
    setPlayerName("");
    hand->hideHand();
    hideActionLabel();
    allInMark->setAlpha(0);
    timer->stopTimer();
}

// The player stays, so the name, balance, avatar and note are kept, unlike in `cleanSeat`.
void PokerSeat::clearSeatAfterHand() {
    stopFades();
    hand->clearHand();
    foldedHand->clearHand();
    foldedHand->hideHand();
    hideActionLabel();
    allInMark->setAlpha(0);
    timer->stopTimer();
    // A seat that isn't occupied also loses what was set on it since its last change of state.
    if (shownState != SEAT_OCCUPIED) cleanSeat();
}

void PokerSeat::slideOut(double end, double seconds) {
    // While this is set, `setPlayerStatus` accepts a seated player even if the seat still looks
    // occupied, and `setState` cancels the rest of the slide.
    isSlidingOut = true;
    tween(*this, seconds).x(end).ease(quadInOut).then(this, [this] {
        // Cleared first, so that `setState` doesn't cancel the animations of the seat from within
        // this callback.
        isSlidingOut = false;
        setPlayerStatus(PokerConstants::SEAT_STATUS_CLOSED);
    });
}

void PokerSeat::slideIn(double distance, double seconds) {
    // Ends a slide-out too, whose callback would otherwise close the seat after it has come in.
    cancelAll(this);
    isSlidingOut = false;
    setVisible(true);
    // The current position is the target, so the seat must be put in its place before this call.
    // At x = 300 with a distance of -400, it jumps to -100 and slides back to 300.
    const double end = x();
    setX(end + distance);
    tween(*this, seconds).x(end).ease(quadInOut);
}

}  // namespace poker
