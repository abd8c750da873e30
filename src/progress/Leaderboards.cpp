/*
 * Fills three columns of ranked players from one web request, either as weekly rows or as world
 * records. A derived `build` first creates `list` and then calls `Leaderboard::build`, which sends
 * the request. When the reply arrives, the base class finds a category's entries through the
 * virtual `fieldOf` and hands them to the virtual `fillColumn`, which adds the rows. `CATEGORIES`
 * ties this together: its index is the column number, and its entries supply titles, colours, keys
 * and textures.
 */
#include "progress/Leaderboards.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "shell/DialogParts.h"
#include "widgets/Avatar.h"

namespace progress {

using boost::json::value;

struct LeaderCategory {
    const char* title;
    Color color;
    /// Keys of the category's lists in the reply.
    const char *weekly, *worldRecord;
    /// Texture names: the column header of the weekly leaderboard, and the background of a record holder.
    const char *headerCell, *topSquare;
    // If true, `WorldRecordsTop1ListItem` puts a coin beside the value.
    bool isChips;
};

namespace {

// The order is that of the columns from left to right. Both `fillColumn` methods index their own
// `COLUMNS` by it, so another category also needs a further position in each.
constexpr LeaderCategory CATEGORIES[] = {
    {"Total Hands (& Spins)", 0xB22AD6, "weekly_hands_spins", "world_record_hands_spins", "cellPurple",
     "purpleTopSquare", false},
    {"Biggest Winner", 0x5B7EC5, "weekly_biggest_win", "world_record_biggest_win", "cellBlue", "blueTopSquare", true},
    {"Most Chips", 0x66BD64, "weekly_most_chips", "world_record_most_chips", "cellGreen", "greenTopSquare", true},
};

/// Scales the text down if it doesn't fit into the box.
std::shared_ptr<TextField> writeLine(Sprite& to, const Rectangle& box, const std::string& text, const SSFonts& font,
                                     HorizontalAlign align = HorizontalAlign::CENTER) {
    const auto line = to.add<TextField>(box.width, box.height, text, font);
    line->setAlign(align);
    line->setAutoScale(true);
    line->moveTo(box.x, box.y);
    line->setTouchable(false);
    return line;
}

// The background is added first, because later children cover it. A weekly row of 226 leaves 226 -
// 38 - 14 = 174 for the text, from 44 to 218. The name takes the upper half and the value the
// lower one.
void fillRow(Sprite& row, const value& entry, const LeaderCategory& category, int rank, const Point& size,
             const TexturePtr& background, const TexturePtr& medal) {
    constexpr double RANK = 38;
    row.add<Image>(background);
    if (medal) {
        const auto picture = row.add<Image>(medal);
        picture->moveTo(2, (size.y - picture->height()) / 2);
    } else {
        writeLine(row, {2, 0, RANK, size.y}, std::to_string(rank), titleFont(26, category.color));
    }
    const double width = size.x - RANK - 14;
    writeLine(row, {RANK + 6, 2, width, size.y / 2}, textOf(at(entry, "nickname")), titleFont(15),
              HorizontalAlign::LEFT);
    writeLine(row, {RANK + 6, size.y / 2 - 1, width, size.y / 2},
              StringUtil::injectCommas(numberOrNaN(at(entry, "awardValue"))), plainFont(15), HorizontalAlign::RIGHT);
}

}  // namespace

// ---------------------------------------------------------------- rows

LeadersListItem::LeadersListItem(const value& itemVO, int rank, const LeaderCategory& category,
                                 const AssetManager& assets) {
    constexpr const char* MEDALS[] = {"firstMedal", "secondMedal", "thirdMedal"};
    // Ranks must start at 1, as `rank - 1` is the index of the medal. From rank 4 on there is
    // none, and `fillRow` writes the number instead.
    fillRow(*this, itemVO, category, rank, {LIST_ITEM_WIDTH, LIST_ITEM_HEIGHT},
            assets.texture(rank % 2 ? "cellDarkTan" : "cellTan"),
            rank <= int(std::size(MEDALS)) ? assets.texture(MEDALS[rank - 1]) : nullptr);
}

WorldRecordsListItem::WorldRecordsListItem(const value& itemVO, int rank, const LeaderCategory& category,
                                           const AssetManager& assets) {
    // The textures are swapped compared with the weekly rows, because the first row of this kind
    // has rank 2. Both lists thus begin with the dark one.
    fillRow(*this, itemVO, category, rank, {LIST_ITEM_WIDTH, LIST_ITEM_HEIGHT},
            assets.texture(rank % 2 ? "cellTan" : "cellDarkTan"), nullptr);
}

WorldRecordsTop1ListItem::WorldRecordsTop1ListItem(const value& itemVO, const LeaderCategory& category,
                                                   const AssetManager& assets) {
    constexpr double MIDDLE = LIST_ITEM_WIDTH / 2, AVATAR = 118, EDGE = 6, COIN_OFFSET = 12, FIGURE_Y = 167;
    add<Image>(assets.texture(category.topSquare));
    const auto avatar = add<MovieClip>(GlobalAssets::getTextureVector("avatar_"));
    showAvatar(*avatar, textOf(at(itemVO, "avatar_id")));
    avatar->setSize(AVATAR, AVATAR);
    avatar->moveTo(MIDDLE - AVATAR / 2, EDGE);

    const auto write = [this](double x, double y, const std::string& text, int size) {
        return writeLine(*this, {x + 8, y, LIST_ITEM_WIDTH - 16, 22}, text, titleFont(size, WHITE));
    };
    const std::string award = textOf(at(itemVO, "awardValue"));
    write(0, 128, category.title, 17);
    write(0, 148, textOf(at(itemVO, "nickname")), 16);
    const auto figure = write(category.isChips ? COIN_OFFSET : 0, FIGURE_Y, award, 17);
    if (!category.isChips) return;
    const auto coin = add<Image>(assets.texture("smallCoin"));
    // The value is centred 12 to the right of the middle to leave room for the coin, which ends 4
    // before the text. For text 100 wide and a coin 20 wide, 112 + 12 - 50 - 20 - 4 = 50: the coin
    // fills 50 to 70 and the text starts at 74.
    coin->moveTo(MIDDLE + COIN_OFFSET - figure->textBounds().width / 2 - coin->width() - 4,
                 FIGURE_Y + (22 - coin->height()) / 2);
}

// ---------------------------------------------------------------- leaderboards

void Leaderboard::build() {
    // The listener is added before the request, so that the reply can't arrive unheard.
    service->on(VozudiService::SUCCESSFUL, this, &Leaderboard::onGetLeaderboardSuccess);
    service->callGetLeaderboard();
}

void Leaderboard::onGetLeaderboardSuccess(const std::string& text) {
    const value reply = parsed(text);
    // Emptying the page lets a further reply replace the rows instead of adding to them. A
    // category without a list in the reply leaves its column empty, and the others are still
    // filled.
    list->page().removeChildren(true);
    for (size_t column = 0; column < std::size(CATEGORIES); ++column)
        if (const auto* entries = at(reply, "payload", fieldOf(CATEGORIES[column])).if_array())
            fillColumn(column, *entries);
    list->readjustLayout();
}

void WeeklyLeaderboard::build() {
    constexpr double WIDTH = 688, HEIGHT = 372, HEADER = 40, SPACING = 4;
    for (size_t column = 0; column < std::size(CATEGORIES); ++column) {
        const auto header = add<Image>(assets->texture(CATEGORIES[column].headerCell));
        // The headers start at 0, 230 and 460, one unit left of the rows in `fillColumn`, so both
        // have to be moved together.
        header->setX(double(column) * (LeadersListItem::LIST_ITEM_WIDTH + SPACING));
        writeLine(*this, {header->x() + 8, 0, LeadersListItem::LIST_ITEM_WIDTH - 16, HEADER}, CATEGORIES[column].title,
                  titleFont(18, WHITE));
    }
    list = add<controls::ScrollContainer>();
    list->setSize(WIDTH, HEIGHT);
    list->setY(HEADER + SPACING);
    addText(*this, {0, HEADER + HEIGHT + 10, WIDTH, HorizontalAlign::RIGHT},
            "*Weekly Leaderboards run Sunday to Sunday at Midnight PT", plainFont(14));
    // Comes last, because the reply's handler needs `list`.
    Leaderboard::build();
}

const char* WeeklyLeaderboard::fieldOf(const LeaderCategory& category) const { return category.weekly; }

void WeeklyLeaderboard::fillColumn(size_t column, const boost::json::array& entries) {
    constexpr double COLUMNS[] = {1, 231, 461};
    // Nine rows of 40 take 360, which fits into the list's height of 372 without scrolling.
    constexpr size_t MAX_ROWS = 9;
    for (size_t i = 0; i < std::min(entries.size(), MAX_ROWS); ++i)
        list->page()
            .add<LeadersListItem>(entries[i], int(i) + 1, CATEGORIES[column], *assets)
            ->moveTo(COLUMNS[column], double(i) * LeadersListItem::LIST_ITEM_HEIGHT);
}

void WorldRecords::build() {
    list = add<controls::ScrollContainer>();
    list->setSize(687, 417);
    Leaderboard::build();
}

const char* WorldRecords::fieldOf(const LeaderCategory& category) const { return category.worldRecord; }

void WorldRecords::fillColumn(size_t column, const boost::json::array& entries) {
    constexpr double COLUMNS[] = {2, 232, 462}, TOP = 6;
    // The record holder takes 192 at the top, and rows of 38 follow: entry 1 at 6 + 192 = 198,
    // entry 2 at 236. The number of rows isn't limited here, unlike in the weekly list.
    for (size_t i = 0; i < entries.size(); ++i)
        if (i == 0)
            list->page()
                .add<WorldRecordsTop1ListItem>(entries[i], CATEGORIES[column], *assets)
                ->moveTo(COLUMNS[column], TOP);
        else
            list->page()
                .add<WorldRecordsListItem>(entries[i], int(i) + 1, CATEGORIES[column], *assets)
                ->moveTo(COLUMNS[column], TOP + WorldRecordsTop1ListItem::LIST_ITEM_HEIGHT +
                                              double(i - 1) * WorldRecordsListItem::LIST_ITEM_HEIGHT);
}

}  // namespace progress
