/*
 * Records the player's hands, lists the finished ones and shows the details of one in a window.
 * Cards are collected in a hidden row, `currentHHElement`, and `shiftHandHistory` copies that row
 * to the top of the list when the hand is over. A tap on "DETAILS" shows the description stored in
 * the row or requests it. The reply comes back through `receiveHandHistory`, which stores it in
 * the matching row and dispatches it for display. The id of the hand connects all these steps.
 */
#include "poker/HandHistoryWidget.h"

#include "core/Readers.h"
#include "platform/event/Easing.h"
#include "platform/event/FindIn.h"
#include "poker/PokerFontManagerGpu.h"
#include "widgets/TextureButton.h"

namespace poker {

using core::textOf;

namespace {

// The number of cards that a row has room for in one game.
struct CardCounts {
    int gameType;
    size_t holeCards, communityCards;
};
using enum PokerConstants::GameType;
// A game that isn't listed here has no hand history.
constexpr CardCounts CARD_COUNTS[] = {
    {GAME_HOLDEM, 2, 5}, {GAME_OMAHA_HL, 4, 5}, {GAME_OMAHA, 4, 5}, {GAME_STUD7, 7, 0}, {GAME_STUD7_8B, 7, 0}};

const CardCounts* cardCountsOf(int gameType) { return findIn(CARD_COUNTS, gameType, &CardCounts::gameType); }

// The community column starts at 96 + 4 * 17 + 12 = 176, after four hole cards. The seven cards of
// stud reach into it, but stud has no community cards.
constexpr double ROW = 25, HEADER = 21, HOLE_CARDS_X = 96, CARD_SPACING = 17,
                 COMMUNITY_X = HOLE_CARDS_X + 4 * CARD_SPACING + 12;

}  // namespace

// ---------------------------------------------------------------- row

HandHistoryElement::HandHistoryElement(int index, const PokerConfig& config) : config(config) {
    const double width = config.layout->widgets.width;
    add<Quad>(width, ROW + 1, index ? 0xCCCCCC : WHITE);
    // The lines are at 0 and 25. Rows are 25 apart, so the bottom line of one row coincides with
    // the top line of the next.
    for (const double y : {0.0, ROW}) add<Quad>(width, 1, BLACK)->setY(y);
    txtHandID = add<TextField>(HOLE_CARDS_X - 6, ROW, "", config.fontsGpu->fontHandHistoryItem);
    txtHandID->setAlign(HorizontalAlign::LEFT);
    txtHandID->setAutoScale(true);
    txtHandID->setX(4);
    if (const CardCounts* const counts = cardCountsOf(config.gameType)) {
        holeCards = addCards(counts->holeCards, HOLE_CARDS_X);
        communityCards = addCards(counts->communityCards, COMMUNITY_X);
    }
    const SSFonts& font = config.fontsGpu->fontHandHistoryLink;
    txtDetails = add<LinkText>(70, ROW, "DETAILS", font.fontname, font.size, font.color, font.color);
    txtDetails->moveTo(width - 80, std::trunc((ROW - txtDetails->label->height()) / 2));
    txtDetails->on(BaseAsset::CLICKED, this, &HandHistoryElement::onDetails);
    // Has to come last, because it uses the text field and the cards created above.
    clearHand();
}

// Places the cards in a clipped band, each covering part of the one before. For two cards, the
// band is 2 * 17 + 4 = 38 wide. It starts 1 below the top of the row, which leaves the line there
// uncovered.
HandHistoryElement::Cards HandHistoryElement::addCards(size_t count, double x) {
    const auto band = add<Sprite>();
    band->setClipRect(Rectangle{0, 1, CARD_SPACING * double(count) + 4, ROW - 1});
    band->moveTo(x, 0);
    Cards cards;
    for (size_t i = 0; i < count; ++i) {
        const auto card = band->add<PokerCard>(config, 0.5);
        // Only the upper corner is visible. It shows the value and the suit.
        card->moveTo(card->width() / 2 + CARD_SPACING * double(i), card->height() / 2 + 2);
        card->setTouchable(false);
        cards.push_back(card);
    }
    return cards;
}

// A negative value hides the card.
void HandHistoryElement::show(PokerCard& card, int value) {
    card.setCard(value);
    card.setVisible(value >= 0);
}

void HandHistoryElement::setHandID(const std::string& value) {
    id = value;
    txtHandID->setText(id);
}

// The hole cards give the row its hand id. Until then, `updateCommunityCards` finds no match and
// ignores the board.
void HandHistoryElement::updateHoleCards(const BoardCard& card) {
    setHandID(config.currentHandID);
    if (card.cardIndex >= 0 && size_t(card.cardIndex) < holeCards.size())
        show(*holeCards[size_t(card.cardIndex)], card.cardValue);
}

void HandHistoryElement::updateCommunityCards(const BoardCard& card) {
    if (id == config.currentHandID && card.cardIndex >= 0 && size_t(card.cardIndex) < communityCards.size())
        show(*communityCards[size_t(card.cardIndex)], card.cardValue);
}

// Indexes the cards of `from` by this row's counts. Both rows must therefore be built for the same
// game, which holds as long as `config.gameType` doesn't change between their creation. The
// description moves along, so a hand needs no new request after a shift.
void HandHistoryElement::transferHandHistory(const HandHistoryElement& from) {
    setHandID(from.id);
    handDescription = from.handDescription;
    for (size_t i = 0; i < holeCards.size(); ++i) show(*holeCards[i], from.holeCards[i]->card());
    for (size_t i = 0; i < communityCards.size(); ++i) show(*communityCards[i], from.communityCards[i]->card());
}

void HandHistoryElement::clearHand() {
    setHandID("");
    for (const auto& card : holeCards) show(*card, PlayingCard::FACE_DOWN);
    for (const auto& card : communityCards) show(*card, PlayingCard::FACE_DOWN);
}

// Does nothing for a row without a hand. A stored description is shown at once, and a fast-fold
// game also requests it again, so the window may be updated a moment later.
void HandHistoryElement::onDetails() {
    if (id.empty()) return;
    if (!handDescription.empty()) dispatchBubbling(PokerEvent::SHOW_HAND_HISTORY, {id, handDescription});
    // A fast-fold player leaves before the hand is over, so the first description may be incomplete.
    if (handDescription.empty() || config.isRushPoker) dispatchBubbling(PokerEvent::REQUEST_HAND_HISTORY, id);
}

// ---------------------------------------------------------------- list

void HandHistoryWidget::build() {
    const Rectangle& area = config.layout->widgets;
    const SSFonts& font = config.fontsGpu->fontHandHistoryItem;
    addWidgetBackground(*this, config);
    header = add<Sprite>();
    header->moveTo(area.x, area.y);
    header->add<Quad>(area.width, HEADER, 0xCCCCCC);
    for (const auto& [text, x] : {std::pair{"HAND", 4.0}, {"HOLE", HOLE_CARDS_X}, {"COMMUNITY", COMMUNITY_X}}) {
        const auto label = header->add<TextField>(120, HEADER, text, font);
        label->setAlign(HorizontalAlign::LEFT);
        label->setX(x);
    }
    // The column titles and the note exclude each other: `shiftHandHistory` swaps them when the
    // first hand is listed.
    header->setVisible(false);
    noHistory = add<TextField>(area.width, area.height,
                               "NO HISTORY AVAILABLE.\nPLAY AT LEAST ONE HAND TO SEE\nYOUR HAND HISTORY.", font);
    noHistory->moveTo(area.x, area.y);
    noHistory->setTouchable(false);
    page = addWidgetPage(*this, config, HEADER);
    // Leaves `currentHHElement` null, which the updating methods check, so the list stays empty
    // and the note remains.
    if (!cardCountsOf(config.gameType)) return;
    currentHHElement = add<HandHistoryElement>(0, config);
    // Never shown: it only collects cards until they are copied to a visible row.
    currentHHElement->setVisible(false);
}

void HandHistoryWidget::updateHandHoleCards(const BoardCard& card) {
    if (!currentHHElement) return;
    // The previous hand ended while the connection was lost.
    if (currentHHElement->handID() != config.currentHandID) shiftHandHistory();
    currentHHElement->updateHoleCards(card);
}

void HandHistoryWidget::updateHandCommunityCards(const BoardCard& card) {
    if (currentHHElement) currentHHElement->updateCommunityCards(card);
}

void HandHistoryWidget::clearCurrentHand() {
    if (currentHHElement) currentHHElement->clearHand();
}

// Lists the collected hand unless it is empty or already at the top, and clears the collecting row
// in either case, ready for the next hand.
void HandHistoryWidget::shiftHandHistory() {
    if (!currentHHElement) return;
    // A reference into the collecting row: it becomes empty with `clearHand` below.
    const std::string& id = currentHHElement->handID();
    // After a reconnect, the server may send the cards of the last hand again.
    const bool isListed = !rows.empty() && rows.front()->handID() == id;
    // Number 0 means that no hand was played.
    if (!isListed && !id.empty() && id.find("-0") == std::string::npos) {
        // Below five rows, a new one makes room for the shift. With five, the oldest hand is
        // overwritten.
        if (rows.size() < ROWS) addRow();
        // Runs from the end, so that each row is copied before it is overwritten: C, B, A becomes
        // C, C, B, and then the new hand replaces the first C.
        for (size_t i = rows.size() - 1; i > 0; --i) rows[i]->transferHandHistory(*rows[i - 1]);
        rows[0]->transferHandHistory(*currentHHElement);
        header->setVisible(true);
        noHistory->setVisible(false);
        page->readjustLayout();
    }
    currentHHElement->clearHand();
}

// The colour belongs to the position, not to the hand: hands move between rows, and the stripes
// stay.
void HandHistoryWidget::addRow() {
    const size_t number = rows.size();
    rows.push_back(page->page().add<HandHistoryElement>(int(number % 2), config));
    rows.back()->setY(ROW * double(number));
}

/// The reply has the lines of one or more hands.
void HandHistoryWidget::receiveHandHistory(const boost::json::value& reply) {
    std::vector<HandHistoryEntry> hands;
    if (const auto* const lines = at(reply, "history").if_array())
        for (const auto& line : *lines) {
            const std::string hand = textOf(at(line, "hand"));
            // Only consecutive lines are joined: lines of hands 7, 7, 8 give two entries, the
            // first with two lines of text.
            if (hands.empty() || hands.back().handID != hand) hands.push_back({hand, ""});
            hands.back().handDescription += textOf(at(line, "trx")) + "\n";
        }
    for (HandHistoryEntry& hand : hands) {
        const auto row = std::ranges::find(rows, hand.handID, [](const auto& one) { return one->handID(); });
        // The hand may have left the list since the request.
        if (row == rows.end()) continue;
        // Has to be read before the new text is stored, since it tells whether the row already had
        // a description.
        hand.isUpdate = !(*row)->handDescription.empty();
        (*row)->handDescription = hand.handDescription;
        dispatchBubbling(PokerEvent::SHOW_HAND_HISTORY, hand);
    }
}

// ---------------------------------------------------------------- window

void HandHistoryWindow::build() {
    const auto background = add<Image>(GlobalAssets::getTexture("Poker_HandHistory_Window"));
    setPivot(std::trunc(background->width() / 2), std::trunc(background->height() / 2));
    // Waits above the stage. `show` and `hide` only move it vertically.
    moveTo(config.stageWidth / 2, -1000);
    title = add<TextField>(background->width() - 22, 36, "", config.fontsGpu->fontHandHistoryTitle);
    title->setAlign(HorizontalAlign::LEFT);
    title->moveTo(20, 9);
    page = add<controls::ScrollContainer>();
    page->setSize(868, 336);
    page->moveTo(22, 68);
    body = page->page().add<TextField>(850, 16, "", config.fontsGpu->fontHandHistoryBody);
    body->setAlign(HorizontalAlign::LEFT);
    // The field grows with its text, which gives the container something to scroll.
    body->setAutoSize(AutoSize::VERTICAL);
    const auto close = add<TextureButton>("Poker_HUD_CloseBtn");
    close->moveTo(background->width() - close->width() / 2 - 6, close->height() / 2 + 6);
    close->on(BaseAsset::CLICKED, this, &HandHistoryWindow::hide);
}

void HandHistoryWindow::show(const HandHistoryEntry& hand) {
    // An update for a window that was closed or now shows another hand must not open it again.
    if (hand.isUpdate && openHand != hand.handID) return;
    title->setText("Hand #" + hand.handID);
    body->setText(hand.handDescription + "\n ");
    // Comes after the new text, whose height it depends on.
    page->readjustLayout();
    // Stores the new id and compares the previous one. For the same hand, the window keeps its
    // place and its scroll position; for another, it slides in again from the top.
    if (std::exchange(openHand, hand.handID) == hand.handID) return;
    page->setScrollPosition(0);
    setY(-1000);
    tween(*this, 0.5).y(config.stageHeight / 2).ease(circularInOut);
}

void HandHistoryWindow::hide() {
    // Makes a late update for this hand be ignored, and lets the next `show` slide the window in.
    openHand.clear();
    tween(*this, 0.5).y(-1000).ease(circularInOut);
}

}  // namespace poker
