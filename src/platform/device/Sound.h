#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "platform/event/EventDispatcher.h"
#include "platform/event/Result.h"

namespace platform {

/// One playing of a sound. Tweens can change its volume.
class SoundPlayback : public EventDispatcher {
public:
    /// It reached its end, loops included.
    static constexpr EventType<> COMPLETE{"soundComplete"};

    ~SoundPlayback() override;

    void stop();
    /// Milliseconds from the sound's start; after the end or a stop, where it stood.
    double position() const;
    double volume() const;
    void setVolume(double volume);

private:
    friend class Sound;
    struct Work;
    explicit SoundPlayback(std::unique_ptr<Work> work);
    std::unique_ptr<Work> work;
};

/// A sound, decoded once, that can play any number of times.
class Sound {
public:
    static Result<std::shared_ptr<Sound>> load(const std::filesystem::path& file);
    static Result<std::shared_ptr<Sound>> decode(std::span<const uint8_t> file);

    /// In milliseconds.
    double length() const;
    /// Plays from a position and then `loops` more times from the start. An empty answer means that the
    /// device has no voice free.
    std::shared_ptr<SoundPlayback> play(double startMilliseconds = 0, int loops = 0, double volume = 1);

private:
    struct Samples;
    explicit Sound(std::shared_ptr<const Samples> samples);
    std::shared_ptr<const Samples> samples;
};

/// Whether other apps' sound goes on beneath ours.
enum class AudioMode { EXCLUSIVE, AMBIENT };
void setAudioMode(AudioMode mode);

}  // namespace platform
