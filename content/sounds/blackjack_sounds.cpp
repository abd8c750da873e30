/*
 * Builds short effects from wood, harp, bell and breath sounds and hands them to the album, with a
 * peak level for each. The helpers return whole tracks, which draw() uses as they are or extends
 * with more layers. Times are offsets from the start of a track, so layers overlap unless their
 * offsets keep them apart.
 */
#include "content/kit.h"

using namespace content;

// The sounds of the blackjack table. Good events have rising notes, bad ones falling notes.

namespace {

Track card() {
    Track track;
    return track.add(0, breath(1400, 4200, 0.12))
        .add(0.1, wood(240, 0.05), 0.25)
        .add(0.1, breath(2600, 900, 0.04), 0.6);
}

/// Several chips, one after the other.
Track chips(int count, double step = 0.045) {
    Track track;
    // The factor i * 3 % 5 runs 0, 3, 1, 4, 2 and repeats, so neighbouring chips differ in pitch:
    // 2200, 2710, 2370, 2880, 2540. The strength falls by 0.07 per chip and would be negative at i
    // = 15, so count must not exceed 15. A count of 0 gives an empty track.
    for (int i = 0; i < count; ++i)
        track.add(i * step, wood(2200 + 170 * (i * 3 % 5), 0.06), 1 - i * 0.07)
            .add(i * step, wood(1400 + 90 * i, 0.05), 0.5);
    return track;
}

/// A knock on the felt.
Track knock(int times) {
    Track track;
    for (int i = 0; i < times; ++i) track.add(i * 0.11, wood(170, 0.09)).add(i * 0.11, breath(900, 400, 0.03), 0.5);
    return track;
}

}  // namespace

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        // The name goes into the path unchanged, spaces and capitals included.
        album.sound(PACKAGES + "games/blackjack/spblackjack/sounds/BJ - " + name + ".wav", track, peak);
    };
    sound("Loading Finished", arpeggio({"C5", "E5", "G5", "B5"}, 0.09, harp, 0.9).room(), 0.4);
    sound("Exit Game", arpeggio({"G5", "C5"}, 0.1, harp, 0.5), 0.35);
    sound("Game Setting", arpeggio({"A5"}, 0, wood, 0.09), 0.3);
    sound("Get Chips", chips(8), 0.4);
    sound("UnMute", arpeggio({"E5", "A5"}, 0.07, wood, 0.12), 0.3);
    sound("Button Generic 2", arpeggio({"A5"}, 0, wood, 0.09), 0.35);

    sound("Deal Card", card(), 0.35);
    sound("Hit", knock(2), 0.4);
    sound("Stand", card().add(0.05, breath(3200, 700, 0.2), 0.7), 0.3);
    // The three chips start at 0, 0.045 and 0.09, so both breaths begin after the last chip has
    // started.
    sound("Split", chips(3).add(0.1, breath(1200, 3600, 0.14)).add(0.2, breath(1200, 3600, 0.14)), 0.4);
    sound("Double", chips(4).add(0.02, harp(note("G5"), 0.5), 0.4).add(0.1, harp(note("D6"), 0.6), 0.4), 0.4);
    sound("Surrender", arpeggio({"E5", "C5", "A4"}, 0.11, harp, 0.6), 0.35);

    sound("Chip Click", chips(1), 0.3);
    sound("Chip Land", chips(2, 0.035), 0.4);
    sound("Carousel Chips Selection", chips(1).add(0, breath(900, 2200, 0.08), 0.4), 0.3);
    sound("Play All Hands", chips(3, 0.12), 0.4);
    sound("Double Bet", chips(5), 0.4);
    sound("Undo", chips(2, 0.07).add(0, breath(2600, 700, 0.16), 0.6), 0.35);
    sound("Clear All Bets", chips(6, 0.03).add(0, breath(3000, 500, 0.3), 0.8), 0.35);
    sound("Rebet and Confirm", chips(4).add(0.2, breath(1400, 4200, 0.12), 0.8), 0.4);
    // With a step of 0.035 the seventh chip starts at 0.21, just before the breath at 0.25. More
    // chips or a longer step need a later breath.
    sound("Double Bet and Deal", chips(7, 0.035).add(0.25, breath(1400, 4200, 0.12), 0.8), 0.4);

    sound("Insurance Yes", arpeggio({"C5", "G5"}, 0.08, harp, 0.5), 0.35);
    sound("Insurance Yes To All", arpeggio({"C5", "G5", "C6"}, 0.08, harp, 0.6), 0.35);
    sound("Insurance No", arpeggio({"G5", "D5"}, 0.08, wood, 0.14), 0.35);
    sound("Insurance No To All", arpeggio({"G5", "D5", "G4"}, 0.08, wood, 0.14), 0.35);
    sound("Never Offer Insurance", arpeggio({"D5", "G4"}, 0.12, wood, 0.2), 0.35);

    // This sound and the next one share the card and differ in the direction of the breath: 700 to
    // 3200 here, 3200 to 700 there.
    sound("Game Rules", card().add(0.04, breath(700, 3200, 0.25), 0.6), 0.3);
    sound("Game Rules Pop Down", card().add(0.04, breath(3200, 700, 0.25), 0.6), 0.3);
    sound("Table Layout Colour Change", arpeggio({"C6", "E6", "G6"}, 0.05, bell, 0.4), 0.3);
}
