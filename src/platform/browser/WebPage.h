#pragma once

#include <cstdint>
#include <string>

namespace platform {

// The interface between the app and the browser engine. The engine is a separate module, because it has many
// dependencies, which the app should only load when it shows a web page.

/// Receives the events of a page.
class WebPageListener {
public:
    /// The page at this URL has replaced the previous one.
    virtual void onUrlChanged(const std::string& url) = 0;
    virtual void onLoaded() = 0;
    virtual void onFailed(const std::string& reason) = 0;
    /// A new frame. Each pixel has the bytes blue, green, red and an unused one.
    virtual void onFrame(const uint8_t* pixels, int width, int height, int bytesPerRow) = 0;

protected:
    ~WebPageListener() = default;
};

class WebPage {
public:
    enum class Finger { DOWN, MOVE, UP };

    virtual ~WebPage() = default;

    virtual void load(const std::string& url) = 0;
    /// `x` and `y` are in pixels of the page, `time` in milliseconds since a fixed moment.
    virtual void touch(Finger phase, int id, int x, int y, uint32_t time) = 0;
    /// Must be called when a frame was shown. The page doesn't draw the next one before.
    virtual void requestFrame() = 0;
};

}  // namespace platform

/// The functions that the module exports. `openWebPage` returns null if the engine can't be started.
/// `dispatchWebPageEvents` processes pending events of all pages and calls their listeners.
using OpenWebPage = platform::WebPage*(platform::WebPageListener& listener, int width, int height);
using DispatchWebPageEvents = void();
