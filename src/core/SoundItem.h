#pragma once

#include "core/SoundManagerEvent.h"
#include "platform/device/Sound.h"
#include "platform/net/HttpRequest.h"

namespace core {

class SoundFade;

/// A sound of the `SoundManager` and the state of its playback. Times are in milliseconds, but those of fades in
/// seconds. Dispatches `SOUND_ITEM_PLAY_COMPLETE` and `SOUND_ITEM_FADE_COMPLETE`.
class SoundItem : public EventDispatcher {
public:
    explicit SoundItem(std::string name) : name(std::move(name)) {}

    /// Continues at the paused position, unless there is a start time. Has no effect while the sound is playing.
    void play(double startTime = 0, int loops = 0, double volume = 1, bool resumeFade = true);
    void pause(bool pauseFade = true);
    /// Also resets the position.
    void stop();

    /// Changes the volume of the current playback gradually. Another fade or `stop` cancels it.
    void fade(double volume = 0, double seconds = 1, bool stopAtEnd = false);
    void stopfade() { fadeTween = nullptr; }

    /// The volume of the current or last playback.
    double volume() const { return channel ? channel->volume() : 0; }
    void setVolume(double volume);

    /// Releases the current playback without stopping it.
    void destroy();

    std::string name;
    /// Null while the sound is loading, or if that failed.
    std::shared_ptr<Sound> sound;
    std::shared_ptr<HttpRequest> loader;
    /// Null if the device had no free voice.
    std::shared_ptr<SoundPlayback> channel = make<SoundPlayback>();
    /// Where `play` continues, in milliseconds.
    int position = 0;
    bool paused = true;
    bool pausedByAll = false;
    bool muted = false;
    /// The volume that is restored when the sound is unmuted.
    double savedVolume = 1;
    /// The arguments of the last `play`.
    double startTime = 0;
    int loops = 0;
    std::shared_ptr<SoundFade> fadeTween;

private:
    void onPlayComplete();
};

}  // namespace core
