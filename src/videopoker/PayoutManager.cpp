/*
 * Shows the payouts as rows in a scrolling list, in front of one background image per bet column.
 * `build` creates the columns, the list and the arrows, and must run before `initRows` fills the
 * list. The current bet and a win are marked independently: `selectColumn` changes only the column
 * backgrounds, while `highlightWin` and `resetWinHighlight` change the rows and scroll the list.
 * The arrows follow the scroll position.
 */
#include "videopoker/PayoutManager.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/event/Tween.h"

namespace videopoker {

namespace {

constexpr double TITLE_WIDTH = 300, SCROLL_SECONDS = 1.2, OTHERS_ALPHA = 0.3;

}  // namespace

PayoutRow::PayoutRow(const VideoPokerConfig& config, HandRankPayout row) : payout(std::move(row)), config(config) {
    const VideoPokerLayout& layout = config.layout;
    const SSFonts font(layout.PAYOUT_FONT_NAME, layout.PAYOUT_FONT_SIZE, layout.PAYOUT_FONT_COLOR);
    const auto addText = [&](double x, double width, const std::string& text) {
        const auto field = add<TextField>(width, layout.PAYOUT_ROW_PADDING, text, font);
        field->setX(x);
        field->shrinkToFit();
        field->setTouchable(false);
        return field;
    };
    payoutTitle = addText(layout.PAYOUT_TITLE_X, TITLE_WIDTH, boost::to_upper_copy(payout.name));
    payoutTitle->setAlign(HorizontalAlign::LEFT);
    // A row with fewer payouts than bets gets empty texts for the rest, so `highlight` can use
    // every field without a null check.
    for (size_t i = 0; i < payoutBets.size(); ++i)
        payoutBets[i] = addText(layout.PAYOUT_BETS[i].x, layout.PAYOUT_BETS[i].width,
                                i < payout.payouts.size() ? payout.payouts[i] : "");
}

void PayoutRow::highlight(int coins) {
    const auto color = [&](bool stands) {
        return stands ? config.layout.PAYOUT_HIGHLIGHT_COLOR : config.layout.PAYOUT_FONT_COLOR;
    };
    payoutTitle->setColor(color(coins > 0));
    // Coins count from 1 and fields from 0: 3 coins colour the field at index 2, and 0 matches
    // none.
    for (size_t i = 0; i < payoutBets.size(); ++i) payoutBets[i]->setColor(color(int(i) + 1 == coins));
}

// ---------------------------------------------------------------- the table

void PayoutManager::build() {
    const VideoPokerLayout& layout = config.layout;
    const auto& textures = config.textureManager;
    if (textures.videoPokerPayTableBackground)
        add<Image>(textures.videoPokerPayTableBackground)
            ->moveTo(layout.PAYOUT_BACKGROUND_X, layout.PAYOUT_ROWS_BACKGROUND_Y);
    for (const auto& [x, width] : layout.PAYOUT_COL_BG) {
        const auto column = add<Image>(textures.videoPokerPayoutColumns);
        column->setSize(width, layout.PAYOUT_COL_BG_HEIGHT);
        column->moveTo(layout.PAYOUT_ROWS_BACKGROUND_X + x, layout.PAYOUT_ROWS_BACKGROUND_Y + layout.PAYOUT_COL_BG_Y);
        // Stays hidden until `selectColumn` picks the column of the current bet.
        column->setVisible(false);
        columns.push_back(column);
    }
    // Measured before the list and the arrows are added, so that they don't count. With a height
    // of 300, a top of 10 and rows of 30, 280 / 30 is rounded to 9 rows, which gives a list height
    // of 270. Rounding can also go up: 290 / 30 gives 10 rows.
    const Rectangle all = bounds(this);
    // Use a multiple of the row height, so that no row is cut off at the start.
    const double rowHeight = layout.PAYOUT_ROW_PADDING,
                 height = std::round((all.height - 2 * layout.PAYOUT_TOP) / rowHeight) * rowHeight;
    list = add<controls::ScrollContainer>();
    list->setElastic(false);
    list->setBar(controls::ScrollContainer::Bar::NONE);
    // The list starts at x = 0, so this width takes it to the right edge of the measured area.
    list->setSize(all.x + all.width, height);
    list->setY(layout.PAYOUT_TOP);
    list->on(controls::ScrollContainer::SCROLL, this, &PayoutManager::showArrows);

    const auto addArrow = [&](const TexturePtr& picture, const Point& place) {
        const auto arrow = add<Image>(picture);
        arrow->moveTo(place.x, place.y);
        arrow->setTouchable(false);
        return arrow;
    };
    upArrow = addArrow(textures.videoPokerPayTableUp, layout.PAYOUT_UP_ARROW);
    downArrow = addArrow(textures.videoPokerPayTableDown, layout.PAYOUT_DOWN_ARROW);
}

/// After a reconnect the server sends the same pay table again. In this case keep the rows, so that a win stays
/// highlighted.
void PayoutManager::initRows(const std::vector<HandRankPayout>& payouts) {
    if (std::ranges::equal(rows, payouts, {}, [](const auto& row) { return row->payout; })) return;
    // The exchange empties `rows` before the new ones are added, so their positions count from
    // zero again.
    for (const auto& row : std::exchange(rows, {})) row->removeFromParent(true);
    for (const HandRankPayout& payout : payouts) {
        const auto row = list->page().add<PayoutRow>(config, payout);
        // `rows` doesn't contain the new row yet, so its size is the row's index. The third row
        // lies two row heights down.
        row->setY(config.layout.PAYOUT_ROW_PADDING * double(rows.size()));
        rows.push_back(row);
    }
    list->readjustLayout();
    list->setScrollPosition(0);
    // New rows can change the end of the list without a scroll event, so the arrows are updated
    // here directly.
    showArrows();
}

void PayoutManager::selectColumn(int coins) {
    // A number without a column, such as 0, hides them all.
    for (size_t i = 0; i < columns.size(); ++i) columns[i]->setVisible(int(i) + 1 == coins);
}

const HandRankPayout* PayoutManager::find(const std::string& rank) const {
    const auto row = std::ranges::find(rows, rank, [](const auto& one) { return one->payout.rank; });
    // The pointer leads into a row. It becomes invalid when `initRows` replaces the rows, so don't
    // store it.
    return row == rows.end() ? nullptr : &(*row)->payout;
}

// ---------------------------------------------------------------- a win

void PayoutManager::highlightWin(const std::string& rank, int coins) {
    for (size_t i = 0; i < rows.size(); ++i) {
        const bool hasWon = rows[i]->payout.rank == rank;
        rows[i]->highlight(hasWon ? coins : 0);
        rows[i]->setAlpha(hasWon ? 1 : OTHERS_ALPHA);
        // Scrolls to whichever end is nearer to the winning row. With 9 rows, indices 0 to 4
        // scroll to the top and 5 to 8 to the end. If no row has this rank, all rows are dimmed
        // and the list doesn't move.
        if (hasWon) scrollTo(i > rows.size() / 2 ? list->maxScrollPosition() : 0);
    }
}

void PayoutManager::resetWinHighlight() {
    for (const auto& row : rows) {
        row->highlight(0);
        row->setAlpha(1);
    }
    scrollTo(0);
}

void PayoutManager::scrollTo(double position) {
    using controls::ScrollContainer;
    tween(*list, SCROLL_SECONDS).to<&ScrollContainer::scrollPosition, &ScrollContainer::setScrollPosition>(position);
}

/// Shows an arrow if there are more rows in its direction. The tolerance is needed because the measured end varies
/// slightly.
void PayoutManager::showArrows() {
    constexpr double TOLERANCE = 0.5;
    const double place = list->scrollPosition(), end = list->maxScrollPosition();
    upArrow->setVisible(place > TOLERANCE);
    // With an end of 90, the arrow disappears from 89.5 on. With an end of 0, both arrows are
    // hidden.
    downArrow->setVisible(place < end - TOLERANCE);
}

}  // namespace videopoker
