/*
 * Synthesises notes and noises as samples and mixes them into tracks. The struck and plucked
 * instruments share `struck`, which adds fading sine waves, while the horn and the breath compute
 * each sample through `make`. A track collects such sounds at given times, can get echoes or
 * become a loop, and is scaled to its peak only in `mixed`. Until then, samples may exceed 1,
 * because sounds are simply added up.
 */
#include "content/kit/Tones.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>
#include <random>

namespace content {
namespace {

constexpr double CIRCLE = 2 * std::numbers::pi;

// Calls `wave` once per sample in order of time. `breath` relies on this, because its random
// numbers and filters carry their state from one sample to the next.
template <class Wave>
Samples make(double seconds, Wave wave) {
    Samples samples(size_t(seconds * SAMPLE_RATE));
    for (size_t i = 0; i < samples.size(); ++i) samples[i] = wave(double(i) / SAMPLE_RATE);
    return samples;
}

// `ratio` is a multiple of the note's frequency, and `strength` is the amplitude at the start.
struct Partial {
    double ratio, strength, decay;
};

/// The powers of a complex number produce a fading sine wave, much faster than calls of `sin`.
using Spin = std::complex<double>;

/// Sine waves that fade out, the high ones faster. During `seconds`, each falls to one third `decay` times.
template <size_t COUNT>
Samples struck(double hertz, double seconds, const Partial (&partials)[COUNT]) {
    Samples samples(size_t(seconds * SAMPLE_RATE));
    for (const auto& [ratio, strength, decay] : partials) {
        // Frequencies above half the sample rate would come back as wrong, lower tones. The limit
        // of 17,640 Hz stays below that: a bell at 2000 Hz loses its highest partial, at 17,860
        // Hz.
        if (hertz * ratio >= SAMPLE_RATE / 2.5) continue;
        // Each multiplication turns the number by one sample's angle and shrinks it a little.
        // After `seconds`, the factor is exp(-decay), about 0.007 for a decay of 5.
        const Spin step = std::polar(std::exp(-decay / seconds / SAMPLE_RATE), CIRCLE * hertz * ratio / SAMPLE_RATE);
        Spin now = strength;
        for (double& sample : samples) sample += now.imag(), now *= step;
    }
    for (size_t i = 0; i < samples.size(); ++i) {
        const double time = double(i) / SAMPLE_RATE;
        // A rise of one millisecond avoids a click, and the linear fall reaches zero at the end.
        samples[i] *= std::min(1.0, time / 0.001) * (1 - time / seconds);
    }
    return samples;
}

/// A band-pass filter around a pitch that can change.
struct Filter {
    double low = 0, band = 0;

