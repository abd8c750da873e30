#pragma once

#include "localserver/Players.h"

namespace localserver {

/// A picture in six pieces that players collect while they play.
struct Puzzle {
    std::string_view code, name;
    /// Prefix of the pieces' picture paths.
    std::string_view pictures;
    /// The type of the game that the puzzle belongs to.
    int game;
    int days;
    Chips award;
    struct Piece {
        std::string_view name, description;
    };
    /// The upper row, then the lower row.
    std::array<Piece, 6> pieces;
};

constexpr std::array PUZZLES = std::to_array<Puzzle>({
    {"FAIR",
     "A Night at the Fair",
     "puzzle1/fair",
     381,
     7,
     2'000'00,
     {{{"The Big Wheel", "From up there one sees as far as the sea."},
       {"The Balloon", "It has never come back to the same place twice."},
       {"The Tent", "Whatever happens inside, nobody tells."},
       {"The Pig", "Three times winner of the village race."},
       {"The Owl", "She has seen every ticket, and forgets none."},
       {"The Quay", "By morning nothing is left but the water."}}}},
    {"ISLAND",
     "The Captain's Island",
     "puzzle2/island",
     384,
     10,
     5'000'00,
     {{{"The Bay", "Deep enough for a ship with a full hold."},
       {"The Chart", "One corner is missing. It always is."},
       {"The Kraken", "He only wants to play."},
       {"The Chest", "Whoever has the key keeps quiet about it."},
       {"The Captain", "He says that he has buried nothing here."},
       {"The Parrot", "He says otherwise."}}}},
    {"BALL",
     "The Queen's Ball",
     "puzzle3/ball",
     386,
     14,
     10'000'00,
     {{{"The Violin", "It knows one waltz more than its player."},
       {"The Crown", "Nobody is masked well enough for it."},
       {"The Peacock", "He was invited twice, to be sure."},
       {"The Jester", "The only guest who may tell the truth."},
       {"The Gown", "Nine seamstresses, one night."},
       {"The Glasses", "They fill themselves until midnight."}}}},
    {"NIGHT",
     "Dovecrest by Night",
     "puzzle4/night",
     353,
     14,
     10'000'00,
     {{{"The Inspector", "He has been following the same clue for years."},
       {"The Dove", "She has seen nothing."},
       {"The Saxophone", "It is heard three streets away."},
       {"The Street", "Every door in it has a second one."},
       {"The Raccoon", "He has an alibi."},
       {"The Taxi", "It waits, with its engine running."}}}},
});

}  // namespace localserver
