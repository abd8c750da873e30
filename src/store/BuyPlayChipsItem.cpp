/*
 * Lays out one selectable row from the JSON data of a pack, and computes its chips including the
 * bonus. A tap on the row selects its radio button in the shared group, where the owner of the
 * rows reads the choice. The displayed total and the public `totalChips` are the same calculation,
 * so they can't differ.
 */
#include "store/BuyPlayChipsItem.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "shell/DialogParts.h"
#include "widgets/QuadButton.h"

namespace store {

namespace {

/// The centres of the columns.
constexpr double CHIP_STACK = 44, FLAG = 142, RADIO = 206, AMOUNT = 310, BONUS = 468, TOTAL = 630, PRICE = 790;
/// The maximum width of a text.
constexpr double TEXT_WIDTH = 150;

/// Returns NaN for an empty text, too.
double numberIn(const boost::json::value& given) {
    const std::string text = textOf(given);
    return text.empty() ? NAN : toNumber(text);
}

}  // namespace

BuyPlayChipsItem::BuyPlayChipsItem(boost::json::value offerData, std::shared_ptr<controls::ToggleGroup> group,
                                   TexturePtr flag, TexturePtr chips, double height)
    : offerData(std::move(offerData)),
      group(std::move(group)),
      flag(std::move(flag)),
      chips(std::move(chips)),
      height(height) {}

// Without an offer, the factor is 1 and the total equals the pack's own chips. With 1.5, a pack of
// 200,000 chips yields 300,000.
double BuyPlayChipsItem::multiplier() const {
    const auto& offer = at(offerData, "bonusMultiplier");
    return offer.is_null() ? 1 : numberIn(at(offer, "offerDefinition", "offerVoucherDefinition", "valueParam"));
}

double BuyPlayChipsItem::totalChips() const { return numberIn(at(offerData, "num_chips")) * multiplier(); }

void BuyPlayChipsItem::build() {
    // The transparent button lies behind the other parts. Pictures and texts aren't touchable, so
    // that taps on them reach it.
    const auto area = add<QuadButton>(WIDTH, height);
    area->button->setAlpha(0);
    area->setScale(1);
    for (const auto& [texture, x] : {std::pair(chips, CHIP_STACK), {flag, FLAG}}) {
        if (!texture) continue;
        const auto picture = add<Image>(texture);
        picture->setTouchable(false);
        place(*picture, x);
    }
    const auto radio = add<controls::Radio>();
    radio->setGroup(group);
    // `place` centres the whole width, so this shift puts the centre of the leftmost square on the
    // column instead. With a width of 60 and a height of 30, x is 206 + 15 = 221 and the left edge
    // is 191.
    place(*radio, RADIO + (radio->width() - radio->height()) / 2);
    area->on(BaseAsset::CLICKED, this, [radio = radio.get()] { radio->setSelected(true); });
    addTexts();
}

void BuyPlayChipsItem::addTexts() {
    const double factor = multiplier();
    // Rounding is needed because 1.15 - 1 is slightly below 0.15 in floating point, and cutting it
    // off would give 14 instead of 15. Without an offer, the text is "+0% =".
    const int bonus = toInteger(roundHalfUp((factor - 1) * 100));
    const struct {
        double x;
        std::string text;
        int size;
    } TEXTS[] = {
        {AMOUNT, StringUtil::injectCommas(numberIn(at(offerData, "num_chips"))), 24},
        {BONUS, "+" + std::to_string(bonus) + "% =", 32},
        {TOTAL, StringUtil::injectCommas(totalChips()), 24},
        {PRICE, "$" + textOf(at(offerData, "display_price")), 24},
    };
    for (const auto& [x, text, size] : TEXTS) {
        const auto field = add<TextField>(TEXT_WIDTH, height, text, titleFont(size, BLACK));
        field->shrinkToFit();
        field->setTouchable(false);
        place(*field, x);
    }
}

void BuyPlayChipsItem::place(DisplayObject& piece, double x) const {
    // The scale comes first, because the position depends on the final size. A piece of height 70
    // in a row of 42 gets 0.6, and a smaller piece is never enlarged.
    piece.setScale(std::min(1.0, height / piece.height()));
    piece.moveTo(x - piece.width() / 2, (height - piece.height()) / 2);
}

}  // namespace store
