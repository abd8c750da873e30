#include "store/BuyPlayChipsItem.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "shell/DialogPieces.h"
#include "widgets/QuadButton.h"

namespace store {

using core::at;
using core::StringUtil;
using core::textOf;

namespace {

/// The middles of the columns.
constexpr double CHIP_STACK = 44, FLAG = 142, RADIO = 206, AMOUNT = 310, BONUS = 468, TOTAL = 630, PRICE = 790;

/// Not-a-number for an empty text, too.
double numberIn(const boost::json::value& given) {
    const std::string text = textOf(given);
    return text.empty() ? NAN : core::toNumber(text);
}

}  // namespace

BuyPlayChipsItem::BuyPlayChipsItem(boost::json::value offerData, std::shared_ptr<controls::ToggleGroup> group,
                                   TexturePtr flag, TexturePtr chips)
    : offerData(std::move(offerData)), group(std::move(group)), flag(std::move(flag)), chips(std::move(chips)) {}

double BuyPlayChipsItem::multiplier() const {
    const auto& offer = at(offerData, "bonusMultiplier");
    return offer.is_null() ? 1 : numberIn(at(offer, "offerDefinition", "offerVoucherDefinition", "valueParam"));
}

double BuyPlayChipsItem::totalChips() const { return numberIn(at(offerData, "num_chips")) * multiplier(); }

void BuyPlayChipsItem::build() {
    const auto area = add<QuadButton>(WIDTH, HEIGHT);
    area->button->setAlpha(0);
    area->setScale(1);
    const auto addPicture = [this](const TexturePtr& texture, double x) {
        if (!texture) return;
        const auto picture = add<Image>(texture);
        picture->centerPivot();
        picture->moveTo(x, HEIGHT / 2);
        picture->setTouchable(false);
    };
    addPicture(chips, CHIP_STACK);
    addPicture(flag, FLAG);

    const auto radio = add<controls::Radio>();
    radio->setGroup(group);
    radio->validate();
    radio->moveTo(RADIO - radio->height() / 2, (HEIGHT - radio->height()) / 2);
    area->on(BaseAsset::CLICKED, this, [radio = radio.get()] { radio->setSelected(true); });

    const double factor = multiplier();
    const int bonus = std::isnan(factor) ? 0 : int(core::roundHalfUp((factor - 1) * 100));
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
        const auto field = addText(*this, {x - 80, 0, 160}, text, titleFont(size, BLACK));
        field->setY((HEIGHT - field->height()) / 2);
    }
}

}  // namespace store
