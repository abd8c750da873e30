/*
 * Produces the voice and noise files of the craps table. The lists of calls and noises and the
 * function that makes file names come from the craps header, while the tables here supply what is
 * said or played. draw() walks those lists and looks up each entry by its exact name. A call
 * without an entry is spoken as its own name, but a noise without an entry is an error.
 */
#include "src/craps/Sounds.h"

#include "content/kit.h"
#include "content/kit/Speech.h"

using namespace content;

// The sounds of the craps table: the dealer's calls, the dice and the chips.

namespace {

/// The spoken text of calls that differ from their name.
const std::map<std::string, std::string> SPOKEN = {
    {"2", "Two! Snake eyes."},
    {"Three", "Three! Craps."},
    {"4 Easy Four", "Easy four!"},
    {"4 Hard Four", "Hard four!"},
    {"Five", "Five! No field."},
    {"6 Easy Six", "Easy six!"},
    {"6 Hard Six", "Hard six!"},
    {"7 Natural", "Seven!"},
    {"7 natural Winner", "Natural seven! Winner."},
    {"7 Out", "Seven, out!"},
    {"7 Seven Out", "Seven! Seven out."},
    {"7 Winner Seven", "Winner, seven!"},
    {"8 Easy Eight", "Easy eight!"},
    {"8 Hard Eight", "Hard eight!"},
    {"9", "Nine! In the field."},
    {"10 Easy Ten", "Easy ten!"},
    {"10 Hard Ten", "Hard ten!"},
    {"Yo Leven", "yo leevan!"},
    {"11 Winner Eleven", "Eleven! Winner, eleven."},
    {"Craps 12", "Craps! Twelve."},
    {"You Win", "You win!"},
    {"Player Wins 2", "The player wins!"},
    {"Theyre Coming out", "They're coming out!"},
    {"Welcome to the table", "Welcome to the table."},
    {"Welcome to the Tovra Casino", "Welcome to the toavra casino."},
    {"Get On Roll at Tovra Casino", "Get on a roll at toavra casino!"},
    {"Good Luck", "Good luck!"},
    {"Place Your Bets", "Place your bets, please."},
};

/// A die or chip that hits something at the given times.
Track hits(std::initializer_list<double> times, double hertz, double length, double fade) {
    Track track;
    double strength = 1;
    int number = 0;
    for (const double time : times) {
        // The factor number * 5 % 4 runs 0, 1, 2, 3 and repeats, so the pitch climbs in steps of
        // 13 % of the base and then drops back. With 2300 the first three hits are at 2300, 2599
        // and 2898.
        const double pitch = hertz * (1 + 0.13 * (number++ * 5 % 4));
        track.add(time, wood(pitch, length), strength)
            .add(time, breath(pitch * 2, pitch, length * 0.6), strength * 0.3);
        // The fade applies from the second hit on: with 0.8 the strengths are 1, 0.8 and 0.64.
        strength *= fade;
    }
    return track;
}

// The second sound is an octave lower. The chain works on a temporary, so the result has to be
// returned by value; a reference would outlive its track.
Track press(double hertz) { return Track().add(0, wood(hertz, 0.09)).add(0, wood(hertz / 2, 0.07), 0.6); }

Track chords(std::initializer_list<std::initializer_list<const char*>> all, double gap, double length) {
    Track track;
    double at = 0;
    for (const auto& chord : all) {
        // The notes of one chord start together. Halving the frequency puts the harp an octave
        // below the bell.
        for (const char* name : chord)
            track.add(at, bell(note(name), length), 0.6).add(at, harp(note(name) / 2, length));
        at += gap;
    }
    return track.room();
}

/// Slow background music with a bass and brushes.
Track lounge(double beat, std::initializer_list<const char*> bass) {
    Track track;
    double at = 0;
    for (const char* name : bass) {
        // One bass note fills two beats but rings for 2.4, so it overlaps the next. The second
        // beat has a brush and a quiet harp at three times the frequency, and the softer brush at
        // 1.66 gives the rhythm its swing.
        track.add(at, harp(note(name), beat * 2.4))
            .add(at + beat, breath(6500, 5200, 0.07), 0.12)
            .add(at + beat * 1.66, breath(7800, 6500, 0.05), 0.08)
            .add(at + beat, harp(note(name) * 3, beat * 1.4), 0.2);
        at += 2 * beat;
    }
    // After the loop, at is the total length, so the loop fits any number of bass notes. Four
    // notes with a beat of 0.3 give 2.4 s.
    return track.room(0.15).loop(at);
}

// The keys must match the names in craps::NOISES, including case and spaces. The tracks are built
// during static initialisation, so the functions used here must not depend on global objects that
// another source file sets up at run time. In the dice rolls the gaps between the hits get
// shorter, as with dice that come to rest.
const std::map<std::string, Track> NOISES = {
    {"Button Press ROLL", press(520)},
    {"Button Press REBET", press(600)},
    {"Button Press REBET AND ROLL", press(560)},
    {"Button Press CLEAR", press(390)},
    {"Button Press UNDO", press(440)},
    {"Button Press RULES ENTER", press(660)},
    {"Button Press RULES EXIT", press(490)},
    {"Chips", hits({0, 0.04, 0.09}, 2'300, 0.06, 0.7)},
    {"Dice Shake 1", hits({0, 0.07, 0.13, 0.2, 0.26, 0.33, 0.4}, 1'150, 0.05, 0.95)},
    {"Dice Shake 2", hits({0, 0.06, 0.15, 0.21, 0.3, 0.37}, 1'250, 0.05, 0.95)},
    {"Dice Rolling 1", hits({0.4, 0.62, 0.8, 0.94, 1.05, 1.14}, 620, 0.08, 0.8)},
    {"Dice Rolling 2", hits({0.35, 0.6, 0.78, 0.9, 1.0}, 680, 0.08, 0.8)},
    {"Dice Rolling 3", hits({0.3, 0.55, 0.85, 1.1, 1.3, 1.46, 1.58, 1.67}, 640, 0.08, 0.84)},
    {"Winning Sound 1", chords({{"C5", "E5"}, {"E5", "G5"}, {"G5", "C6"}}, 0.12, 0.9)},
    {"Winning Sound 2", chords({{"F5", "A5"}, {"C5", "F5"}, {"A5", "C6"}}, 0.14, 0.9)},
    {"Winning Sound 3", chords({{"G4", "B4"}, {"B4", "D5"}, {"D5", "G5"}, {"G5", "B5"}}, 0.11, 1)},
    {"Entry Music", lounge(0.3, {"C3", "E3", "G3", "A3"})},
    {"Background Music", lounge(0.42, {"D3", "F3", "G3", "C3"})},
    {"Ambient Sound Lobby", lounge(0.5, {"A2", "C3"})},
};

}  // namespace

void draw(Album& album) {
    const std::string folder = PACKAGES + "games/craps/craps/sounds/";
    for (const std::string call : craps::CALLS) {
        const auto own = SPOKEN.find(call);
        // Both branches are const strings that already exist, so the reference binds without a
        // copy. It stays valid for this pass of the loop, because call lives that long.
        const std::string& words = own == SPOKEN.end() ? call : own->second;
        addSpeech(album, folder + craps::fileOf(call, "MALE") + ".wav", Speaker::MAN, words);
        addSpeech(album, folder + craps::fileOf(call, "FEMALE") + ".wav", Speaker::WOMAN, words);
    }
    // The unqualified NOISES is the table above, not the list being walked. at() throws
    // std::out_of_range if a name has no track, so a new name in the header needs an entry in the
    // table.
    for (const std::string noise : craps::NOISES)
        album.sound(folder + craps::fileOf(noise) + ".wav", NOISES.at(noise), 0.45);
    // These two sounds are not taken from the list, so their file names are written out in full.
    album.sound(folder + "Craps_chip_selection.wav", hits({0, 0.03}, 2'500, 0.04, 0.6), 0.25);
    album.sound(folder + "Craps_deposit.wav", hits({0, 0.05, 0.09, 0.14, 0.2, 0.27}, 2'100, 0.07, 0.9), 0.4);
}
