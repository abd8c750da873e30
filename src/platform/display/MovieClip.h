#pragma once

#include "platform/display/Image.h"

namespace platform {

/// An image that runs through a sequence of textures, on the clock that stands still with the app. It shows
/// the first until `play`, and then runs over and over unless told otherwise.
class MovieClip : public Image {
public:
    /// Raised at the end of each run.
    static constexpr EventType<> COMPLETE{"complete"};

    explicit MovieClip(Textures frames, double framesPerSecond = 12);

    /// Goes on from where it stands. A clip that ran only once starts again.
    void play();
    void pause();
    /// Stands still on the first frame.
    void stop();
    bool isPlaying() const { return playing; }

    size_t frameCount() const { return frames.size(); }
    size_t currentFrame() const { return current; }
    /// A frame beyond the last shows the last.
    void setCurrentFrame(size_t frame);
    void setFrame(size_t frame, TexturePtr texture);
    void setFrameRate(double framesPerSecond);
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
