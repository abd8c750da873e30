/*
 * Lays out text in a box and draws it. Setters that affect the layout discard the cached
 * `TextBlock`, and the next call that needs it, for measuring or drawing, builds a new one through
 * `block`. Building finds the font, reduces the size if wanted, breaks the text into lines and
 * drops those that don't fit. The block aligns the lines among themselves, and `textBounds` then
 * places it in the box.
 */
#include "platform/display/TextField.h"

#include <boost/algorithm/string/replace.hpp>

#include "platform/display/TextBlock.h"

namespace platform {

namespace {

/// The smallest font size to which text is reduced; smaller text is illegible.
constexpr int MIN_FONT_SIZE = 6;

double shareBefore(HorizontalAlign align) {
    return align == HorizontalAlign::LEFT ? 0 : align == HorizontalAlign::CENTER ? 0.5 : 1;
}

double shareBefore(VerticalAlign align) {
    return align == VerticalAlign::TOP ? 0 : align == VerticalAlign::CENTER ? 0.5 : 1;
}

/// Unifies line breaks and removes control characters.
std::string cleaned(std::string text) {
    // Pairs must be replaced first, or each would become two line breaks.
    boost::replace_all(text, "\r\n", "\n");
    std::ranges::replace(text, '\r', '\n');
    std::ranges::replace(text, '\t', ' ');
    // The cast keeps the bytes of UTF-8 letters, which would be negative and therefore erased
    // where `char` is signed.
    std::erase_if(text, [](char letter) { return uint8_t(letter) < ' ' && letter != '\n'; });
    return text;
}

}  // namespace

TextField::TextField(double width, double height, std::string text, std::string fontName, double fontSize, Color color,
                     bool bold)
    : box{width, height},
      content(std::move(text)),
      fontTitle(std::move(fontName)),
      size(fontSize),
      letterColor(color),
      isBold(bold) {}

// Defined here because `TextBlock` is incomplete in the header, and the `unique_ptr` needs the
// full type to delete it.
TextField::~TextField() = default;

void TextField::invalidateLayout() {
    cachedBlock.reset();
    markChanged();
}

void TextField::setText(std::string text) {
    if (text == content) return;
    content = std::move(text);
    invalidateLayout();
}

void TextField::setFont(std::string name, double fontSize) {
    fontTitle = std::move(name);
    size = fontSize;
    invalidateLayout();
}

void TextField::setFont(const FontDescriptor& font) {
    setFont(font.fontname, font.size);
    setColor(font.color);
}

// The colour is passed on when the block is drawn, so the layout stays valid.
void TextField::setColor(Color color) {
    letterColor = color;
    markChanged();
}

void TextField::setBold(bool bold) {
    isBold = bold;
    invalidateLayout();
}

void TextField::setUnderline(bool underlined) {
    isUnderlined = underlined;
    invalidateLayout();
}

void TextField::setAlign(HorizontalAlign align) {
    horizontal = align;
    invalidateLayout();
}

void TextField::setAlign(VerticalAlign align) {
    vertical = align;
    invalidateLayout();
}

void TextField::setAutoSize(AutoSize direction) {
    growth = direction;
    invalidateLayout();
}

void TextField::setWordWrap(bool value) {
    wraps = value;
    invalidateLayout();
}

void TextField::setAutoScale(bool value) {
    scales = value;
    invalidateLayout();
}

void TextField::setLeading(double points) {
    leading = points;
    invalidateLayout();
}

void TextField::setGlows(std::vector<TextGlow> value) {
    glows = std::move(value);
    invalidateLayout();
}

void TextField::setWidth(double value) {
    // The value is in the parent's units and the box in local ones: a width of 100 at scale 2
    // gives a box of 50. With a scale of 0, no box could produce the width, so the old one is
    // kept.
    if (scaleX() != 0) box.x = value / std::abs(scaleX());
    invalidateLayout();
}

void TextField::setHeight(double value) {
    if (scaleY() != 0) box.y = value / std::abs(scaleY());
    invalidateLayout();
}

// ---------------------------------------------------------------- lines

TextBlock& TextField::block() const {
    if (!cachedBlock) cachedBlock = layOut();
    return *cachedBlock;
}

std::vector<TextLine> TextField::linesIn(const TextLook& look) const {
    const bool hasLimit = wraps && !growsRight() && box.x > 0;
    return breakLines(cleaned(content), look, hasLimit ? std::optional(box.x) : std::nullopt);
}

double TextField::sizeThatFits(TextLook look) const {
    const auto fits = [&](double fontSize) {
        look.size = fontSize;
        const std::vector<TextLine> lines = linesIn(look);
        const double height = double(lines.size()) * (look.font->lineHeight(fontSize) + leading) - leading;
        // A word that had to be broken counts as not fitting, even if its pieces do.
        return height <= box.y &&
               std::ranges::none_of(lines, [&](const TextLine& line) { return line.breaksWord || line.width > box.x; });
    };
    if (fits(size)) return size;
    // Searches whole sizes by halving. If 11 is the largest that fits and the size is 20, it tries
    // 13, 9, 11 and 12 and returns 11. The minimum is never tested, so it is also the result if
    // nothing fits. Sizes below it are returned unchanged.
    int small = MIN_FONT_SIZE, large = int(std::ceil(size));
    while (large - small > 1) {
        const int middle = (small + large) / 2;
        (fits(middle) ? small : large) = middle;
    }
    return std::min<double>(small, size);
}

std::unique_ptr<TextBlock> TextField::layOut() const {
    TextLook look{findFont(fontTitle), size, isBold, isUnderlined};
    if (scales && growth == AutoSize::NONE) look.size = sizeThatFits(look);
    std::vector<TextLine> lines = linesIn(look);

    // Drop lines that are mostly below the box, because they would overlap other content.
    const double lineHeight = look.font->lineHeight(look.size) + leading;
    // True if more than half of the last line is outside. With lines of 20 and no leading, three
    // lines need a box of at least 50, two need 30. The first line is always kept.
    const auto overflows = [&] { return (double(lines.size()) - 0.5) * lineHeight - leading > box.y; };
    while (!growsDown() && lines.size() > 1 && overflows()) lines.pop_back();
    return std::make_unique<TextBlock>(std::move(look), std::move(lines), leading, shareBefore(horizontal), glows);
}

Rectangle TextField::textBounds() const {
    const Point& extent = block().extent();
    // Negative if the text is larger than the box; centred text then sticks out equally on both
    // sides. The block has already aligned its lines with the same share: in a box of 100, a block
    // of 60 starts at 20 and its line of 40 another 10 further, which centres it at 30.
    const double freeWidth = growsRight() ? 0 : box.x - extent.x;
    const double freeHeight = growsDown() ? 0 : box.y - extent.y;
    return {freeWidth * shareBefore(horizontal), freeHeight * shareBefore(vertical), extent.x, extent.y};
}

Rectangle TextField::bounds(const DisplayObject* space) const {
    const double width = growsRight() ? block().extent().x : box.x;
    const double height = growsDown() ? block().extent().y : box.y;
    return boxIn(space, {0, 0, width, height});
}

void TextField::draw(Painter& painter) {
    if (content.empty() || size <= 0) return;
    const Rectangle area = textBounds();
    block().draw(painter, {area.x, area.y}, letterColor);
}

}  // namespace platform
