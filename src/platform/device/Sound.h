#pragma once

#include "platform/event/EventDispatcher.h"
#include "platform/event/Result.h"
#include "platform/event/Schedule.h"

namespace platform {

struct SoundSamples;

/// One playback of a sound. It continues to its end without a reference to it. Without an audio device, it is silent
/// but takes the same time. A tween can change its volume.
class SoundPlayback : public EventDispatcher {
public:
    /// The sound has ended, including its loops.
    static constexpr EventType<> COMPLETE{"soundComplete"};

    /// Creates an idle playback, which only stores a volume.
    SoundPlayback() = default;
    ~SoundPlayback() override;

    void stop();
    /// In milliseconds from the start of the sound. 0 after the end.
    double position() const;
    double volume() const { return loudness; }
    void setVolume(double volume);

private:
    friend class Sound;
    void start(std::shared_ptr<const SoundSamples> sound, double startMilliseconds, int loops);
    void finish();
    void endPlayback();

    std::shared_ptr<const SoundSamples> samples;
    /// The time at which the start of the sound was played, or would have been.
    Duration begin{0};
    unsigned source = 0;
    double loudness = 1;
};

/// A decoded sound. It can be played several times at once.
class Sound {
public:
    static Result<std::shared_ptr<Sound>> load(const std::filesystem::path& file);
    static Result<std::shared_ptr<Sound>> decode(std::span<const uint8_t> file);

    explicit Sound(std::shared_ptr<const SoundSamples> samples) : samples(std::move(samples)) {}

    /// In milliseconds.
    double length() const;
    /// Plays the sound from a position, then `loops` more times from its start. Returns null if no voice is free.
    std::shared_ptr<SoundPlayback> play(double startMilliseconds = 0, int loops = 0, double volume = 1);

private:
    std::shared_ptr<const SoundSamples> samples;
};

/// Whether the sound of other apps continues while this app runs. Setting it also prepares the audio device.
enum class AudioMode { EXCLUSIVE, AMBIENT };
void setAudioMode(AudioMode mode);

}  // namespace platform
