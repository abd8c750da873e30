/*
 * Runs a pick game in which the player climbs four rows of boxes to a jackpot. The script holds
 * one queue of symbols per level, and a tapped box shows the next symbol of its queue.
 * `beginLevel` opens a row, `pick` handles each tap, and then either `advance` leads to the next
 * level or `lose` ends the game; after the last row, `beginLevel` calls `revealJackpot`.
 * `rows[level]` and `script.levels[level]` shrink together, so they must stay equally long
 * whenever a tap is possible.
 */
#include "slots/Brightmarch.h"

#include "slots/SlotMachineConfig.h"

namespace slots {

namespace {

constexpr const char* WAY_UP_SYMBOL = "NEXT_LEVEL_REVEAL_CURR";
constexpr double BOX = 122;
/// The width of the frame on each side of a box and of the jackpot, where no text fits.
constexpr double BOX_FRAME = 12, JACKPOT_FRAME = 26;

constexpr Point PLATES[] = {{885, 406}, {250, 486}, {626, 283}, {162, 258}};
constexpr Point ARROWS[] = {{567, 564}, {471, 383}, {345, 322}, {380, 227}};
constexpr Point ROW_POSITIONS[] = {{380, 485}, {130, 366}, {419, 243}, {110, 172}};
constexpr Point JACKPOT{562, 133};

}  // namespace

// One number for each of the four rows, and a last level with a single symbol, the jackpot's
// prize. `addRow` creates as many boxes as its number says.
const std::vector<size_t> Brightmarch::LEVEL_SIZES{5, 4, 3, 2, 1};

Brightmarch::Brightmarch(std::shared_ptr<AssetManager> assets, PickScript script)
    : PickGame(std::move(assets), std::move(script),
               {.prefix = "Brightmarch", .titleSize = 62, .titleY = 100, .messageY = 190, .collectY = 520}) {}

// ---------------------------------------------------------------- layout

void Brightmarch::build() {
    const auto dim = make<Quad>(STAGE_WIDTH, STAGE_HEIGHT, BLACK);
    dim->setAlpha(0.7);
    // Index 0 puts the dimmed layer behind the pages that are already children.
    addChildAt(dim, 0);
    addStart();
    addBoard();
}

void Brightmarch::addStart() {
    addPicture(*startPage, "Brightmarch_Start_End_Background", {});
    addCentred(*startPage, "Brightmarch_Start_Title", {568, 80});
    addCentred(*startPage, "Brightmarch_Start_Rules", {538, 300});
    addPlayButton("Brightmarch_Start_PlayNowBtn", {669, 538});
}

void Brightmarch::addBoard() {
    addPicture(*board, "Brightmarch_Game_Background", {});
    for (size_t i = 0; i < rows.size(); ++i) {
        const std::string number = std::to_string(i + 1);
        plates[i] = addCentred(*board, "Brightmarch_Game_Level_" + number, PLATES[i]);
        arrows[i] = addCentred(*board, "Brightmarch_Game_Arrow_" + number, ARROWS[i]);
        // `beginLevel` shows a plate when its row opens, and an arrow when the row has been
        // passed.
        for (const auto& picture : {plates[i], arrows[i]}) picture->setVisible(false);
    }
    jackpot = addCentred(*board, "Brightmarch_Game_Jackpot", JACKPOT);
    jackpot->setVisible(false);
    const double textWidth = jackpot->width() - 2 * JACKPOT_FRAME;
    labelJackpot =
        addText(*board, {JACKPOT.x - textWidth / 2, JACKPOT.y - jackpot->height() / 2 + 18, textWidth, 90}, 56);
    for (size_t i = 0; i < rows.size(); ++i) addRow(i);
    addTotal({735, 85, 370, 80}, 60);
    labelMessage = addText(*board, {670, 155, 500, 70}, 50);
}

void Brightmarch::addRow(size_t number) {
    Point place = ROW_POSITIONS[number];
    for (size_t i = 0; i < LEVEL_SIZES[number]; ++i) {
        Box box;
        box.picture = board->add<MovieClip>(assets->textures("Brightmarch_Game_Box_"));
        box.picture->moveTo(place.x, place.y);
        box.text = addText(*board, {place.x + BOX_FRAME, place.y, BOX - 2 * BOX_FRAME, BOX}, 32);
        box.area = board->add<QuadButton>(BOX, BOX);
        // The area only takes the taps. Its face is transparent so that the box's picture below it
        // stays visible.
        box.area->button->setAlpha(0);
        box.area->setScale(1, 1);
        box.area->moveTo(place.x, place.y);
        box.area->setEnabled(false);
        // The listener holds its own copy of the box, which stays valid after `pick` has erased
        // the box from its row.
        box.area->on(BaseAsset::CLICKED, this, [this, box] { pick(box); });
        rows[number].push_back(box);
        // Neighbours overlap by one pixel and start at whole pixels: from 380, a picture 122.6
        // wide puts the next box at 501, not 501.6.
        place.x = std::trunc(place.x + box.picture->width() - 1);
    }
}

void Brightmarch::showMessage(const std::string& message) {
    labelMessage->setText(message);
    // A new message also makes the shown total catch up, so prizes are won before the message that
    // should count them.
    countUp();
}

void Brightmarch::showPicksLeft() { showMessage(std::to_string(picks) + (picks > 1 ? " PICKS" : " PICK")); }

// ---------------------------------------------------------------- game

void Brightmarch::beginLevel(size_t number) {
    level = number;
    if (level > 0) arrows[level - 1]->setVisible(true);
    // Level 4 has no boxes. This check must come before the accesses to `plates` and `rows`, which
    // end at index 3.
    if (level == rows.size()) return revealJackpot();
    plates[level]->setVisible(true);
    for (const Box& box : rows[level]) {
        box.picture->setCurrentFrame(CLOSED);
        box.area->setEnabled(true);
    }
    // Five boxes give four picks, so a player without luck leaves exactly one box closed.
    picks = int(rows[level].size()) - 1;
    showPicksLeft();
}

void Brightmarch::pick(const Box& box) {
    box.area->setEnabled(false);
    auto& row = rows[level];
    // Boxes are compared by their area, which is unique to each. From here on, the row holds only
    // closed boxes.
    std::erase_if(row, [&](const Box& other) { return other.area == box.area; });
    // The script decides the order of the symbols, so the result is the same whichever box is
    // tapped.
    const std::string symbol = script.levels[level].front();
    script.levels[level].pop_front();
    reveal(box, symbol);
    // The way up isn't a prize and costs no pick. It even counts on the last pick, since the check
    // for a loss comes later.
    if (symbol == WAY_UP_SYMBOL) return advance();
    win(symbol);
    if (--picks == 0) return lose();
    showPicksLeft();
}

void Brightmarch::reveal(const Box& box, const std::string& symbol) {
    box.picture->setCurrentFrame(symbol == WAY_UP_SYMBOL ? WAY_UP : OPEN);
    if (symbol != WAY_UP_SYMBOL) box.text->setText(shortPrize(symbol));
}

void Brightmarch::disableRow() {
    for (const Box& box : rows[level]) box.area->setEnabled(false);
}

/// Finding the way up also wins all remaining prizes of the level.
void Brightmarch::advance() {
    disableRow();
    showMessage("ADVANCE");
    // The way up was already taken from the queue by `pick`. If it was the second symbol of five,
    // the three that are left are won here.
    for (const std::string& prize : script.levels[level]) win(prize);
    steps.after(0.5, this, [this] {
        // Opens the remaining boxes half a second after their prizes were won, and empties the
        // level's queue.
        for (const Box& box : rows[level]) {
            const std::string symbol = script.levels[level].front();
            script.levels[level].pop_front();
            if (symbol != WAY_UP_SYMBOL) reveal(box, symbol);
        }
        // The text doesn't change. The call is repeated for its `countUp`, because the remaining
        // prizes were won after the first message.
        showMessage("ADVANCE");
    });
    // Must run after the previous step, which still needs `level` to be the row that was passed.
    steps.after(1.25, this, [this] { beginLevel(level + 1); });
}

/// Shows the prizes that were missed.
void Brightmarch::lose() {
    disableRow();
    showMessage("GAME OVER");
    steps.after(0.5, this, [this] {
        // Covers the rest of this row and the complete rows above, without winning anything. After
        // a loss on level 1, that is one box here, then three and two. Each box shows the symbol
        // at its own index, so way-up symbols appear too.
        for (size_t i = level; i < rows.size(); ++i)
            for (size_t box = 0; box < rows[i].size(); ++box) reveal(rows[i][box], script.levels[i][box]);
    });
    steps.after(3, this, [this] { showEnd("You just need a little more practice. Better luck next time!"); });
}

void Brightmarch::revealJackpot() {
    const std::string& prize = script.levels[level].front();
    jackpot->setVisible(true);
    // The prize is shown in full, while the boxes use `shortPrize`.
    labelJackpot->setText(prize);
    win(prize);
    steps.after(0.5, this, [this] { showMessage("AMAZING WIN!"); });
    steps.after(3, this, [this] { showEnd("You gave Brightmarch a run for its money and won the jackpot!"); });
}

}  // namespace slots
