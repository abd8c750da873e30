#pragma once

#include <filesystem>
#include <memory>
#include <span>

#include "platform/event/EventDispatcher.h"
#include "platform/event/Result.h"
#include "platform/event/Schedule.h"

namespace platform {

struct SoundSamples;

/// One playing of a sound. It goes on to its end when nobody holds it any more. Its time is the loop's:
/// without an audio device it runs all the same, and nothing is heard. Tweens can change its volume.
class SoundPlayback : public EventDispatcher {
public:
    /// It reached its end, loops included.
    static constexpr EventType<> COMPLETE{"soundComplete"};

    /// Plays nothing, and holds a volume for whoever hasn't played a sound yet.
    SoundPlayback() = default;
    ~SoundPlayback() override;

    void stop();
    /// Milliseconds from the sound's start. After the end or a stop it is back at 0.
    double position() const;
    double volume() const { return loudness; }
    void setVolume(double volume);

private:
    friend class Sound;
    void start(std::shared_ptr<const SoundSamples> sound, double startMilliseconds, int loops);
    void finish();
    void leave();

    std::shared_ptr<const SoundSamples> samples;
    /// When the sound's start was heard, or would have been.
    Duration begin{0};
    unsigned source = 0;
    double loudness = 1;
};

/// A sound, decoded once, that can play any number of times.
class Sound {
public:
    static Result<std::shared_ptr<Sound>> load(const std::filesystem::path& file);
    static Result<std::shared_ptr<Sound>> decode(std::span<const uint8_t> file);

    explicit Sound(std::shared_ptr<const SoundSamples> samples) : samples(std::move(samples)) {}

    /// In milliseconds.
    double length() const;
    /// Plays from a position and then `loops` more times from the start. An empty answer means that the
    /// device has no voice free.
    std::shared_ptr<SoundPlayback> play(double startMilliseconds = 0, int loops = 0, double volume = 1);

private:
    std::shared_ptr<const SoundSamples> samples;
};

/// Whether other apps' sound goes on beneath ours. Told at the start, it also readies the audio device.
enum class AudioMode { EXCLUSIVE, AMBIENT };
void setAudioMode(AudioMode mode);

}  // namespace platform
