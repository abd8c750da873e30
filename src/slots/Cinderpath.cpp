/*
 * Runs a picking game whose outcome is fixed by the script, not by the object the player taps.
 * `build` lays out the start page and the parts of the board that the levels share, then
 * `beginLevel` swaps in the frames, prompt and clickable areas of one level. `pick` takes the next
 * symbol of that level: a prize leads to the next level or the end page through timed `steps`, a
 * stop symbol leads to `lose`. `level` and the symbols left in `script.levels` carry the state
 * between these calls.
 */
#include "slots/Cinderpath.h"

#include "platform/display/RoundedRectangle.h"
#include "slots/SlotMachineConfig.h"
#include "widgets/QuadButton.h"

namespace slots {

namespace {

constexpr const char* STOP = "STOP";
constexpr Color YELLOW = 0xFFFF00, RED = 0xFF0000, DARK_RED = 0x8A1000;
/// How far a prize's text may extend beyond its object on each side. The first object is near the edge of the stage.
constexpr double LABEL_OVERHANG = 28;

/// The clickable objects of a level, and the position of its miner.
struct LevelLayout {
    const char* prompt;
    Rectangle spots[5];
    Point miner;
    // A negative x scale mirrors the miner, as in the last two levels.
    double minerScaleX, minerScaleY;
};

constexpr LevelLayout LEVEL_LAYOUTS[] = {
    {"Choose your favorite equipment.",
     {{34, 292, 177, 213}, {202, 165, 221, 234}, {419, 55, 209, 197}, {438, 275, 190, 234}, {638, 204, 196, 231}},
     {820, 182},
     1,
     1},
    {"Choose the trail that leads to your claim.",
     {{38, 356, 187, 141}, {195, 231, 192, 137}, {396, 333, 184, 144}, {746, 240, 188, 153}, {941, 318, 184, 146}},
     {500, 225},
     1,
     1},
    {"Choose the right entrance to your mine.",
     {{62, 267, 219, 197}, {405, 3, 188, 181}, {545, 223, 205, 223}, {742, 3, 243, 181}, {755, 270, 252, 254}},
     {580, 220},
     -0.9,
     0.9},
    {"Eureka! Choose the pail with the most gold.",
     {{228, 302, 151, 209}, {402, 195, 160, 208}, {580, 303, 178, 220}, {758, 205, 162, 202}, {944, 162, 163, 203}},
     {240, 220},
     -0.9,
     0.9},
};

}  // namespace

// One entry per element of `LEVEL_LAYOUTS`, each equal to the length of `spots`. A level needs
// that many symbols, because `pick` takes one and `lose` takes one for each of the other four
// objects.
const std::vector<size_t> Cinderpath::LEVEL_SIZES{5, 5, 5, 5};

Cinderpath::Cinderpath(std::shared_ptr<AssetManager> assets, PickScript script)
    : PickGame(std::move(assets), std::move(script),
               {.prefix = "Cinderpath", .titleSize = 92, .titleY = 55, .messageY = 195, .collectY = 560}) {}

// ---------------------------------------------------------------- layout

void Cinderpath::build() {
    addStart();
    addBoard();
}

void Cinderpath::addStart() {
    // Block touches to the machine behind this page.
    addPicture(*startPage, "Cinderpath_Start_End_Background", {})->setTouchable(true);
    addText(*startPage, {168, 15, 800, 100}, 68, "YOU'VE WON A BONUS!");
    addText(*startPage, {0, 108, STAGE_WIDTH, 130}, 90, "cinderpath");
    const auto panel = startPage->add<RoundedRectangle>(850, 115, 8, YELLOW);
    panel->moveTo(143, 250);
    panel->setAlpha(0.75);
    const auto intro = addText(*startPage, {148, 250, 840, 115}, 24,
                               "Your cinderpath awaits. Make your way to the mine, win some loot and advance to new "
                               "levels. Tame the wild west and win the grand prize!",
                               TTFonts::LATO);
    intro->setColor(BLACK);
    intro->clearGlow();
    addPicture(*startPage, "Cinderpath_Game_Miner", {688, 400})->setScale(0.7);
    addPlayButton("Cinderpath_Start_PlayNowBtn", {670, 538});
}

void Cinderpath::addBoard() {
    scene = board->add<MovieClip>(assets->textures("Cinderpath_Game_Background_"));
    map = board->add<MovieClip>(assets->textures("Cinderpath_Game_Map_"));
    map->moveTo(10, 10);
    miner = addPicture(*board, "Cinderpath_Game_Miner", {});
    addPicture(*board, "Cinderpath_Game_Bottom_Panel", {0, 517});
    addTotal({STAGE_WIDTH - 430, 5, 400, 55}, 36, "Total bonus: ")->setAlign(HorizontalAlign::LEFT);
    labelPrompt = addText(*board, {0, 530, STAGE_WIDTH, 100}, 38, "", TTFonts::LATO);
}

// ---------------------------------------------------------------- game

void Cinderpath::beginLevel(size_t number) {
    level = number;
    const LevelLayout& layout = LEVEL_LAYOUTS[level];
    // The frame number equals the level, so the background and map textures have to be in the same
    // order as `LEVEL_LAYOUTS`.
    scene->setCurrentFrame(level);
    map->setCurrentFrame(level);
    miner->moveTo(layout.miner.x, layout.miner.y);
    miner->setScaleX(layout.minerScaleX);
    miner->setScaleY(layout.minerScaleY);
    labelPrompt->setText(layout.prompt);

    // On the first level there is nothing to remove. Later, the old areas and labels go together,
    // since both are children of `spots`. The new sprite also takes touches again, which `pick`
    // had disabled on the old one.
    if (spots) board->removeChild(spots.get(), true);
    spots = board->add<Sprite>();
    labels.clear();
    for (size_t i = 0; i < std::size(layout.spots); ++i) {
        const Rectangle& box = layout.spots[i];
        const auto area = spots->add<QuadButton>(box.width, box.height);
        area->button->setAlpha(0);
        area->setScale(1, 1);
        area->moveTo(box.x, box.y);
        area->on(BaseAsset::CLICKED, this, [this, i] { pick(i); });
        // The first object of level 0 starts at 34 and is 177 wide, so its text box runs from 6 to
        // 239.
        labels.push_back(
            addText(*spots, {box.x - LABEL_OVERHANG, box.y, box.width + 2 * LABEL_OVERHANG, box.height}, 60));
    }
}

/// The player has one pick per level. Touches are disabled at once, so a quick second tap has no effect.
void Cinderpath::pick(size_t spot) {
    spots->setTouchable(false);
    // The symbol is removed so that `lose` hands out only the remaining ones.
    const std::string symbol = script.levels[level].front();
    script.levels[level].pop_front();
    reveal(spot, symbol);
    if (symbol == STOP) return lose(spot);
    win(symbol);
    // The total counts up at 1.2 seconds, before the board changes at 2.5. `level` stays the same
    // until then, so the lambda can add 1 when it runs.
    steps.after(1.2, this, &Cinderpath::countUp);
    if (level + 1 < std::size(LEVEL_LAYOUTS))
        steps.after(2.5, this, [this] { beginLevel(level + 1); });
    else
        steps.after(4, this, [this] { showEnd("You found the pail with the most gold and hit the jackpot!"); });
}

void Cinderpath::reveal(size_t spot, const std::string& symbol) {
    labels[spot]->setText(symbol == STOP ? "COLLECT" : shortPrize(symbol));
    labels[spot]->setColor(symbol == STOP ? RED : YELLOW);
    labels[spot]->setGlow({symbol == STOP ? WHITE : DARK_RED, 1, 5, 6});
}

/// Shows what the other objects contained.
void Cinderpath::lose(size_t spot) {
    // The remaining symbols go to the other objects in index order: after a tap on object 2, they
    // go to 0, 1, 3 and 4. The end page follows at 3.5 seconds, which leaves 2.5 seconds to see
    // them.
    steps.after(1, this, [this, spot] {
        for (size_t other = 0; other < labels.size(); ++other) {
            if (other == spot) continue;
            reveal(other, script.levels[level].front());
            script.levels[level].pop_front();
        }
    });
    steps.after(3.5, this, [this] { showEnd("You just need a little more practice. Better luck next time!"); });
}

}  // namespace slots
