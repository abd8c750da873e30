#include "content/kit.h"

using namespace content;

// The dialogs for puzzles: the list, the board and the history.

namespace {

constexpr Tint SAND{0xFFF6DF, 0xFBE7BF, 0xEBCB92, 0xA9753A}, DARK_SAND{0xF7E0B4, 0xEBCB94, 0xD6AC6A, 0x8E5E2C};

Picture row(const Tint& tint) {
    constexpr Size SIZE{730, 108};
    return {SIZE, [=](Canvas& canvas) {
                const Shape shape = rectangle(Box(SIZE).inset(2), 12);
                canvas.fill(shape, down({tint.light, tint.main, tint.dark}));
                canvas.line(shape, 2, Color(tint.edge, 0.6));
                // The puzzle's picture covers this area as soon as it is loaded.
                const Shape tray = rectangle({8, 14, 92, 84}, 10);
                canvas.fill(tray, Color(PLUM, 0.2));
                canvas.inner(tray, {0, 2}, 4, Color(BLACK, 0.35));
            }};
}

/// The background of the board: a header for the name and an arrow, a shelf for the pieces on the left, and space for
/// the remaining time below the board.
Picture boardDialog() {
    constexpr Size SIZE{1000, 620};
    return {SIZE, [=](Canvas& canvas) {
                canvas.place(parchment(SIZE), {});
                const Shape shelf = rectangle({30, 86, 240, 516}, 14), table = rectangle({290, 94, 620, 419}, 14);
                for (const Shape& shape : {shelf, table}) {
                    canvas.fill(shape, Color(PLUM, 0.16));
                    canvas.inner(shape, {0, 2}, 6, Color(BLACK, 0.35));
                }
            }};
}

Picture backArrow() { return roundButton(58, BLUE, arrow().turned(180)); }

Picture divider() {
    return {{200, 8}, [](Canvas& canvas) {
                canvas.fill(rectangle({0, 3, 200, 2}), across({Color(BROWN, 0), BROWN, Color(BROWN, 0)}));
                canvas.fill(suit(Suit::DIAMONDS).scaled(8).moved(100, 4), BROWN);
            }};
}

}  // namespace

void draw(Album& album) {
    const std::string folder = PACKAGES + "dialog/collectables/";
    for (const std::string& list : {folder + "collectables_games/", folder + "collectables_history/"}) {
        album.picture(list + "close_orange.png", roundButton(58, ORANGE, cross()));
        album.picture(list + "current_button.png", button({180, 50}, GREEN, "CURRENT"));
        album.picture(list + "history_button.png", button({180, 50}, BLUE, "HISTORY"));
    }
    const std::string games = folder + "collectables_games/", board = folder + "collectables_puzzle/";
    album.picture(games + "tan_lrgcell_bg.png", row(SAND));
    album.picture(games + "darktan_lrgcell_bg.png", row(DARK_SAND));
    album.picture(games + "play_button.png", button({100, 54}, GREEN, "PLAY"));
    album.picture(games + "view_button.png", button({100, 54}, BLUE, "VIEW"));
    album.picture(games + "end_button.png", button({100, 54}, RED, "END"));

    album.picture(board + "bg_collectibles_game.png", boardDialog());
    album.picture(board + "back_arrow.png", backArrow());
    album.picture(board + "divider_bar.png", divider());
    album.picture(board + "close_orange.png", roundButton(58, ORANGE, cross()));
}
