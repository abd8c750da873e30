/*
 * Builds the table noises, the signals to the player and the tournament signals as tracks, and
 * stores them with a peak level for each. Nearly all chip sounds go through clink(), which adds a
 * single chip to an existing track, and chips(), which calls it for a list of times. sweep() and
 * winnings() put more layers on top of such a track. A change to clink() is therefore heard in all
 * betting sounds.
 */
#include "content/kit.h"

using namespace content;

// The sounds of the poker table. Cards and chips are heard very often, so they are quiet and short. Sounds that call
// the player are melodies.

namespace {

/// A chip that is put on a stack. Higher stacks have a higher pitch.
Track& clink(Track& track, double at, double pitch = 1, double strength = 1) {
    // Adds to the caller's track and returns that same track. The strength scales all three parts
    // and so keeps their balance, while the pitch leaves the breath unchanged.
    return track.add(at, wood(2250 * pitch, 0.045), strength)
        .add(at, wood(1420 * pitch, 0.04), 0.65 * strength)
        .add(at, breath(5200, 3000, 0.012), 0.25 * strength);
}

Track chips(std::initializer_list<double> times) {
    Track track;
    int number = 0;
    for (const double at : times) {
        // The pitch factors run 1, 1.27, 1.09, 1.36, 1.18 and repeat. The strength falls by 0.07
        // per chip: the ten chips of winnings() end at 0.37, and a list of more than 15 would get
        // negative values.
        clink(track, at, 1 + 0.09 * (number * 3 % 5), 1 - 0.07 * number);
        ++number;
    }
    return track;
}

/// The app restarts this sound for each card, 20 times per second. Therefore, only its beginning is heard.
Track deal() {
    Track track;
    // At 20 starts per second there are 50 ms for a card. The breath takes 46 ms and the wood ends
    // at 0.03 + 0.02 = 0.05 s, so both just fit.
    track.add(0, breath(2400, 5600, 0.046)).add(0.03, wood(310, 0.02), 0.2);
    return track;
}

Track fold() {
    Track track;
    track.add(0, breath(3600, 1100, 0.17)).add(0.13, breath(1500, 700, 0.06), 0.7).add(0.14, wood(230, 0.05), 0.2);
    return track;
}

/// A knock on the rail.
Track knock() {
    Track track;
    // The first element names std::pair so that the type of the list can be deduced; the bare
    // braces of the second then convert to it. The second knock is slightly lower.
    for (const auto& [at, hertz] : {std::pair{0.0, 178.0}, {0.125, 166.0}})
        track.add(at, wood(hertz, 0.1)).add(at, wood(hertz * 2.7, 0.03), 0.3).add(at, breath(900, 400, 0.02), 0.3);
    return track;
}

Track shuffle() {
    Track track;
    double at = 0;
    for (int card = 0; card < 26; ++card) {
        track.add(at, breath(2600 + 60 * card, 4600, 0.022), 0.5 + 0.02 * (card * 7 % 11));
        // The gap shrinks from 0.021 to 0.011 s, so the cards get faster. It would turn negative
        // at card 53. After 26 cards at is 0.416, which puts the closing breath at 0.456 and the
        // final knock at 0.636.
        at += 0.021 - 0.0004 * card;
    }
    track.add(at + 0.04, breath(1300, 3800, 0.2), 0.9).add(at + 0.22, wood(260, 0.06), 0.35);
    return track;
}

Track sweep() {
    Track track = chips({0.02, 0.07, 0.105, 0.15, 0.18, 0.225, 0.25, 0.285});
    track.add(0, breath(900, 2200, 0.3), 0.5);
    return track;
}

Track winnings() {
    // The chips run to 0.4 s, and the three harp notes start among them at 0.06, 0.145 and 0.23.
    Track track = chips({0, 0.05, 0.09, 0.14, 0.17, 0.22, 0.25, 0.3, 0.34, 0.4});
    double at = 0.06;
    for (const char* name : {"G5", "C6", "E6"}) {
        track.add(at, harp(note(name), 0.7), 0.45);
        at += 0.085;
    }
    return track.room(0.14);
}

// The same melody in three variants: your turn, hurry up, too late.

Track warning(int times, double step) {
    Track track;
    for (int i = 0; i < times; ++i) {
        // One round takes 2.4 steps, so a short pause follows its two notes. With a step of 0.1
        // the notes start at 0, 0.1, 0.24 and 0.34.
        const double at = 2.4 * step * i;
        track.add(at, harp(note("G5"), 0.45)).add(at + step, harp(note("C6"), 0.6));
        // A repeated warning gets wood an octave below the harp, which makes it more urgent than
        // the single one.
        if (times > 1) track.add(at, wood(note("G4"), 0.12), 0.5).add(at + step, wood(note("C5"), 0.12), 0.5);
    }
    return track.room(0.12);
}

Track timedOut() {
    Track track;
    double at = 0;
    for (const char* name : {"C6", "G5", "D#5"}) {
        // The wood doubles each falling note an octave lower.
        track.add(at, harp(note(name), 0.5)).add(at, wood(note(name) / 2, 0.16), 0.6);
        at += 0.12;
    }
    return track.room(0.14);
}

// ---------------------------------------------------------------- tournaments

Track strokes(int count) {
    Track track;
    for (int i = 0; i < count; ++i)
        track.add(i * 0.28, bell(note("E6"), 0.8)).add(i * 0.28, bell(note("E5"), 0.8), 0.4);
    return track.room();
}

Track fanfare(std::initializer_list<const char*> notes) {
    Track track;
    double at = 0;
    for (const char* name : notes) {
        // The notes start at 0, 0.17, 0.34 and 0.51, so with four notes just the last one is long.
        // A shorter melody would have no long note, and a longer one would have several.
        const double length = at > 0.4 ? 0.9 : 0.2;
        track.add(at, horn(note(name), length)).add(at, horn(note(name) / 2, length), 0.5);
        at += 0.17;
    }
    return track.room(0.2);
}

Track chat() {
    Track track;
    track.add(0, wood(note("E6"), 0.09), 0.8).add(0.07, wood(note("A6"), 0.14));
    return track;
}

}  // namespace

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound("packaged/games/poker/sounds/" + name + ".wav", track, peak);
    };
    sound("deal", deal(), 0.22);
    sound("shuffle", shuffle(), 0.22);
    sound("actionFold", fold(), 0.22);
    sound("actionCheck", knock(), 0.4);
    sound("actionBetCall", chips({0, 0.045, 0.08}), 0.3);
    sound("actionCallRaise", chips({0, 0.04, 0.075, 0.12, 0.15, 0.2}), 0.34);
    sound("actionPostBigBlind", chips({0, 0.05}), 0.26);
    sound("actionPostSmallBlind", chips({0}), 0.26);
    // The ante uses the same single chip as the small blind, but at a lower peak.
    sound("postAnte", chips({0}), 0.2);
    sound("chipsSweep", sweep(), 0.26);
    sound("chipsWin", winnings(), 0.4);
    sound("yourTurnWarning1", warning(1, 0.13), 0.4);
    sound("yourTurnWarning2", warning(2, 0.1), 0.5);
    sound("playerTimedOut", timedOut(), 0.5);
    sound("incomingChat", chat(), 0.3);
    sound("tourneyStart", fanfare({"C5", "E5", "G5", "C6"}), 0.5);
    sound("tourneyBreakStart", fanfare({"G5", "E5", "D5", "C5"}), 0.4);
    // The number of strokes grows as the break runs out: one at 30 seconds, two at 20 and three at
    // 10.
    sound("tourneyBreak30SecLeft", strokes(1), 0.35);
    sound("tourneyBreak20SecLeft", strokes(2), 0.35);
    sound("tourneyBreak10SecLeft", strokes(3), 0.4);
}
