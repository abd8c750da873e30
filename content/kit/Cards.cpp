/*
 * Builds the pictures of playing cards and hands whole decks to an atlas. A card number selects
 * rank and suit, the suit selects the ink, and letter sizes and positions are shares of the card's
 * width and height, so the layout follows the size. Faces and backs start with the same paper. The
 * deck function fills one list of pictures and two lists of indices into it, one for each deck, so
 * that both decks can use the same picture.
 */
#include "content/kit/Cards.h"

namespace content {
namespace {

constexpr const char* RANKS[] = {"2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K", "A"};
// Indices into RANKS. The range from JACK to KING leaves out the ace, which comes last at 12.
constexpr int JACK = 9, KING = 11;
/// For each suit, the colour in a two-colour deck and in a four-colour deck.
constexpr uint32_t SUIT_COLORS[][2] = {
    {0x1E1A24, 0x12803A}, {0x1E1A24, 0x1E1A24}, {0xCF1B2B, 0xCF1B2B}, {0xCF1B2B, 0x1B5FC4}};

// The inset is half of the 1 point wide edge line, so the stroke ends at the picture's border
// instead of being cut off.
Shape outline(const Size& size) { return rectangle(Box(size).inset(0.5), size.width * 0.1); }

void drawPaper(Canvas& canvas, const Size& size) {
    const Shape paper = outline(size);
    canvas.fill(paper, down({WHITE, 0xFFFDF6, 0xF1EADB}));
    canvas.line(paper, 1, Color(0x5A4A44, 0.55));
}

void drawJoker(Canvas& canvas, const Size& size) {
    const double width = size.width, height = size.height;
    canvas.fill(star({width / 2, height * 0.56}, width * 0.42), outward({GOLD.light, GOLD.main, GOLD.dark}));
    canvas.fill(letters("JOKER", width * 0.23).moved(width / 2, height * 0.15), PURPLE.dark);
    canvas.fill(suit(Suit::SPADES).scaled(width * 0.24).moved(width / 2, height * 0.56), PURPLE.dark);
}

}  // namespace

Picture cardFace(int card, const Size& size, int colours) {
    // The drawing runs after this function has returned, so it holds copies of the arguments.
    return {
        size, [=](Canvas& canvas) {
            drawPaper(canvas, size);
            // This must come before the suit is worked out: 52 / 13 is 4, one past the last row of
            // SUIT_COLORS.
            if (card >= 52) return drawJoker(canvas, size);

            const double width = size.width, height = size.height;
            // Card 37, for example, has the rank 37 % 13 = 11, the king, and the suit 37 / 13 = 2,
            // hearts.
            const int rank = card % 13;
            const Suit kind = Suit(card / 13);
            const Color color = SUIT_COLORS[card / 13][colours == 4];
            const Paint ink = down({color.lighter(0.12), color.darker(0.1)});

            // Cards overlap in a fan, so the corner must show both rank and suit. Wide ranks are compressed.
            const Shape text = letters(RANKS[rank], width * 0.46, TITLE_FONT, rank == 8 ? -width * 0.02 : 0);
            // Only the width shrinks, so the height of the letters stays. A text as wide as 0.4 of
            // the card is scaled by 0.31 / 0.4 = 0.775.
            const Shape index = text.scaled(std::min(1.0, width * 0.31 / text.box().width), 1);
            // Subtracting the shape's own left edge makes each rank start at 0.06 of the width, so
            // it ends at 0.37 at most.
            canvas.fill(index.moved(width * 0.06 - index.box().x, height * 0.17), ink);
            canvas.fill(suit(kind).scaled(width * 0.24).moved(width * 0.2, height * 0.425), ink);

            const Point middle{width * 0.6, height * 0.66};
            // Court cards get a smaller suit sign, moved down to make room for the crown above it.
            const bool court = rank >= JACK && rank <= KING;
            canvas.fill(
                suit(kind).scaled(width * (court ? 0.54 : 0.62)).moved(middle + Point{0, court ? height * 0.09 : 0}),
                ink);
            if (court) {
                const Shape hat = crown().scaled(width * 0.44, width * 0.32).moved(middle.x, middle.y - height * 0.235);
                canvas.rim(hat, width * 0.012, BRASS.dark);
                canvas.fill(hat, down({GOLD.light, GOLD.main, GOLD.dark}));
            }
        }};
}

Picture cardBack(const Size& size, const Tint& tint) {
    return {size, [=](Canvas& canvas) {
                drawPaper(canvas, size);
                const double unit = size.width / 12;
                const Shape field = rectangle(Box(size).inset(unit), unit);
                canvas.fill(field, outward({tint.main.lighter(0.1), tint.main, tint.dark}));
                canvas.within(field, [&] {
                    // The unit is a twelfth of the width, so there are nine columns, from 0 to 12
                    // units. Odd rows shift by half a column. Both loops run past the field's
                    // edge, and the clip cuts off the rest.
                    for (int row = 0; row * unit * 1.3 < size.height + unit; ++row)
                        for (int column = 0; column * unit * 1.5 < size.width + unit; ++column) {
                            const Point at{(column + (row % 2) * 0.5) * unit * 1.5, row * unit * 1.3};
                            canvas.fill(suit(Suit::DIAMONDS).scaled(unit * 1.1).moved(at), Color(GOLD.light, 0.32));
                        }
                });
                canvas.line(rectangle(Box(size).inset(unit * 1.6), unit * 0.7), unit * 0.2, Color(GOLD.light, 0.8));

                const Point middle = Box(size).centre();
                canvas.fill(disc(middle, unit * 2.9), tint.dark);
                canvas.line(disc(middle, unit * 2.9), unit * 0.3, GOLD.light);
                canvas.fill(crown().scaled(unit * 3.2, unit * 3).moved(middle), down({GOLD.light, GOLD.main}));
                canvas.inner(field, {0, unit * 0.2}, unit * 0.6, {0x000000, 0.35});
            }};
}

void addDecks(Atlas& atlas, const std::string& two, const std::string& four, const Size& size,
              const std::optional<Tint>& back, bool hasJoker) {
    std::vector<Picture> pictures;
    std::vector<int> orders[2];
    const auto show = [&](const Picture& picture, std::initializer_list<int> decks) {
        // The index is taken before the picture is added, so it is the position that the picture
        // is about to get.
        for (const int deck : decks) orders[deck].push_back(int(pictures.size()));
        pictures.push_back(picture);
    };
    if (back) show(cardBack(size, *back), {0, 1});
    for (int card = 0; card < (hasJoker ? 53 : 52); ++card) {
        const auto* colors = card < 52 ? SUIT_COLORS[card / 13] : nullptr;
        // The joker has no colours, so the test for null must come first. Spades and hearts have
        // the same ink in both decks and get one picture each. With a back and no joker, 1 + 26 +
        // 2 * 26 = 79 pictures serve two decks of 53.
        if (!colors || colors[0] == colors[1]) {
            show(cardFace(card, size), {0, 1});
        } else {
            show(cardFace(card, size, 2), {0});
            show(cardFace(card, size, 4), {1});
        }
    }
    atlas.add(pictures, {{two, orders[0]}, {four, orders[1]}});
}

}  // namespace content
