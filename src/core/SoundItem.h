#pragma once

#include <memory>
#include <string>

#include "core/SoundManagerEvent.h"
#include "platform/device/Sound.h"
#include "platform/net/HttpRequest.h"

namespace core {

class SoundFade;

/// One sound of the `SoundManager`, and how it plays. Times are in milliseconds, those of fades in seconds.
/// It raises `SOUND_ITEM_PLAY_COMPLETE` and `SOUND_ITEM_FADE_COMPLETE`.
class SoundItem : public EventDispatcher {
public:
    explicit SoundItem(std::string name) : name(std::move(name)) {}

    /// Goes on where it was paused, unless it is given a start time. Nothing happens while it plays.
    void play(double startTime = 0, int loops = 0, double volume = 1, bool resumeFade = true);
    void pause(bool pauseFade = true);
    /// It is back at its start.
    void stop();

    /// Moves the volume of what plays now. Another fade, or a stop, ends it.
    void fade(double volume = 0, double seconds = 1, bool stopAtEnd = false);
    void stopfade() { fadeTween = nullptr; }

    /// Of what plays now, or played last.
    double volume() const { return channel ? channel->volume() : 0; }
    void setVolume(double volume);

    /// Lets go of what plays, and leaves it playing.
    void destroy();

    std::string name;
    /// None while it is loaded, and when it can't be.
    std::shared_ptr<Sound> sound;
    std::shared_ptr<HttpRequest> loader;
    /// None when the device had no voice free.
    std::shared_ptr<SoundPlayback> channel = make<SoundPlayback>();
    /// Where it goes on.
    int position = 0;
    bool paused = true;
    bool pausedByAll = false;
    bool muted = false;
    /// What unmuting brings back.
    double savedVolume = 1;
    /// Of the latest play.
    double startTime = 0;
    int loops = 0;
    std::shared_ptr<SoundFade> fadeTween;

private:
    void onPlayComplete();
};

}  // namespace core
