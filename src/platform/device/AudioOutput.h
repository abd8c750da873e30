#pragma once

#include <alc.h>
#include <sys/types.h>

namespace platform {

/// A decoded sound. `values` is cleared when the audio device has copied it to `buffer`.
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

/// The audio device. It plays sounds on voices, which are identified by numbers. Voice 0 is silent; it is used if there
/// is no device.
class AudioOutput {
public:
    static constexpr size_t VOICES = 32;

    static AudioOutput& instance();

    /// Starts to test the audio driver in the background, because that may take a while.
    void prepare();

    unsigned play(const SoundSamples& samples, double startMilliseconds, int loops, double volume);
    void setVolume(unsigned voice, double volume);
    void stop(unsigned voice);
    /// Makes the voice available for other sounds. A sound that isn't endless continues until the voice is needed.
    void release(unsigned voice);
    void deleteBuffer(const SoundSamples& samples);

private:
    bool isReady();
    void open();
    void close();

    bool isPrepared = false;
    pid_t testProcess = 0;
    ALCdevice* device = nullptr;
    std::deque<unsigned> idle;
};

}  // namespace platform