    double pass(double sample, double hertz) {
        const double pull = 2 * std::sin(CIRCLE / 2 * hertz / SAMPLE_RATE);
        // `low` must be updated first, because the new `band` is computed from the new `low`. The
        // factor 0.7 damps the resonance.
        low += pull * band;
        band += pull * (sample - low - 0.7 * band);
        return band;
    }
};

}  // namespace

double note(std::string_view name) {
    constexpr int STEPS[] = {9, 11, 0, 2, 4, 5, 7};
    const int sharp = name[1] == '#', octave = name.back() - '0';
    // Counts semitones from A4. "C5" gives 0 − 9 + 12 = 3 and about 523 Hz. The name must be a
    // capital from A to G, an optional # and one digit.
    return 440 * std::pow(2, (STEPS[name[0] - 'A'] + sharp - 9 + 12 * (octave - 4)) / 12.0);
}

Samples bell(double hertz, double seconds) {
    return struck(hertz, seconds, {{1, 1, 5}, {2.01, 0.45, 7}, {2.76, 0.35, 9}, {5.4, 0.22, 14}, {8.93, 0.1, 22}});
}

Samples wood(double hertz, double seconds) {
    return struck(hertz, seconds, {{1, 1, 7}, {3.93, 0.3, 18}, {9.2, 0.12, 40}});
}

Samples harp(double hertz, double seconds) {
    return struck(hertz, seconds, {{1, 1, 5}, {2, 0.5, 7}, {3, 0.28, 9}, {4, 0.16, 12}, {5, 0.1, 15}, {6, 0.06, 18}});
}

Samples horn(double hertz, double seconds) {
    return make(seconds, [=](double time) {
        const double swell = std::min(1.0, time / 0.04) * std::pow(1 - time / seconds, 0.7);
        const double angle = CIRCLE * hertz * time + 0.05 * std::sin(CIRCLE * 5.5 * time);
        // Powers of this number give the partials, so the eighth has swell to the power of 4.8.
        // High partials therefore appear later and vanish earlier than low ones, and the horn is
        // brightest when it is loudest.
        const Spin first = std::polar(std::pow(swell, 0.6), angle);
        Spin now = first;
        double sum = 0;
        for (int partial = 1; partial <= 8 && hertz * partial < 9000; ++partial, now *= first)
            sum += now.imag() / partial;
        return swell * sum;
    });
}

Samples breath(double from, double to, double seconds) {
    // The fixed seed makes the noise the same in every run.
    std::minstd_rand random(11);
    Filter first, second;
    return make(seconds, [&](double time) {
        const double share = time / seconds, hertz = from * std::pow(to / from, share);
        const double noise = double(random()) / std::minstd_rand::max() * 2 - 1;
        // The power of 0.6 moves the loudest moment forward, to about a third of the duration.
        const double swell = std::pow(std::sin(CIRCLE / 2 * std::pow(share, 0.6)), 1.5);
        return swell * second.pass(first.pass(noise, hertz), hertz);
    });
}

Track& Track::add(double seconds, const Samples& sound, double strength) {
    const size_t start = size_t(seconds * SAMPLE_RATE);
    samples.resize(std::max(samples.size(), start + sound.size()));
    for (size_t i = 0; i < sound.size(); ++i) samples[start + i] += sound[i] * strength;
    return *this;
}

Track& Track::room(double share) {
    // The copy keeps later echoes from repeating earlier ones, and `add` can reallocate `samples`
    // while it reads.
    const Samples dry = samples;
    for (const double delay : {0.029, 0.047, 0.071, 0.113, 0.167}) {
        add(delay, dry, share);
        share *= 0.7;
    }
    return *this;
}

Track& Track::loop(double seconds) {
    const size_t length = size_t(seconds * SAMPLE_RATE);
    // In a loop of 44,100 samples, sample 50,000 is added to sample 5900. A shorter track is
    // filled up with silence below.
    for (size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
    isLoop = true;
    return *this;
}

double Track::loudness() const {
    constexpr size_t MOMENT = SAMPLE_RATE / 20;
    double highest = 1e-9, loudest = 0;
    // Moments of 50 milliseconds overlap by three quarters, so a short knock isn't split between
    // two of them.
    for (size_t begin = 0; begin < samples.size(); begin += MOMENT / 4) {
        const size_t end = std::min(begin + MOMENT, samples.size());
        double energy = 0;
        for (size_t i = begin; i < end; ++i) {
            highest = std::max(highest, std::abs(samples[i]));
            energy += samples[i] * samples[i];
        }
        loudest = std::max(loudest, energy);
    }
    return std::sqrt(loudest / MOMENT) / highest;
}

Samples Track::mixed(double peak) const {
    constexpr double RISE = 0.0015, FALL = 0.02;
    Samples result = samples;
    double highest = 1e-9;
    for (size_t i = 0; i < result.size(); ++i) {
        const double since = double(i) / SAMPLE_RATE, left = double(result.size() - 1 - i) / SAMPLE_RATE;
        // Fading comes before the search for the highest sample, so the result reaches the peak
        // exactly. In a loop, fades would be heard as a gap at the seam.
        if (!isLoop) result[i] *= std::min({1.0, since / RISE, left / FALL});
        highest = std::max(highest, std::abs(result[i]));
    }
    for (double& sample : result) sample *= peak / highest;
    return result;
}

Track arpeggio(std::initializer_list<const char*> notes, double step, Samples (*instrument)(double, double),
               double length) {
    Track track;
    double at = 0;
    for (const char* name : notes) {
        // Notes overlap if `length` exceeds `step`, and a step of 0 makes a chord.
        track.add(at, instrument(note(name), length));
        at += step;
    }
    return track;
}

}  // namespace content
