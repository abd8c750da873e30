#include "platform/display/TextField.h"

#include <boost/algorithm/string/replace.hpp>

#include "platform/display/TextBlock.h"

namespace platform {

namespace {

/// The smallest font size to which text is reduced; smaller text is illegible.
constexpr int SMALLEST_SIZE = 6;

double shareBefore(HorizontalAlign align) {
    return align == HorizontalAlign::LEFT ? 0 : align == HorizontalAlign::CENTER ? 0.5 : 1;
}

double shareBefore(VerticalAlign align) {
    return align == VerticalAlign::TOP ? 0 : align == VerticalAlign::CENTER ? 0.5 : 1;
}

/// Unifies line breaks and removes control characters.
std::string cleaned(std::string text) {
    boost::replace_all(text, "\r\n", "\n");
    std::ranges::replace(text, '\r', '\n');
    std::ranges::replace(text, '\t', ' ');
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

TextField::~TextField() = default;

void TextField::renew() {
    laidOut.reset();
    changed();
}

void TextField::setText(std::string text) {
    if (text == content) return;
    content = std::move(text);
    renew();
}

void TextField::setFont(std::string name, double fontSize) {
    fontTitle = std::move(name);
    size = fontSize;
    renew();
}

void TextField::setFont(const FontDescriptor& font) {
    setFont(font.fontname, font.size);
    setColor(font.color);
}

void TextField::setColor(Color color) {
    letterColor = color;
    changed();
}

void TextField::setBold(bool bold) {
    isBold = bold;
    renew();
}

void TextField::setUnderline(bool underlined) {
    isUnderlined = underlined;
    renew();
}

void TextField::setAlign(HorizontalAlign align) {
    horizontal = align;
    renew();
}

void TextField::setAlign(VerticalAlign align) {
    vertical = align;
    renew();
}

void TextField::setAutoSize(AutoSize direction) {
    growth = direction;
    renew();
}

void TextField::setWordWrap(bool value) {
    wraps = value;
    renew();
}

void TextField::setAutoScale(bool value) {
    scales = value;
    renew();
}

void TextField::setLeading(double points) {
    leading = points;
    renew();
}

void TextField::setGlows(std::vector<TextGlow> value) {
    glows = std::move(value);
    renew();
}

void TextField::setWidth(double value) {
    if (scaleX() != 0) box.x = value / std::abs(scaleX());
    renew();
}

void TextField::setHeight(double value) {
    if (scaleY() != 0) box.y = value / std::abs(scaleY());
    renew();
}

// ---------------------------------------------------------------- lines

TextBlock& TextField::block() const {
    if (!laidOut) laidOut = layOut();
    return *laidOut;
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
        return height <= box.y &&
               std::ranges::none_of(lines, [&](const TextLine& line) { return line.breaksWord || line.width > box.x; });
    };
    if (fits(size)) return size;
    int small = SMALLEST_SIZE, large = int(std::ceil(size));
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
    const auto overflows = [&] { return (double(lines.size()) - 0.5) * lineHeight - leading > box.y; };
    while (!growsDown() && lines.size() > 1 && overflows()) lines.pop_back();
    return std::make_unique<TextBlock>(std::move(look), std::move(lines), leading, shareBefore(horizontal), glows);
}

Rectangle TextField::textBounds() const {
    const Point& extent = block().extent();
    const double roomBeside = growsRight() ? 0 : box.x - extent.x;
    const double roomAbove = growsDown() ? 0 : box.y - extent.y;
    return {roomBeside * shareBefore(horizontal), roomAbove * shareBefore(vertical), extent.x, extent.y};
}

Rectangle TextField::bounds(const DisplayObject* space) const {
    const double width = growsRight() ? block().extent().x : box.x;
    const double height = growsDown() ? block().extent().y : box.y;
    return boxIn(space, {0, 0, width, height});
}

void TextField::draw(Painter& painter) {
    if (content.empty() || size <= 0) return;
    const Rectangle place = textBounds();
    block().draw(painter, {place.x, place.y}, letterColor);
}

}  // namespace platform
