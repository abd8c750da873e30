#include "lobby/PokerGameListDescriptor.h"

#include "services/RestOptions.h"

namespace lobby {

namespace {

struct Column {
    const char* header;
    double width;
};

constexpr Column CASH_GAMES[] = {{"Type", 60},   {"Table Name", 284}, {"Stakes", 132},   {"Limit", 132},
                                 {"Seats", 132}, {"Players", 132},    {"Hands/Hr", 132}, {"Avg. Pot", 132}};
constexpr Column RUSH_GAMES[] = {{"Type", 60},     {"Name", 284},     {"Stakes", 132},    {"Limit", 132},
                                 {"Players", 132}, {"Avg. Pot", 132}, {"Plrs/Flop", 132}, {"Hands/Hr", 132}};
constexpr Column SIT_N_GOS[] = {{"Type", 60},    {"Game", 316},  {"Limit", 152},   {"Seats", 152},
                                {"Buy-in", 152}, {"Speed", 152}, {"Enrolled", 152}};
constexpr Column TOURNAMENTS[] = {{"Type", 60},  {"ID", 80},      {"Date/Time", 180}, {"Name", 320},
                                  {"Game", 160}, {"Buy-in", 160}, {"Status", 176}};

GenericListDescriptor table(std::span<const Column> columns, Color background, Color selected = WHITE) {
    GenericListDescriptor descriptor;
    descriptor.width = PokerGameListDescriptor::listWidth;
    descriptor.height = PokerGameListDescriptor::listHeight;
    descriptor.backgroundColor = background;
    for (const Column& column : columns)
        descriptor.addColumnDescriptor({.width = column.width,
                                        .headerHeight = 35,
                                        .itemHeight = 35,
                                        .headerText = column.header,
                                        .columnID = std::to_string(descriptor.numColumns()),
                                        .fontHeader = SSFonts("ArialBold18", 18, WHITE),
                                        .fontHeaderSelected = SSFonts("ArialBold18", 18, WHITE),
                                        .fontItem = SSFonts("Arial16", 16, WHITE),
                                        .fontItemSelected = SSFonts("Arial16", 16, selected)});
    return descriptor;
}

struct SortField {
    std::string_view list, header;
    const char* field;
};

constexpr SortField SORT_FIELDS[] = {
    {RestOptions::POKER_CASH_GAMES, "Table Name", "gameName"},
    {RestOptions::POKER_CASH_GAMES, "Stakes", "bigBlind"},
    {RestOptions::POKER_CASH_GAMES, "Limit", "gameLimit"},
    {RestOptions::POKER_CASH_GAMES, "Seats", "numSeats"},
    {RestOptions::POKER_CASH_GAMES, "Players", "numPlayers"},
    {RestOptions::POKER_CASH_GAMES, "H/Hr", "handsPerHour"},
    {RestOptions::POKER_CASH_GAMES, "Plrs/Flop", "playersFlop"},
    {RestOptions::POKER_CASH_GAMES, "Avg Pot", "avgPot"},
    {RestOptions::POKER_TOURNAMENT, "ID", "id"},
    {RestOptions::POKER_TOURNAMENT, "Date/Time", "startTime"},
    {RestOptions::POKER_TOURNAMENT, "Name", "tournamentName"},
    {RestOptions::POKER_TOURNAMENT, "Game", "gameName"},
    {RestOptions::POKER_TOURNAMENT, "Buy-in", "buyinAmount"},
    {RestOptions::POKER_TOURNAMENT, "Status", "status"},
    {RestOptions::POKER_SIT_N_GO, "Game", "tournamentName"},
    {RestOptions::POKER_SIT_N_GO, "Limit", "gameLimit"},
    {RestOptions::POKER_SIT_N_GO, "Seats", "maxPlayers"},
    {RestOptions::POKER_SIT_N_GO, "Buy-in", "buyinAmount"},
    {RestOptions::POKER_SIT_N_GO, "Speed", "gameSpeed"},
    {RestOptions::POKER_SIT_N_GO, "Enrolled", "registeredPlayers"},
    {RestOptions::POKER_RUSH_GAMES, "Name", "gameName"},
    {RestOptions::POKER_RUSH_GAMES, "Stakes", "bigBlind"},
    {RestOptions::POKER_RUSH_GAMES, "Limit", "gameLimit"},
    {RestOptions::POKER_RUSH_GAMES, "Players", "numPlayers"},
    {RestOptions::POKER_RUSH_GAMES, "Avg Pot", "avgPot"},
    {RestOptions::POKER_RUSH_GAMES, "Plrs/Flop", "playersFlop"},
    {RestOptions::POKER_RUSH_GAMES, "H/Hr", "handsPerHour"},
};

}  // namespace

PokerGameListDescriptor& PokerGameListDescriptor::getInstance() {
    static PokerGameListDescriptor descriptor;
    return descriptor;
}

void PokerGameListDescriptor::setDimensions(double width, double height) {
    listWidth = width;
    listHeight = height;
}

GenericListDescriptor PokerGameListDescriptor::cashGamesListDescriptor() const { return table(CASH_GAMES, BLACK); }
GenericListDescriptor PokerGameListDescriptor::rushGamesListDescriptor() const {
    return table(RUSH_GAMES, BLACK, BLACK);
}
GenericListDescriptor PokerGameListDescriptor::snGGamesListDescriptor() const { return table(SIT_N_GOS, WHITE); }
GenericListDescriptor PokerGameListDescriptor::tournamentGamesListDescriptor() const {
    return table(TOURNAMENTS, BLACK);
}

GenericListDescriptor PokerGameListDescriptor::fake(GenericListDescriptor descriptor) {
    descriptor.backgroundAlpha = 0;
    return descriptor;
}

const char* PokerGameListDescriptor::getSortVariable(std::string_view headerText, std::string_view listType) {
    for (const auto& [list, header, field] : SORT_FIELDS)
        if (list == listType && header == headerText) return field;
    return "gameName";
}

}  // namespace lobby
