#pragma once

#include <array>
#include <string_view>

namespace localserver {

struct Game {
    int type;
    std::string_view name;
    /// Below the content network's small game pictures.
    std::string_view picture;
    /// The loyalty level that opens it.
    int level;
    /// Where it stands in the line-up; beside the kinds when it is of none.
    std::string_view kind;
    std::string_view vendor = "internal";
    /// In whole chips, where a table has its own.
    int leastBet = 0, mostBet = 0;
};

/// A part of the line-up, with the picture on its button.
struct Kind {
    std::string_view name, picture;
};

constexpr std::array KINDS = std::to_array<Kind>({
    {"Slots", "carousels/slots.png"},
    {"Tables", "carousels/tables.png"},
    {"Video Poker", "carousels/video_poker.png"},
});

constexpr std::array GAMES = std::to_array<Game>({
    {381, "Hobbleford Frenzy", "internal/ICON_hobbleford-frenzy.png", 1, "Slots"},
    {77, "Blackjack", "internal/ICON_blackjack.png", 1, "Tables", "internal", 5, 5'000},
    {111, "Jacks or Better", "internal/ICON_jacks-or-better.png", 1, "Video Poker"},
    {500, "European Roulette", "internal/ICON_european-roulette.png", 1, "Tables"},
    {501, "American Roulette", "internal/ICON_american-roulette.png", 1, "Tables"},
    {555, "Craps", "internal/ICON_craps.png", 1, "Tables"},
    {382, "Mirewick", "internal/ICON_mirewick.png", 2, "Slots"},
    {112, "Deuces Wild", "internal/ICON_deuces-wild.png", 2, "Video Poker"},
    {333, "Wrenhollow", "internal/ICON_wrenhollow.png", 2, "Slots"},
    {383, "Tindlepop", "internal/ICON_tindlepop.png", 3, "Slots"},
    {113, "Deuces and Jokers Wild", "internal/ICON_deuces-and-jokers-wild.png", 3, "Video Poker"},
    {384, "Saltmarrow", "internal/ICON_saltmarrow.png", 5, "Slots"},
    {385, "Ambervale", "internal/ICON_ambervale.png", 8, "Slots"},
    {353, "Dovecrest Nights", "internal/ICON_dovecrest-nights.png", 10, "Slots"},
    {367, "Heltrove", "internal/ICON_heltrove.png", 14, "Slots"},
    {369, "Quillbank", "internal/ICON_quillbank.png", 16, "Slots"},
    {386, "Queen's Dance of Masks", "internal/ICON_qdm.png", 18, "Slots"},
    {387, "Ferngard Sword", "internal/ICON_ferngard-sword.png", 20, "Slots"},
    {7001, "Lucky Lanterns", "spingames/ICON_lucky-lanterns.png", 1, "", "spingames"},
});

/// Played at tables that players choose from lists of their own.
constexpr int HOLDEM = 51;

/// Null for a type that the house doesn't have.
constexpr const Game* findGame(int type) {
    for (const Game& game : GAMES)
        if (game.type == type) return &game;
    return nullptr;
}

}  // namespace localserver
