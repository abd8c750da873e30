#pragma once

#include "platform/display/Image.h"

namespace platform {

/// Shows a sequence of textures, by default in a loop. Starts with `play`, and stops while the app is paused.
class MovieClip : public Image {
public:
    /// Dispatched at the end of each run.
    static constexpr EventType<> COMPLETE{"complete"};

    explicit MovieClip(Textures frames, double framesPerSecond = 12);

    /// Continues from the current frame. A clip that doesn't loop and is at its end starts again.
    void play();
    void pause();
    /// Stops and returns to the first frame.
    void stop();
    bool isPlaying() const { return playing; }

    size_t frameCount() const { return frames.size(); }
    size_t currentFrame() const { return current; }
    /// Clamped to the last frame.
    void setCurrentFrame(size_t frame);
    void setFrame(size_t frame, TexturePtr texture);
    void setLoop(bool loops) { isLooping = loops; }

private:
    void showNext();

    Textures frames;
    double rate;
    size_t current = 0;
    bool playing = false;
    bool isLooping = true;
};

}  // namespace platform
