#pragma once

#include <cstdint>
#include <string>

namespace platform {

// What the app and the browser engine say to each other. The engine is a module of its own, for it brings many
// libraries along, which only a page of the web needs.

/// Hears what happens to a page.
class WebPageListener {
public:
    /// The page of that address takes the place of the one before.
    virtual void onAddress(const std::string& address) = 0;
    virtual void onLoaded() = 0;
    virtual void onFailed(const std::string& reason) = 0;
    /// What it looks like now: rows of blue, green, red and a byte that says nothing.
    virtual void onFrame(const uint8_t* pixels, int width, int height, int bytesPerRow) = 0;

protected:
    ~WebPageListener() = default;
};

class WebPage {
public:
    enum class Finger { DOWN, MOVE, UP };

    virtual ~WebPage() = default;

    virtual void load(const std::string& address) = 0;
    /// In the page's pixels.
    virtual void touch(Finger phase, int id, int x, int y) = 0;
    /// The last frame was shown: the page may draw the next.
    virtual void goOn() = 0;
};

}  // namespace platform

/// The module's two functions. The first answers null where the engine doesn't start; the second takes what has come
/// from the pages, and tells their listeners.
using OpenWebPage = platform::WebPage*(platform::WebPageListener& listener, int width, int height);
using HearWebPages = void();
