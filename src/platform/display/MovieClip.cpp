/*
 * Shows its textures in turn through a repeated call that `play` starts and `pause` cancels.
 * `current` is the index of the shown frame, and `showNext` either moves it on or ends the run.
 */
#include "platform/display/MovieClip.h"

namespace platform {

MovieClip::MovieClip(Textures textures, double framesPerSecond)
    : Image(textures.empty() ? nullptr : textures.front()), frames(std::move(textures)), rate(framesPerSecond) {}

void MovieClip::play() {
    if (playing || frames.size() < 2 || rate <= 0) return;
    playing = true;
    // Otherwise the first call of `showNext` would end the run at once.
    if (!isLooping && current + 1 == frames.size()) setCurrentFrame(0);
    animation().repeatedCall(1 / rate, this, &MovieClip::showNext);
}

void MovieClip::pause() {
    playing = false;
    animation().cancelCall(this, &MovieClip::showNext);
}

void MovieClip::stop() {
    pause();
    setCurrentFrame(0);
}

void MovieClip::setCurrentFrame(size_t frame) {
    if (frames.empty()) return;
    current = std::min(frame, frames.size() - 1);
    setTexture(frames[current]);
}

void MovieClip::setFrame(size_t frame, TexturePtr texture) {
    if (frame >= frames.size()) return;
    frames[frame] = std::move(texture);
    if (frame == current) setTexture(frames[frame]);
}

void MovieClip::showNext() {
    const bool isLast = current + 1 == frames.size();
    if (isLast && !isLooping) {
        // Pausing comes first, so that a listener can call `play` again, which does nothing while
        // `playing` is set.
        pause();
        dispatch(COMPLETE);
        return;
    }
    setCurrentFrame(isLast ? 0 : current + 1);
    if (isLast) dispatch(COMPLETE);
}

}  // namespace platform
