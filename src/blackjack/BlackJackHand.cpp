/*
 * Lays out a fan of cards in its own sprite, with a badge and a label that don't turn or shrink
 * with it. To deal a card, pushCards() first makes room, nextCardPosition() tells where the card
 * will land, and addCard() then places it there. The last two rely on the same CardPosition
 * formulas, so a change to the layout belongs in that struct.
 */
#include "blackjack/BlackJackHand.h"

#include "widgets/FontFactory.h"

namespace blackjack {

namespace {

/// The position of a card (the middle of its upper edge) that has `newer` cards on top of it. For the oldest card, also
/// the rotation that keeps the whole fan upright, and a smaller scale if there are many cards.
struct CardPosition {
    // Cards with more than nine newer ones share the ninth place, so the fan stops growing.
    static constexpr size_t LAST = 9;
    explicit CardPosition(size_t newer) : number(double(std::min(newer, LAST))) {}

    // The newest card is at 68, the next at 34, then 0 and -34.
    double x() const { return 68 - 34 * number; }
    double rotation() const { return -3 * number * DEGREE; }
    // Half the oldest card's angle, in the other direction. With two newer cards, the cards are at
    // -6, -3 and 0 degrees, and turning the holder by 3 makes that -3, 0 and 3.
    double handRotation() const { return 1.5 * number * DEGREE; }
    // The oldest of eight cards has seven newer ones, so the hand shrinks from the eighth card on.
    double handScale() const { return number < 7 ? 1 : 0.7; }

