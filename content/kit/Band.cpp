/*
 * Composes the music and sounds of a slot title from steps of its scale. pitch() turns a step into
 * a frequency, addRun() and addChord() place notes on a track, and the longer pieces are built
 * from these. Band keeps a reference to the style, which therefore has to outlive it. coins()
 * needs no scale and stands alone.
 */
#include "content/kit/Band.h"

#include <cmath>
#include <iterator>
#include <sstream>

namespace content {
namespace {

std::vector<std::string> split(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

}  // namespace

// Steps beyond the scale continue in other octaves. With five notes, step 7 is note 2 doubled.
// Rounding down makes step −1 note 4 of the octave below, where a plain integer division would
// give a negative index.
double Band::pitch(int step) const {
    const int notes = int(style.scale.size()), octave = int(std::floor(double(step) / notes));
    return note(style.scale[step - octave * notes]) * std::pow(2, octave);
}

Track Band::run(const std::vector<int>& steps, double gap, double length, double strength) const {
    Track track;
    addRun(track, 0, steps, gap, length, strength);
    return track;
}

void Band::addRun(Track& track, double at, const std::vector<int>& steps, double gap, double length,
                  double strength) const {
    for (const int step : steps) {
        track.add(at, style.lead(pitch(step), length), strength);
        at += gap;
    }
}

void Band::addChord(Track& track, double at, int root, double length, double strength) const {
    // Takes every other step of the scale, so root 3 sounds with 5 and 7.
    for (const int step : {root, root + 2, root + 4}) track.add(at, style.accompaniment(pitch(step), length), strength);
}

Track Band::music() const {
    const auto melody = split(style.melody), bass = split(style.bass);
    // The bass notes divide the tune evenly. With 32 entries of 0.25 in the melody and 4 in the
    // bass, the tune lasts 8 and a bar 2.
    const double length = double(melody.size()) * style.beat, bar = length / double(bass.size());
    Track track;
    for (const int round : {0, 1}) {
        const double start = round * length;
        for (size_t i = 0; i < melody.size(); ++i) {
            const double at = start + double(i) * style.beat;
            // Comes before the check for "-", so the rhythm continues through rests.
            track.add(at, breath(i % 4 == 2 ? 5200 : 7800, 6500, 0.05), i % 2 ? 0.05 : 0.1);
            if (melody[i] == "-") continue;
            const int step = std::stoi(melody[i]);
            track.add(at, style.lead(pitch(step), style.beat * 5), 0.8);
            if (round) track.add(at, style.accompaniment(pitch(step + 2), style.beat * 4), 0.4);
        }
        for (size_t i = 0; i < bass.size(); ++i) {
            const int root = std::stoi(bass[i]);
            // Two octaves below the chords. Every bass entry has to be a number, as there are no
            // rests here.
            const double at = start + double(i) * bar, low = pitch(root) / 4;
            track.add(at, harp(low, bar * 1.2), 0.9).add(at + bar / 2, harp(low, bar * 0.8), 0.6);
            for (const double beat : {0.25, 0.5, 0.75}) addChord(track, at + bar * beat, root, bar * 0.6, 0.2);
        }
    }
    // The loop has the exact length of both rounds, although the last notes are longer.
    return track.room(0.15).loop(2 * length);
}

Track Band::sign(int number) const {
    const int root = number > 4 ? number % 3 : number - 1;
    std::vector<int> steps{root, root + 2, root + 4};
    // Symbol 5 adds 5, 6, 7 to the chord 2, 4, 6, and symbol 6 adds 6, 5, 8 to 0, 2, 4. Odd
    // numbers go up first, even ones down.
    if (number > 4) steps.insert(steps.end(), {number, number - 1 + number % 2 * 2, number + 2});
    Track track = run(steps, number > 4 ? 0.11 : 0.13, 0.7);
    addChord(track, 0, root, 0.9, 0.25);
    return track.room();
}

Track Band::fanfare(bool isBigger) const {
    Track track;
    const std::vector<int> chords = isBigger ? std::vector{0, 0, 3, 4, 7} : std::vector{0, 2, 4};
    double at = 0;
    for (const int root : chords) {
        // Compares values, so the last root mustn't occur earlier in the list.
        const bool isLast = root == chords.back();
        addChord(track, at, root, isLast ? 1.8 : 0.4, 0.5);
        for (const int step : {root, root + 4}) track.add(at, horn(pitch(step), isLast ? 1.6 : 0.32), 0.45);
        at += 0.26;
    }
    // After five chords `at` is 1.3, so this run begins at 1.1, while the last chord is sounding,
    // and the second one at 1.9.
    addRun(track, at - 0.2, {4, 7, 9, 11, 14, 11, 14, 16}, 0.09, 0.8, 0.35);
    if (isBigger) addRun(track, at + 0.6, {7, 9, 11, 14, 16, 18, 21}, 0.08, 0.9, 0.35);
    track.add(at, breath(3000, 7000, 0.9), 0.2);
    return track.room(0.25);
}

Track Band::whirr() const {
    Track track;
    track.add(0, breath(300, 1500, 0.5), 0.5).add(0.3, breath(1300, 500, 1.6), 0.35);
    // The ticks repeat the steps 0, 2, 4, 1, 3 and fade from 0.35 to about 0.06.
    for (int tick = 0; tick < 34; ++tick)
        track.add(0.05 + tick * 0.052, wood(pitch(tick * 2 % 5) * 2, 0.06), 0.35 * (1 - tick / 40.0));
    return track;
}

Track coins(int count) {
    // The remainders scatter times and pitches without a random generator, so the result is the
    // same every time. The first bells have 2300, 2877, 3454 and 2531, and coins 1 and 2 of every
    // three come 0.012 late.
    Track track;
    for (int i = 0; i < count; ++i)
        track.add(i * 0.06 + i * i % 3 * 0.012, bell(2300 + i * 577 % 1500, 0.3), 0.8 - 0.5 * i / count);
    return track;
}

}  // namespace content
