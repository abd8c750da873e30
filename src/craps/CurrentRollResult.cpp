/*
 * Shows the outcome of a roll in two ways: large, with the dealer's call, and as a row in a short
 * history. The large view is rebuilt from nothing for each roll, while the history keeps its rows
 * in a deque, newest first, and lays them out again after each addition. Both take their die
 * pictures from CrapsTextureManager::face.
 */
#include "craps/CurrentRollResult.h"

#include "core/SoundManager.h"

namespace craps {

namespace {

/// The dealer's call for each total, and for a pair if it has a different one.
constexpr struct {
    // Rows run from total 2 to 12 without gaps, since callFor uses total - 2 as the index. An
    // omitted pair is null.
    const char *call, *pair;
} TOTALS[] = {
    {"CRAPSTwo_MALE"},
    {"CRAPSThree_MALE"},
    {"CRAPS4EasyFour_MALE", "CRAPS4HardFour_MALE"},
    {"CRAPSFive_MALE"},
    {"CRAPS6EasySix_MALE", "CRAPS6HardSix_MALE"},
    {"CRAPS7Natural_MALE"},
    {"CRAPS8EasyEight_MALE", "CRAPS8HardEight_MALE"},
    {"CRAPS9_MALE"},
    {"CRAPS10EasyTen_MALE", "CRAPS10HardTen_MALE"},
    {"CRAPSYoLeven_MALE"},
    {"CRAPSCraps12MALE"},
};

}  // namespace

// 4 and 4 give row 6 and its pair call "CRAPS8HardEight_MALE", 5 and 3 the easy one. 1 and 1 are a
// pair too, but that row has no pair call, so "CRAPSTwo_MALE" is used.
const char* CurrentRollResult::callFor(int die1, int die2) {
    const int total = die1 + die2;
    if (total < 2 || total > 12) return "";
    const auto& [call, pair] = TOTALS[total - 2];
    return die1 == die2 && pair ? pair : call;
}

void CurrentRollResult::showCurrentRollResult(int die1, int die2, bool isFirstLeft) {
    constexpr double LEFT = -20, RIGHT = 60;
    const auto& pictures = config.textureManager;
    // Without this, the dice and total of the previous roll would stay beneath the new ones.
    clearAssets();
    add<Image>(CrapsTextureManager::face(pictures.dice_final_A, die1))->setX(isFirstLeft ? LEFT : RIGHT);
    add<Image>(CrapsTextureManager::face(pictures.dice_final_B, die2))->setX(isFirstLeft ? RIGHT : LEFT);
    const auto total = add<TextField>(150, 100, std::to_string(die1 + die2), config.fontManager.fontFinalResultBig);
    total->setBold(true);
    total->moveTo(125, -2);
    playSound(callFor(die1, die2));
}

// ---------------------------------------------------------------- the history

void RollHistory::build() { add<Image>(config.textureManager.roll_history_bg); }

// Results other than WIN and LOSS are yellow.
const SSFonts& RollHistory::fontFor(ResultType result) const {
    const auto& fonts = config.fontManager;
    return result == ResultType::WIN    ? fonts.fontRollHistoryBlue
           : result == ResultType::LOSS ? fonts.fontRollHistoryRed
                                        : fonts.fontRollHistoryYellow;
}

void RollHistory::AddRollResults(int die1, int die2, ResultType result) {
    constexpr size_t MAX_ROWS = 10;
    constexpr double FIRST_DIE = 28, SECOND_DIE = 48;
    const auto line = add<Sprite>();
    const auto& faces = config.textureManager.dice_hist;
    line->add<Image>(CrapsTextureManager::face(faces, die1))->setX(FIRST_DIE);
    line->add<Image>(CrapsTextureManager::face(faces, die2))->setX(SECOND_DIE);
    const auto total = line->add<TextField>(40, 27, std::to_string(die1 + die2), fontFor(result));
    total->setBold(true);
    rows.push_front({line, total});
    if (rows.size() > MAX_ROWS) {
        // The line is also a child of this sprite, so it must leave the display as well as the
        // deque. One removal is enough because each call adds one row.
        rows.back().line->removeFromParent(true);
        rows.pop_back();
    }
    arrange();
}

/// The newest row has a gap below it and a larger total.
void RollHistory::arrange() {
    constexpr double TOP = 42, STEP = 25, GAP = 6;
    for (size_t i = 0; i < rows.size(); ++i) {
        const auto& [line, total] = rows[i];
        const bool isNewest = i == 0;
        // The newest row is at 42 + 25 = 67, the second at 42 + 50 + 6 = 98, and the tenth at 298.
        line->setY(TOP + double(i + 1) * STEP + (isNewest ? 0 : GAP));
        // Scale and position are set for older rows too, because the row that was newest until now
        // must shrink back.
        total->setScale(isNewest ? 1.1 : 1);
        total->moveTo(isNewest ? -7 : -3, isNewest ? -8 : -6);
    }
}

}  // namespace craps
