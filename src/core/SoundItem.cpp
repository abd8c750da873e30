/*
 * Plays, pauses, stops and fades one sound, and keeps in `position`, `paused` and `savedVolume`
 * what has to outlast a single playback. A successful `play` takes its channel from the sound and
 * listens for its end, which leads through `onPlayComplete` to `stop` and then to an event. A fade
 * is an object of its own in `fadeTween`: a tween of the schedule moves its volume, and releasing
 * that pointer ends it.
 */
#include "core/SoundItem.h"

#include "platform/event/Loop.h"

namespace core {

/// Changes the volume of an item's current playback gradually. Destroying it cancels the fade.
class SoundFade : public Owner {
public:
    SoundFade(SoundItem& item, double end, double seconds, Callback<> then)
        : item(item), playback(item.channel), level(playback->volume()), end(end), secondsLeft(seconds), then(then) {
        resume();
    }

    void resume() {
        if (isRunning) return;
        isRunning = true;
        began = schedule().now();
        schedule().tween(*this, secondsLeft).volume(end).then(this, [this] { then(); });
    }

    void pause() {
        if (!isRunning) return;
        isRunning = false;
        // Keeps the rest of the time for `resume`: a fade of 2 seconds that is paused after 500000
        // microseconds continues with 1.5 seconds.
        secondsLeft -= double((schedule().now() - began).count()) / 1e6;
        schedule().cancelTweens(this);
    }

    double volume() const { return level; }

    /// A fade that started while the item was muted is silent. If the item was muted later, the fade changes the volume
    /// that unmuting restores.
    void setVolume(double volume) {
        level = volume;
        if (beganMuted) return;
        if (item.muted && item.channel == playback)
            item.savedVolume = volume;
        else
            playback->setVolume(volume);
    }

private:
    static Schedule& schedule() { return Loop::instance().schedule(); }

    SoundItem& item;
    const std::shared_ptr<SoundPlayback> playback;
    const bool beganMuted = item.muted;
    double level, end, secondsLeft;
    Callback<> then;
    Duration began{0};
    bool isRunning = false;
};

void SoundItem::play(double startTime, int loops, double volume, bool resumeFade) {
    if (!paused) return;
    setVolume(volume);
    savedVolume = this->volume();
    this->startTime = startTime;
    this->loops = loops;
    if (startTime != 0) position = int(startTime);

    channel = sound ? sound->play(position, loops, volume) : nullptr;
    // Without a sound or a free voice `paused` stays true, so a later `play` isn't ignored.
    if (!channel) return;
    channel->on(SoundPlayback::COMPLETE, this, &SoundItem::onPlayComplete);
    paused = false;
    if (resumeFade && fadeTween) fadeTween->resume();
}

void SoundItem::pause(bool pauseFade) {
    if (!channel || paused) return;
    paused = true;
    position = int(channel->position());
    // Unsubscribes before stopping, so that nothing can reach `onPlayComplete`, which would reset
    // the position that was just saved.
    channel->off(this);
    channel->stop();
    if (pauseFade && fadeTween) fadeTween->pause();
}

void SoundItem::stop() {
    if (!channel) return;
    paused = true;
    channel->off(this);
    channel->stop();
    position = 0;
    stopfade();
}

void SoundItem::onPlayComplete() {
    // Resets the state before the event, so that a listener can start the item again: `play`
    // ignores an item that isn't paused.
    stop();
    dispatch(SoundManagerEvent::SOUND_ITEM_PLAY_COMPLETE, {this});
}

void SoundItem::fade(double volume, double seconds, bool stopAtEnd) {
    if (!channel) return;
    const auto onFaded = [this, stopAtEnd] {
        // Clears the finished fade before the event. If this came last, it would cancel a new fade
        // that a listener has started.
        stopfade();
        if (stopAtEnd) stop();
        dispatch(SoundManagerEvent::SOUND_ITEM_FADE_COMPLETE, {this});
    };
    fadeTween = make<SoundFade>(*this, volume, seconds, Callback<>(this, onFaded));
}

void SoundItem::setVolume(double volume) {
    if (channel) channel->setVolume(volume);
}

void SoundItem::destroy() {
    if (channel) channel->off(this);
    channel = nullptr;
    stopfade();
}

}  // namespace core
