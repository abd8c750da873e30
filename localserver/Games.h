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
};

constexpr std::array GAMES = std::to_array<Game>({
    {381, "Hobbleford Frenzy", "internal/ICON_hobbleford-frenzy.png", 1},
    {77, "Blackjack", "internal/ICON_blackjack.png", 1},
    {111, "Jacks or Better", "internal/ICON_jacks-or-better.png", 1},
    {501, "American Roulette", "internal/ICON_american-roulette.png", 1},
    {382, "Mirewick", "internal/ICON_mirewick.png", 2},
    {383, "Tindlepop", "internal/ICON_tindlepop.png", 3},
    {555, "Craps", "internal/ICON_craps.png", 4},
    {384, "Saltmarrow", "internal/ICON_saltmarrow.png", 5},
    {112, "Deuces Wild", "internal/ICON_deuces-wild.png", 6},
    {333, "Wrenhollow", "internal/ICON_wrenhollow.png", 7},
    {385, "Ambervale", "internal/ICON_ambervale.png", 8},
    {353, "Dovecrest Nights", "internal/ICON_dovecrest-nights.png", 10},
    {113, "Deuces and Jokers Wild", "internal/ICON_deuces-and-jokers-wild.png", 12},
    {367, "Heltrove", "internal/ICON_heltrove.png", 14},
    {369, "Quillbank", "internal/ICON_quillbank.png", 16},
    {386, "QDM", "internal/ICON_qdm.png", 18},
    {387, "Ferngard Sword", "internal/ICON_ferngard-sword.png", 20},
});

}  // namespace localserver
