/*
 * Composes the looping music and the effects of the wheel as tracks, which draw() stores under the
 * names of the packaged sounds. Most builders place notes at fixed offsets in seconds. The clicks
 * are different: they come from a small simulation of the turning wheel, so their constants have
 * to agree with the movement that the app shows.
 */
#include <cmath>

#include "content/kit.h"

using namespace content;

// The music and sounds of the daily wheel.

namespace {

/// A loop of eight bars.
Track music() {
    constexpr double BEAT = 0.42;
    // One chord lasts three beats, so the eight chords here and the 24 entries of TUNE cover the
    // same 24 beats. The loop below indexes both tables, so their sizes must change together with
    // its limit.
    constexpr const char* CHORDS[][3] = {{"C3", "E4", "G4"}, {"A3", "E4", "C5"}, {"F3", "F4", "A4"},
                                         {"G3", "D4", "B4"}, {"C3", "G4", "E4"}, {"E3", "G4", "B4"},
                                         {"F3", "A4", "C5"}, {"G3", "F4", "B4"}};
    constexpr const char* TUNE[] = {"E5", "", "G5", "A5", "", "G5", "F5", "E5", "D5", "B4", "", "D5",
                                    "C5", "", "E5", "G5", "", "B5", "A5", "G5", "F5", "D5", "", "G4"};
    Track track;
    for (int beat = 0; beat < 24; ++beat) {
        const auto& chord = CHORDS[beat / 3];
        const double at = beat * BEAT;
        // The first beat of a bar plays the bass note, the other two play the upper notes of the
        // chord. For example, beat 7 is in bar 2 and plays F4 and A4 at 2.94 s.
        if (beat % 3 == 0)
            track.add(at, harp(note(chord[0]), 1.6), 0.8);
        else
            for (const char* name : {chord[1], chord[2]}) track.add(at, harp(note(name), 0.8), 0.28);
        // This tests the first character, so an entry without characters is a rest and never
        // reaches note().
        if (*TUNE[beat]) track.add(at, bell(note(TUNE[beat]), 1.3), 0.42);
    }
    return track.room(0.22).loop(24 * BEAT);
}

/// The clicks of the pointer: faster and faster at first, then at a constant speed, then slower until the wheel stops.
/// The app starts the sound 0.4 s after the tap, and the wheel stops 12 s after the tap.
Track clicking() {
    constexpr double START = 0.4, TOP_SPEED = 660, SLOWS = 4, ENDS = 12, LAST_WAY = 3040;
    constexpr double STEP = 0.001, FIELD = 36;
    Track track;
    double angle = 0;
    for (double time = 0; time < ENDS - 0.6; time += STEP) {
        // The speed rises along a quarter circle to 660 in the first second, and the test time < 1
        // keeps the root real. The last part falls in a straight line from 2 * 3040 / 8 = 760 to
        // 0, so the area below it, the way still to go, is exactly LAST_WAY.
        const double speed = time < 1       ? TOP_SPEED * (1 - std::sqrt(1 - time * time))
                             : time < SLOWS ? TOP_SPEED
                                            : 2 * LAST_WAY / (ENDS - SLOWS) * (1 - (time - SLOWS) / (ENDS - SLOWS));
        const double next = angle + speed * STEP;
        // A click falls where the angle enters a new field. One step moves the wheel by at most
        // 0.76, far less than FIELD, so no field can be skipped. Subtracting START below turns
        // time since the tap into time in the file.
        if (time > START && int(next / FIELD) > int(angle / FIELD)) {
            // The divisor 800 lies above the top speed of 760, so slowness stays between 0 and 1.
            // At 660 it is 0.175, which gives a pitch of about 1439 and a strength of about 0.63.
            // Near standstill the clicks approach 1150 and 1.
            const double slowness = 1 - speed / 800;
            track.add(time - START, wood(1500 - 350 * slowness, 0.04), 0.55 + 0.45 * slowness);
            track.add(time - START, wood(3300, 0.02), 0.3);
        }
        angle = next;
    }
    return track;
}

Track appearing() {
    Track track;
    track.add(0, breath(220, 1500, 1.1), 0.5);
    int step = 0;
    // The six notes start 0.12 s apart, the last at 0.6, so the bell at 0.75 closes the run.
    for (const char* name : {"G4", "C5", "E5", "G5", "C6", "E6"}) track.add(0.12 * step++, harp(note(name), 1.2), 0.6);
    return track.add(0.75, bell(note("G6"), 1.4), 0.5).room(0.25);
}

Track push() {
    Track track;
    return track.add(0, wood(220, 0.2)).add(0, breath(300, 1400, 0.5), 0.5).add(0.03, wood(880, 0.1), 0.5);
}

Track counting() {
    constexpr const char* NOTES[] = {"E6", "G6", "B6", "E7"};
    Track track;
    // The strength grows from 0.6 to 0.88 while the four notes repeat, and the last one starts at
    // 0.896 s.
    for (int i = 0; i < 15; ++i) track.add(i * 0.064, bell(note(NOTES[i % 4]), 0.2), 0.6 + 0.02 * i);
    return track;
}

Track panel() {
    Track track;
    track.add(0, breath(400, 2400, 0.4), 0.4);
    for (const char* name : {"C5", "E5", "G5"}) track.add(0.18, horn(note(name), 0.7), 0.5);
    return track.room();
}

/// Each bonus has a higher pitch than the previous one.
Track bonus(const char* first, const char* second) {
    Track track;
    return track.add(0, harp(note(first), 0.7)).add(0.12, bell(note(second), 0.9), 0.8).room();
}

Track total() {
    Track track;
    const auto chord = [&](double at, double length, std::initializer_list<const char*> names) {
        for (const char* name : names) track.add(at, horn(note(name), length), 0.5);
    };
    chord(0, 0.25, {"G4", "C5", "E5"});
    chord(0.2, 0.25, {"A4", "C5", "F5"});
    chord(0.42, 1.9, {"C4", "G4", "E5", "G5", "C6"});
    // The bells start just after the final chord and end their run at 1.725 s, while that chord
    // still sounds. Every third one, beginning with the first, is the higher C7.
    for (int i = 0; i < 16; ++i) track.add(0.45 + i * 0.085, bell(note(i % 3 ? "G6" : "C7"), 0.5), 0.2);
    return track.room(0.28);
}

Track closing() {
    Track track;
    return track.add(0, wood(note("A4"), 0.12)).add(0.05, breath(1800, 400, 0.3), 0.4);
}

}  // namespace

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound("packaged/sounds/" + name + ".wav", track, peak);
    };
    sound("lobbyMusic", music(), 0.6);
    sound("wheelAppearing", appearing(), 0.8);
    sound("spinClick", push(), 0.9);
    sound("spinningClick", clicking(), 0.9);
    sound("bonusChips", counting(), 0.8);
    sound("winWindowEnter", panel(), 0.8);
    sound("friendsBonus", bonus("C5", "E6"), 0.8);
    sound("consecutiveBonus", bonus("D5", "F6"), 0.8);
    sound("privilegesBonus", bonus("E5", "G6"), 0.8);
    sound("grandTotalBonus", total(), 0.95);
    sound("closeClick", closing(), 0.8);
}