    const double number;
};

constexpr Point BADGE{140, -5};
// The clip window spans -120 to 0. At 20 the label is beyond its right edge, and at -120 it starts
// at the left edge.
constexpr double BADGE_SIZE = 80, MESSAGE_WIDTH = 120, HAND_VALUE_HIDDEN_X = 20, HAND_VALUE_SHOWING_X = -MESSAGE_WIDTH;

}  // namespace

BlackJackHand::BlackJackHand(const SPBlackJackConfig& config, double badgeScale)
    : config(config), cardHolder(add<Sprite>()) {
    setTouchable(false);
    // Must come before the badge, since later children are drawn on top.
    addMessage();
    addBadge(badgeScale);
}

/// The label is clipped, so that it seems to slide out from under the badge.
void BlackJackHand::addMessage() {
    const auto window = add<Sprite>();
    window->moveTo(BADGE.x, BADGE.y - 27);
    window->setClipRect(Rectangle{-MESSAGE_WIDTH, 0, MESSAGE_WIDTH, 40});
    message = window->add<Sprite>();
    message->moveTo(HAND_VALUE_HIDDEN_X, 9);
    const auto strip = message->add<Image>(config.gpuAssets.bgHandMessage);
    // The badge covers the end of the strip.
    constexpr double TEXT_X = 9, TEXT_WIDTH = 76;
    txtMessage = message->add<TextField>(TEXT_WIDTH, strip->height(), "", FontFactory::getFont("ArialBold18"));
    txtMessage->setX(TEXT_X);
    txtMessage->shrinkToFit();
}

void BlackJackHand::addBadge(double scale) {
    constexpr TextGlow SHADOW{.color = 0x000033, .blur = 0, .offset = {1, 1}};
    badge = add<Sprite>();
    badge->moveTo(BADGE.x, BADGE.y);
    badge->setScale(scale);
    badge->setVisible(false);
    badgeBackground = badge->add<Image>(config.gpuAssets.bgHandValue);
    badgeBackground->centerPivot();
    badgeBackground->setSize(BADGE_SIZE, BADGE_SIZE);
    const auto addText = [&](const char* font, const Point& middle) {
        constexpr double WIDTH = 100, HEIGHT = 40;
        const auto text = badge->add<TextField>(WIDTH, HEIGHT, "", FontFactory::getFont(font));
        text->setGlow(SHADOW);
        text->moveTo(middle.x - WIDTH / 2, middle.y - HEIGHT / 2);
        return text;
    };
    txtValue = addText("ArialBold32", {-1, 0});
    txtFirst = addText("ArialBold24", {-9, -9});
    txtSecond = addText("ArialBold24", {7, 7});
}

// For "7/17" the slash is at 1, so the two small fields show 7 and 17 and the large one is
// emptied. Without a slash it is the reverse.
void BlackJackHand::setCardsValue(const std::string& value) {
    const size_t slash = value.find('/');
    const bool hasTwo = slash != value.npos;
    badge->setVisible(!value.empty());
    badgeBackground->setTexture(hasTwo ? config.gpuAssets.bgHandValueAlt : config.gpuAssets.bgHandValue);
    txtValue->setText(hasTwo ? "" : value);
    txtFirst->setText(hasTwo ? value.substr(0, slash) : "");
    txtSecond->setText(hasTwo ? value.substr(slash + 1) : "");
}

void BlackJackHand::setHandMessage(const std::string& word) {
    txtMessage->setText(word);
    tween(*message, 0.2).x(word.empty() ? HAND_VALUE_HIDDEN_X : HAND_VALUE_SHOWING_X).delay(0.1).ease(quadOut);
}

void BlackJackHand::setDimmed(bool value) {
    cardHolder->setFilter(value ? std::optional(Filter{.brightness = -0.4}) : std::nullopt);
}

// ---------------------------------------------------------------- cards

void BlackJackHand::addCard(int value) {
    const auto hidden = std::ranges::find(cards, PlayingCard::FACE_DOWN, &PlayingCard::card);
    // A lone face-down card stays hidden, so the second card is added beside it. In a hand of two
    // with one face down, the next value turns that one up instead.
    if (hidden != cards.end() && cards.size() > 1) return (*hidden)->setCard(value);

    const auto card = cardHolder->add<PlayingCard>(config.gpuAssets.deck, value);
    // CardPosition refers to the middle of the upper edge, so the card must also turn around that
    // point.
    card->setPivot(0, -card->height() / 2);
    card->setX(CardPosition(0).x());
    cards.push_back(card);
    updateCardBackColors();
}

void BlackJackHand::pushCards(double seconds) {
    for (size_t i = 0; i < cards.size(); ++i) {
        // Counts the coming card as already present: with two cards, they move to places 2 and 1,
        // and place 0 becomes free.
        const CardPosition place(cards.size() - i);
        tween(*cards[i], seconds).x(place.x()).rotation(place.rotation()).ease(quadOut);
    }
    const CardPosition oldest(cards.size());
    tween(*cardHolder, seconds).rotation(oldest.handRotation()).scale(oldest.handScale()).ease(quadOut);
}

// Starts from the middle of place 0 in the holder, then applies the scale, the holder's rotation
// and this hand's position. It uses the values at which pushCards() ends, not the current ones, so
// the result is right even while the cards are still moving. The hand itself is assumed to be
// unrotated and scaled equally in both directions.
Point BlackJackHand::nextCardPosition() const {
    const TexturePtr& picture = config.gpuAssets.deck.front();
    const CardPosition oldest(cards.size());
    const Point place = Point{CardPosition(0).x(), picture->height() / 2} * (oldest.handScale() * scaleX());
    const double cosine = std::cos(oldest.handRotation()), sine = std::sin(oldest.handRotation());
    return {x() + place.x * cosine - place.y * sine, y() + place.x * sine + place.y * cosine};
}

// The hand must not be empty. The other cards keep their places until the next pushCards().
int BlackJackHand::removeLastCard() {
    const auto card = cards.back();
    cards.pop_back();
    card->removeFromParent(true);
    return card->card();
}

void BlackJackHand::updateCardBackColors() {
    const Textures& backs = config.gpuAssets.cardBacks;
    // An index without a picture leaves the backs as they are.
    if (config.cardBackColorIndex >= backs.size()) return;
    for (const auto& card : cards) card->setBack(backs[config.cardBackColorIndex]);
}

}  // namespace blackjack
