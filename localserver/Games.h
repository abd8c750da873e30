#pragma once

namespace localserver {

struct Game {
    int type;
    std::string_view name;
    /// Path below the content network's folder for small game pictures.
    std::string_view picture;
    /// The loyalty level that unlocks the game.
    int level;
    /// The category in the lobby. Empty for games that are listed outside the categories.
    std::string_view category;
    std::string_view vendor = "internal";
    /// In whole chips; 0 if the table has no limits of its own.
    int minBet = 0, maxBet = 0;
};

/// A category of the lobby and the picture on its button.
struct Category {
    std::string_view name, picture;
};

constexpr std::array CATEGORIES = std::to_array<Category>({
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

/// Not in `GAMES`: players choose poker tables from separate lists.
constexpr int HOLDEM = 51;

/// Null for an unknown type.
constexpr const Game* findGame(int type) {
    for (const Game& game : GAMES)
        if (game.type == type) return &game;
    return nullptr;
}

}  // namespace localserver
