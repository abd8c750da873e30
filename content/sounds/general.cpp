/*
 * Makes the clicks, coins, cards and win melodies that are not tied to one game. Each builder
 * returns a finished track, and draw() pairs it with a file name and a peak level, from 0.3 for
 * the swish and the card flip to 0.7 for the big win. The builders share no state, so one can be
 * changed without affecting the others.
 */
#include "content/kit.h"

using namespace content;

// Sounds that the whole app uses. Frequent sounds are quiet.

namespace {

Track buttonClick() {
    Track track;
    track.add(0, wood(note("A5"), 0.09)).add(0, wood(note("A4"), 0.07), 0.6).add(0, breath(5000, 2500, 0.02), 0.15);
    return track;
}

Track win() {
    Track track = arpeggio({"C5", "E5", "G5", "C6"}, 0.09, bell, 0.9);
    // The offset 0.27 is three times the step of 0.09, so the harp chord lands on the fourth note.
    // Change both together.
    track.add(0.27, harp(note("C4"), 1.1), 0.5)
        .add(0.27, harp(note("G4"), 1.1), 0.5)
        .add(0.27, harp(note("E5"), 1.1), 0.4);
    return track.room();
}

Track bigWin() {
    Track track;
    const auto chord = [&](double at, double length, std::initializer_list<const char*> notes) {
        for (const char* name : notes) track.add(at, horn(note(name), length), 0.5);
    };
    // Two equal short chords and one on G lead to the long C major chord at 0.66. The bells that
    // follow use C and G, which belong to that chord.
    chord(0, 0.22, {"C4", "E4", "G4"});
    chord(0.2, 0.22, {"C4", "E4", "G4"});
    chord(0.4, 0.3, {"D4", "G4", "B4"});
    chord(0.66, 1.5, {"C4", "G4", "C5", "E5"});
    for (int i = 0; i < 8; ++i) track.add(0.7 + i * 0.11, bell(note(i % 2 ? "G6" : "C7"), 0.6), 0.16);
    return track.room(0.25);
}

Track coins() {
    constexpr const char* NOTES[] = {"E7", "B6", "G#7", "E7", "C#7", "B7", "F#7"};
    Track track;
    double at = 0;
    for (int i = 0; i < 14; ++i) {
        // The index i * 3 % 7 visits all seven notes before it repeats, because 3 and 7 have no
        // common factor. The strength falls from 1 to 0.415 over the 14 coins.
        track.add(at, bell(note(NOTES[i * 3 % 7]), 0.28), 1 - i * 0.045);
        // The gaps repeat as 0.045, 0.085 and 0.065 s, which keeps the coins from sounding like an
        // even beat.
        at += 0.045 + 0.02 * (i * 5 % 3);
    }
    return track.room(0.12);
}

Track coin() {
    Track track;
    track.add(0, bell(note("B6"), 0.25)).add(0.06, bell(note("E7"), 0.5));
    return track;
}

Track cardDeal() {
    Track track;
    track.add(0, breath(1400, 4200, 0.12)).add(0.1, wood(240, 0.05), 0.25).add(0.1, breath(2600, 900, 0.04), 0.6);
    return track;
}

Track cardFlip() {
    Track track;
    track.add(0, breath(2200, 5200, 0.06), 0.6).add(0.05, breath(3000, 1200, 0.05)).add(0.055, wood(420, 0.04), 0.3);
    return track;
}

/// Two short clicks of a chip.
Track chip() {
    Track track;
    // Each click consists of a high and a low knock. The second click is higher and weaker than
    // the first.
    track.add(0, wood(2350, 0.06))
        .add(0, wood(1480, 0.05), 0.7)
        .add(0.035, wood(2620, 0.05), 0.5)
        .add(0.035, wood(1620, 0.04), 0.3);
    return track;
}

Track chips() {
    Track track;
    for (int i = 0; i < 6; ++i)
        track.add(i * 0.042 + (i % 2) * 0.008, wood(2200 + 170 * (i * 3 % 5), 0.06), 1 - i * 0.1)
            .add(i * 0.042, wood(1400 + 90 * i, 0.05), 0.5);
    return track;
}

Track wheelTick() {
    Track track;
    track.add(0, wood(1250, 0.035)).add(0, wood(3100, 0.02), 0.35);
    return track;
}

Track error() {
    Track track;
    // The lower note starts at 0.14, before the first one ends at 0.22, so the fall from E4 to C4
    // has no gap.
    track.add(0, wood(note("E4"), 0.22)).add(0.14, wood(note("C4"), 0.34));
    return track.room(0.1);
}

Track notice() { return arpeggio({"G5", "C6"}, 0.1, harp, 0.6).room(); }

Track swish() {
    Track track;
    track.add(0, breath(500, 2600, 0.28));
    return track;
}

}  // namespace

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound("packaged/sounds/" + name + ".wav", track, peak);
    };
    sound("button_click", buttonClick(), 0.35);
    sound("win", win(), 0.6);
    sound("big_win", bigWin(), 0.7);
    sound("coin", coin(), 0.4);
    sound("coins", coins(), 0.5);
    sound("card_deal", cardDeal(), 0.35);
    sound("card_flip", cardFlip(), 0.3);
    sound("chip", chip(), 0.4);
    sound("chips", chips(), 0.45);
    sound("wheel_tick", wheelTick(), 0.35);
    sound("error", error(), 0.45);
    sound("notice", notice(), 0.45);
    sound("swish", swish(), 0.3);
}
