/*
 * Turns the counters of a session into text and shows it on a scrollable page. `build` creates the
 * page with a placeholder message, and `updateStatsTab` replaces that message, so `build` must
 * have run before the first update. Counters arrive as text and are inserted unchanged, without
 * any arithmetic.
 */
#include "poker/StatsWidget.h"

#include "poker/PokerFontManagerGpu.h"

namespace poker {

namespace {

constexpr const char* NONE = "NO STATISTICS ARE AVAILABLE FOR THIS GAME TYPE.";

}  // namespace

std::string StatsParser::getAvailableSoonMessage(int gameType) {
    return gameType == PokerConstants::GAME_HOLDEM ? "STATS WILL BE AVAILABLE AFTER YOU PLAY AT LEAST 1 HAND." : NONE;
}

std::string StatsParser::parseStats(const Stats& stats, int gameType) {
    if (gameType != PokerConstants::GAME_HOLDEM) return NONE;
    // A counter that is missing counts as "0", so an empty map still gives a complete text.
    const auto figure = [&](const char* name) {
        const auto found = stats.find(name);
        return found == stats.end() ? std::string("0") : found->second;
    };
    // Compares text, so only exactly "1" is singular: "1 hand", but "0 hands" and "2 hands".
    const auto many = [](const std::string& count) { return count == "1" ? "" : "s"; };
    const std::string hands = figure("Hands-Dealt");
    std::string text =
        "During this Poker Session you were dealt " + hands + " hand" + many(hands) + " and saw the flop:\n";
    constexpr const char* SEATS[][3] = {{"FlopInBB-Counter", "BBSeat-Counter", "the big blind"},
                                        {"FlopInSB-Counter", "SBSeat-Counter", "the small blind"},
                                        {"FlopInRS-Counter", "RSeat-Counter", "other positions"}};
    // With 3 flops in 5 big blinds, the line reads "3 of 5 times while in the big blind". The
    // plural follows the second number.
    for (const auto& [flops, seats, place] : SEATS)
        text += "\t " + figure(flops) + " of " + figure(seats) + " time" + many(figure(seats)) + " while in " + place +
                "\n";
    return text + "\nPots won with showdown: " + figure("Showdown-Wins") +
           "\nPots won without showdown: " + figure("Wins-Without-Showdown") + "\n\n";
}

void StatsWidget::build() {
    addWidgetBackground(*this, config);
    page = addWidgetPage(*this, config, 2);
    text =
        page->page().add<TextField>(config.layout->widgets.width - 30, 14,
                                    StatsParser::getAvailableSoonMessage(config.gameType), config.fontsGpu->fontWidget);
    text->setAlign(HorizontalAlign::LEFT);
    text->setAutoSize(AutoSize::VERTICAL);
    text->setX(4);
}

void StatsWidget::updateStatsTab(const StatsParser::Stats& stats) {
    text->setText(StatsParser::parseStats(stats, config.gameType));
    // The text field grows with its content, so the page must be laid out again after each change
    // of the text.
    page->readjustLayout();
}

}  // namespace poker
