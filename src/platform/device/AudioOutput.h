#pragma once

#include <sys/types.h>

#include <cstdint>
#include <deque>
#include <vector>

struct ALCdevice_struct;

namespace platform {

/// A decoded sound. Its values are here until the audio device has them in a buffer of its own.
struct SoundSamples {
    SoundSamples(int channels, int rate, std::vector<int16_t> values);
    SoundSamples(const SoundSamples&) = delete;
    SoundSamples& operator=(const SoundSamples&) = delete;
    ~SoundSamples();

    const int channels, rate;
    const double milliseconds;
    mutable std::vector<int16_t> values;
    mutable unsigned buffer = 0;
};

/// The one audio device. It plays voices, each named by a number; 0 is a voice that can't be heard, since
/// there is no device.
class AudioOutput {
public:
    static constexpr size_t VOICES = 32;

    static AudioOutput& instance();

    /// Begins to try the driver out, which may take a while.
    void prepare();

    unsigned play(const SoundSamples& samples, double startMilliseconds, int loops, double volume);
    void setVolume(unsigned voice, double volume);
    void stop(unsigned voice);
    /// The voice can have another sound once it has played to its end, or earlier when all are taken.
    void release(unsigned voice);
    void forget(const SoundSamples& samples);

private:
    bool isReady();
    void open();
    void close();

    bool isTried = false;
    pid_t trial = 0;
    ALCdevice_struct* device = nullptr;
    std::deque<unsigned> idle;
};

}  // namespace platform
