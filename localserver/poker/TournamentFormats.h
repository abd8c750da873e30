#pragma once

namespace localserver {

/// The rules and price of a tournament. Amounts are in whole chips.
struct TournamentFormat {
    /// The id that tickets refer to.
    int series;
    std::string_view name, description;
    /// A sit-and-go starts as soon as `players` are registered. Other tournaments start at a fixed time; `players` is
    /// their maximum.
    bool isSitAndGo = false;
    int players = 12;
    /// The buy-in goes to the prize pool, the fee to the house.
    int buyIn = 0, fee = 0;
    int startingChips;
    int levelSeconds = 180;
    /// The shares of the best players in the prize pool, in percent.
    std::vector<int> shares;
    /// Players can buy more chips during the first levels, and once more (the add-on) when these are over.
    bool hasRebuys = false;
    std::string_view password = "";
    /// The number of levels during which players can still register, and how often each player can.
    int lateLevels = 0, entries = 1;
    /// The series for which the best players win a ticket instead of chips; 0 for none.
    int ticketFor = 0;
};

/// The tournaments that start at fixed times, in this order.
inline const std::vector<TournamentFormat> SCHEDULED_TOURNAMENTS{
    {.series = 1,
     .name = "Everybody's Game",
     .description = "Costs nothing, and pays the best seven.",
     .startingChips = 3'000,
     .shares = {30, 20, 15, 12, 10, 7, 6}},
    {.series = 2,
     .name = "Lamplight Classic",
     .description = "Three prizes. Come in until the fourth level, and once more if you must.",
     .buyIn = 1'000,
     .fee = 100,
     .startingChips = 3'000,
     .shares = {50, 30, 20},
     .lateLevels = 3,
     .entries = 2},
    {.series = 3,
     .name = "Second Chances",
     .description = "Buy more chips in the first three levels, and once more after them.",
     .buyIn = 500,
     .fee = 50,
     .startingChips = 2'000,
     .shares = {50, 30, 20},
     .hasRebuys = true},
    {.series = 4,
     .name = "Members' Night",
     .description = "For those who know the password. It is: lantern.",
     .buyIn = 2'500,
     .fee = 250,
     .startingChips = 5'000,
     .shares = {50, 30, 20},
     .password = "lantern"},
    {.series = 5,
     .name = "The Side Door",
     .description = "The best two win a ticket for the Lamplight Classic.",
     .buyIn = 200,
     .fee = 20,
     .startingChips = 1'500,
     .levelSeconds = 120,
     .shares = {50, 50},
     .ticketFor = 2},
};

inline const std::vector<TournamentFormat> SIT_AND_GOS{
    {.series = 11,
     .name = "The Last Chair",
     .description = "Five are waiting for you.",
     .isSitAndGo = true,
     .players = 6,
     .buyIn = 500,
     .fee = 50,
     .startingChips = 1'500,
     .shares = {65, 35}},
    {.series = 12,
     .name = "Duel",
     .description = "One against one.",
     .isSitAndGo = true,
     .players = 2,
     .buyIn = 1'000,
     .fee = 100,
     .startingChips = 1'500,
     .levelSeconds = 120,
     .shares = {100}},
    {.series = 13,
     .name = "Kitchen Table",
     .description = "Six players, and time to think.",
     .isSitAndGo = true,
     .players = 6,
     .buyIn = 2'500,
     .fee = 250,
     .startingChips = 3'000,
     .levelSeconds = 300,
     .shares = {65, 35}},
};

/// The tournament for which the best players win a ticket, or null if they win chips.
inline const TournamentFormat* ticketTournamentOf(const TournamentFormat& format) {
    const auto ticketTournament = std::ranges::find(SCHEDULED_TOURNAMENTS, format.ticketFor, &TournamentFormat::series);
    return ticketTournament == SCHEDULED_TOURNAMENTS.end() ? nullptr : &*ticketTournament;
}

}  // namespace localserver
