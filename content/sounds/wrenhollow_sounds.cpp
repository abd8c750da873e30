/*
 * Builds the background loops, win tunes and effects of one slot game in code and hands them to an
 * album as WAV files. `draw` makes a single `Band` from `VOICE` for the runs, chords and fanfares,
 * and layers them on `Track`s with sounds such as `breath` and `wood`. Finished tracks go through
 * the `sound` lambda, so a track that is built in several steps must be complete before that call.
 */
#include "content/kit.h"
#include "content/kit/Band.h"

using namespace content;

// The music and sounds of Wrenhollow: a steel band and the sea.

namespace {

// The melody has 64 entries, and `draw` uses that number for the length of the sea loop. A melody
// of another length needs a change there too.
const SlotMusic VOICE{.scale = {"C5", "D5", "E5", "G5", "A5"},
                      .lead = bell,
                      .accompaniment = harp,
                      .beat = 0.17,
                      .melody =
                          "4 - 2 - 3 4 - 2 - - 3 - 2 1 0 - 2 - 3 - 4 5 - 4 - - 3 - 2 3 1 - "
                          "4 - 2 - 3 4 - 5 - - 4 - 3 2 3 - 1 - 2 - 3 2 - 1 0 - - - 0 - - -",
                      .bass = "0 3 1 4 0 3 4 0"};

}  // namespace

void draw(Album& album) {
    const Band band(VOICE);
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound(PACKAGES + "games/jackpotslot/wrenhollow/sounds/WRHO_" + name + ".wav", track, peak);
    };
    // Waves and gulls. The loop is as long as the music.
    const double tune = 2 * 64 * VOICE.beat;
    Track sea;
    // `tune` is 128 * 0.17 = 21.76, so a wave starts about every 3.63, and its second breath
    // follows 1.7 later.
    for (double at = 0; at < tune; at += tune / 6)
        sea.add(at, breath(240, 700, 2.2), 0.7).add(at + 1.7, breath(700, 200, 1.9), 0.5);
    for (const double at : {3.1, 3.6, 11.4, 17.2, 17.6}) sea.add(at, breath(1900, 1300, 0.25), 0.12);
    sound("BG_Ambient_loop_v1", sea.loop(tune), 0.16);
    sound("BG_Music_loop_v1", band.music(), 0.28);
    Track entry = band.run({0, 2, 4, 5, 7, 5, 7, 9, 7, 9, 11, 12}, 0.17, 1.1, 0.7);
    // The chords fall on every fourth step of the run: 4 * 0.17 = 0.68. The last one, at 12 * 0.17
    // = 2.04, comes one step after the twelfth note. These times are plain numbers and don't
    // follow a change of the run or of `VOICE.beat`.
    for (const auto& [at, root] : {std::pair{0.0, 0}, {0.68, 3}, {1.36, 4}, {2.04, 0}})
        band.addChord(entry, at, root, 1.2, 0.4);
    sound("Entry_Music_v1", entry.room(0.3), 0.5);
    sound("Bonus_Game_Transition_v1",
          band.run({0, 2, 4, 7, 9, 11, 12, 14, 16}, 0.07, 1.2).add(0, breath(300, 6000, 1), 0.6).room(0.3), 0.55);
    sound("Click3_v1", band.run({4}, 0, 0.15, 0.5).add(0, wood(band.pitch(0), 0.07)), 0.35);
    Track spinning;
    // `tick * 2 % 5` gives 0, 2, 4, 1, 3 and starts over, so 30 ticks make six full rounds. The
    // last tick starts at 0.03 + 29 * 0.053 = 1.567, before the loop length of 1.7 below.
    for (int tick = 0; tick < 30; ++tick)
        spinning.add(0.03 + tick * 0.053, wood(band.pitch(tick * 2 % 5) * 2, 0.06), 0.35);
    sound("reelspinning_loop_v1", spinning.add(0, breath(900, 1100, 1.65), 0.4).loop(1.7), 0.3);
    sound("Reelspin_pull_v1", band.run({0, 4, 7}, 0.06, 0.2, 0.6).add(0, breath(400, 2600, 0.25), 0.9), 0.45);
    sound("Reelstop_A_v1", Track().add(0, wood(95, 0.16)).add(0, wood(band.pitch(0) / 2, 0.12), 0.6), 0.5);
    sound("Beach_Babe_Symbol_v1", band.sign(3), 0.5);
    sound("Sportscar_Symbol_v1",
          Track().add(0, horn(note("A3"), 0.35)).add(0.4, horn(note("A3"), 0.5)).add(0, breath(120, 900, 1.1), 0.8),
          0.5);
    sound("Speedboat_Symbol_v1",
          Track()
              .add(0, breath(90, 420, 1.2), 1)
              .add(0.4, breath(800, 5000, 0.9), 0.5)
              .add(0.2, band.sign(7).mixed(1), 0.5),
          0.5);
    sound("Freespins_v1", band.run({4, 7, 9, 7, 9, 11, 14}, 0.12, 1).add(0, breath(1000, 6000, 1), 0.3).room(), 0.55);
    sound("Wild_v1", band.run({0, 2, 4, 5, 7, 9, 11, 12, 14}, 0.055, 0.8).room(), 0.5);
    sound("Bonus_Symbol_v1", band.run({0, 4, 7, 4, 7, 11, 7, 11, 14}, 0.09, 1).room(0.3), 0.55);
    Track small = coins(16);
    band.addRun(small, 0, {0, 2, 4, 7, 9, 11}, 0.1, 0.9, 0.7);
    sound("Small_Win_v1", small, 0.55);
    sound("Med_Win_v1", band.fanfare(false), 0.65);
    sound("Big_Win_v1", band.fanfare(true), 0.7);
    sound("Spin_MaxBet_select_v1", band.run({0, 2, 4, 7, 9}, 0.06, 0.2, 0.6), 0.4);
}
