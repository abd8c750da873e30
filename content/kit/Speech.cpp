/*
 * Turns a text into a WAV file in the album with the speech synthesiser Flite. The synthesised
 * samples are converted to floating point, trimmed, given echoes and encoded with 16 bits. The
 * synthesiser's own sample rate is used throughout, so nothing is resampled.
 */
#include "content/kit/Speech.h"

#include <flite/flite.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <memory>

extern "C" {
// Flite's voices are compiled as C, so without C linkage the linker wouldn't find these functions.
cst_voice* register_cmu_us_rms(const char* folder);
cst_voice* register_cmu_us_slt(const char* folder);
}

namespace content {
namespace {

/// Slightly faster than normal speech.
constexpr float PACE = 0.9F;

cst_voice* voiceOf(Speaker speaker) {
    // Initialised once, at the first call. Elements of a braced list are evaluated in order, so
    // `flite_init` runs before either voice is registered.
    static cst_voice* const voices[] = {[] {
                                            flite_init();
                                            return register_cmu_us_rms(nullptr);
                                        }(),
                                        register_cmu_us_slt(nullptr)};
    cst_voice* const voice = voices[speaker == Speaker::WOMAN];
    feat_set_float(voice->features, "duration_stretch", PACE);
    return voice;
}

/// Removes the silence at both ends.
Samples trimmed(const Samples& samples) {
    constexpr double AUDIBLE = 0.02;
    const auto isAudible = [](double sample) { return std::abs(sample) > AUDIBLE; };
    const auto first = std::find_if(samples.begin(), samples.end(), isAudible);
    // `base()` points just behind the last audible sample, so the range includes it. In pure
    // silence, `first` is the end and `last` the beginning, and the result is empty.
    const auto last = std::find_if(samples.rbegin(), samples.rend(), isAudible).base();
    return first < last ? Samples(first, last) : Samples();
}

/// Adds soft echoes, like a room.
Samples inRoom(const Samples& dry, int rate) {
    constexpr struct {
        double seconds, share;
    } RETURNS[] = {{0.021, 0.16}, {0.037, 0.11}, {0.059, 0.07}, {0.083, 0.04}};
    Samples wet = dry;
    // The extra 0.1 seconds must exceed the longest delay, 0.083, or the loop below would write
    // past the end.
    wet.resize(dry.size() + size_t(0.1 * rate));
    for (const auto& [seconds, share] : RETURNS)
        for (size_t i = 0; i < dry.size(); ++i) wet[i + size_t(seconds * rate)] += dry[i] * share;
    return wet;
}

void append(std::string& bytes, uint32_t value, int count) {
    // WAV files store the lowest byte first: 0x1234 becomes 34 12.
    for (int i = 0; i < count; ++i) bytes += char(value >> (8 * i));
}

/// Encodes a WAV file with one channel and 16 bits.
std::string wave(const Samples& samples, int rate, double peak) {
    double highest = 1e-9;
    for (const double sample : samples) highest = std::max(highest, std::abs(sample));
    const auto length = uint32_t(samples.size() * 2);
    std::string bytes = "RIFF";
    // The size excludes the first 8 bytes: 4 for "WAVE", 24 for the format chunk and 8 for the
    // data chunk's header make 36.
    append(bytes, 36 + length, 4);
    bytes += "WAVEfmt ";
    append(bytes, 16, 4);
    append(bytes, 1, 2);
    append(bytes, 1, 2);
    append(bytes, uint32_t(rate), 4);
    append(bytes, uint32_t(rate) * 2, 4);
    append(bytes, 2, 2);
    append(bytes, 16, 2);
    bytes += "data";
    append(bytes, length, 4);
    // At a peak of 0.7, the highest sample becomes 22,400. The tiny initial value of `highest`
    // avoids a division by zero in silence.
    for (const double sample : samples) append(bytes, uint32_t(int16_t(sample * peak / highest * 32'000)), 2);
    return bytes;
}

}  // namespace

void addSpeech(Album& album, const std::string& path, Speaker speaker, const std::string& words, double peak) {
    const std::unique_ptr<cst_wave, decltype(&delete_wave)> said(flite_text_to_wave(words.c_str(), voiceOf(speaker)),
                                                                 delete_wave);
    Samples samples(size_t(said->num_samples));
    for (size_t i = 0; i < samples.size(); ++i) samples[i] = said->samples[i] / 32'768.0;
    album.file(path, wave(inRoom(trimmed(samples), said->sample_rate), said->sample_rate, peak));
}

}  // namespace content
