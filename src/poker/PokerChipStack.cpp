/*
 * Draws an amount as piles of chips with a text label on a half-transparent plate. chipsOf
 * supplies the pictures, either prepared textures or chips painted at run time, and the
 * constructor hands them to the chip holder. After that, buildStack sets chips and label together,
 * land animates the chips alone, and clearStack returns everything to the empty state the
 * constructor also starts from. The amount itself is kept in the chip holder, which is where
 * stackValue reads it.
 */
#include "poker/PokerChipStack.h"

#include "platform/display/Image.h"
#include "platform/display/RenderTexture.h"
#include "platform/display/RoundedRectangle.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/PokerLayout.h"
#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

constexpr StackLook SHAPE{.columnHeight = 6, .rise = 6, .columnWidth = 24, .maxChips = 30, .anchor = {0, 6}};

/// For example "500M", "25k" or "0.25".
std::string chipValue(double units) {
    // The casts cut off the fraction instead of rounding: 1,500 becomes "1k" and 2.5 becomes "2".
    // Only values below 1 keep two decimals.
    if (units >= 1'000'000) return std::to_string(int(units / 1'000'000)) + "M";
    if (units >= 1'000) return std::to_string(int(units / 1'000)) + "k";
    if (units >= 1) return std::to_string(int(units));
    char text[8];
    std::snprintf(text, sizeof text, "%.2f", units);
    return text;
}

// Children draw in the order they are added, so the face and the value lie over the body. Only the
// body takes the colour, and its size sets that of the texture.
TexturePtr paintedChip(const PokerConfig& config, double units, Color color) {
    const auto chip = make<Sprite>();
    const auto body = chip->add<Image>(GlobalAssets::getTexture("Poker_Chip_Body"));
    body->setColor(color);
    chip->add<Image>(GlobalAssets::getTexture("Poker_Chip_Face"));
    const auto value =
        chip->add<TextField>(body->width(), body->height() * 0.7, chipValue(units), config.fontsGpu->fontPokerChips);
    value->setBold(true);
    value->setAutoScale(true);
    RenderTexture picture(body->width(), body->height());
    picture.draw(*chip);
    return picture.texture();
}

}  // namespace

ChipSet chipsOf(const PokerConfig& config) {
    const PokerLayout& layout = *config.layout;
    ChipSet chips{.units = layout.chipTypes};
    if (layout.chipColours.empty()) chips.pictures = GlobalAssets::getTextureVector("Poker_Chip_Denoms_");
    // Colours and values are paired by index, so chipTypes needs at least as many entries as
    // chipColours.
    for (size_t i = 0; i < layout.chipColours.size(); ++i)
        chips.pictures.push_back(paintedChip(config, layout.chipTypes[i], layout.chipColours[i]));
    return chips;
}

PokerChipStack::PokerChipStack(const PokerConfig& config, const ChipSet& chips)
    : stackHolder(add<ChipStack>(chips, SHAPE)),
      stackTextBG(add<RoundedRectangle>(100, 16, 8, BLACK)),
      stackText(add<TextField>(100, 16, "", config.fontsGpu->fontPokerStack)) {
    setTouchable(false);
    stackTextBG->setAlpha(0.5);
    for (DisplayObject* part :
         {static_cast<DisplayObject*>(stackTextBG.get()), static_cast<DisplayObject*>(stackText.get())})
        part->setY(5);
    stackText->setWordWrap(false);
    clearStack();
}

void PokerChipStack::buildStack(const ChipType& amount) {
    constexpr double PADDING = 10;
    stackHolder->setAmount(amount);
    stackText->setText(amount.clientString());
    // Text 34.2 wide gives 35 + 10 = 45, and the plate starts at -22, because trunc drops the half
    // and keeps it on a whole pixel.
    const double width = std::ceil(stackText->textBounds().width) + PADDING;
    stackTextBG->setWidth(width);
    stackTextBG->setX(std::trunc(-width / 2));
    stackTextBG->setVisible(true);
    stackText->setX(-stackText->width() / 2);
}

void PokerChipStack::land() {
    constexpr double FALL_HEIGHT = 14, SECONDS = 0.22;
    stackHolder->setY(-FALL_HEIGHT);
    tween(*stackHolder, SECONDS).y(0).ease(bounceOut);
}

void PokerChipStack::clearStack() {
    // A fall that is still running would go on changing y after the reset below, so it is
    // cancelled first.
    cancelAll(stackHolder.get());
    stackHolder->setY(0);
    stackHolder->setAmount({});
    stackText->setText("");
    stackTextBG->setVisible(false);
}

}  // namespace poker
