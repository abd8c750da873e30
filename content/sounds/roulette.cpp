/*
 * Synthesises the ball, the push of the wheel and the chips. strike() adds one impact to a track
 * that the caller owns, and drop() and landing() build their bounces from it with falling
 * strength. The rolling sound is the one loop and has the lowest peak.
 */
#include "content/kit.h"

using namespace content;

// The sounds of the wheel, the ball and the chips.

namespace {

/// The ball hits a fret.
void strike(Track& track, double at, double strength) {
    // All three parts scale with the strength, so a weak impact has the same colour as a strong
    // one.
    track.add(at, wood(2900, 0.05), strength)
        .add(at, bell(5200, 0.09), strength * 0.2)
        .add(at, wood(880, 0.08), strength * 0.6);
}

/// A loop of the ball on its track.
Track rolling() {
    constexpr double SECONDS = 2.4;
    Track track;
    for (int i = 0; i < 48; ++i) {
        // The breaths start 0.05 s apart and last 0.3 s, so about six overlap and blend into a
        // steady noise. The pitch runs 620, 800, 980, 710, 890 and repeats.
        const double at = i * SECONDS / 48, pitch = 620 + 90 * (i * 7 % 5);
        track.add(at, breath(pitch, pitch * 1.08, 0.3), 0.7 + 0.05 * (i * 3 % 7));
        if (i % 3 == 0) track.add(at, wood(1500 + 130 * (i * 5 % 4), 0.03), 0.03);
    }
    return track.loop(SECONDS);
}

/// The croupier starts the wheel.
Track push() {
    Track track;
    track.add(0, breath(180, 520, 0.9));
    // The square term widens the gaps from 0.058 to 0.13 s, so the clicks slow down. The strength
    // ends at 0.03 with the 14th click; more than 16 would make it negative.
    for (int i = 0; i < 14; ++i) track.add(0.08 + i * 0.055 + i * i * 0.003, wood(1900, 0.025), 0.16 - i * 0.01);
    return track.room(0.1);
}

Track drop() {
    Track track;
    strike(track, 0, 1);
    strike(track, 0.07, 0.45);
    track.add(0.05, breath(500, 1100, 0.35), 0.5);
    return track;
}

/// The times match the impacts in the animation of the ball.
Track landing() {
    Track track;
    track.add(0, breath(900, 500, 0.4), 0.7);
    // The gaps shrink from 0.34 to 0.09 s as the ball loses height. A change of these times also
    // needs a change of the animation.
    strike(track, 0.35, 1);
    strike(track, 0.69, 0.75);
    strike(track, 0.95, 0.5);
    strike(track, 1.11, 0.3);
    strike(track, 1.2, 0.15);
    return track;
}

Track chip() {
    Track track;
    track.add(0, wood(2250, 0.06)).add(0, wood(1400, 0.06), 0.7).add(0.04, wood(2500, 0.05), 0.4);
    return track;
}

Track sweep() {
    Track track;
    track.add(0, breath(700, 2200, 0.5), 0.35);
    // The last of the 11 clicks starts at 0.39 s with a strength of 0.3, before the breath ends.
    for (int i = 0; i < 11; ++i) track.add(0.03 + i * 0.036, wood(1900 + 210 * (i * 3 % 5), 0.06), 0.9 - i * 0.06);
    return track;
}

Track choice() {
    Track track;
    track.add(0, wood(note("E5"), 0.08)).add(0.01, wood(note("B5"), 0.07), 0.5);
    return track;
}

}  // namespace

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound("packaged/games/roulette/sounds/" + name + ".wav", track, peak);
    };
    sound("roll_loop", rolling(), 0.22);
    sound("spin", push(), 0.3);
    sound("roulette_ball_drop", drop(), 0.4);
    sound("ball_stopping", landing(), 0.45);
    sound("roulette_bet_call", chip(), 0.4);
    sound("roulette_chips_sweep", sweep(), 0.4);
    sound("roulette_chip_selection", choice(), 0.35);
}
