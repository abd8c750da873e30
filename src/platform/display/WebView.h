#pragma once

#include "platform/browser/WebPage.h"
#include "platform/display/Touch.h"
#include "platform/event/EventDispatcher.h"

namespace platform {

/// A web page in a part of the screen, on top of the app's own content. It receives the touches there.
class WebView : public EventDispatcher, private WebPageListener {
public:
    /// The URL of the page that starts loading.
    static constexpr EventType<std::string> LOCATION_CHANGE{"locationChange"};
    /// The URL of the page that has loaded.
    static constexpr EventType<std::string> COMPLETE{"complete"};
    /// An error message for the log. Every `load` fails if there is no browser engine.
    static constexpr EventType<std::string> ERROR{"error"};

    /// Position and size in screen pixels.
    explicit WebView(const Rectangle& place);
    ~WebView() override;

    /// Only for http and https URLs; others are reported as `ERROR`.
    void load(const std::string& url);
    /// The page pauses while it is off-screen.
    void moveTo(double x, double y);

    /// Hides all web views, for a message that must be in front of everything. They pause like off-screen ones.
    static void setHidden(bool value) { areHidden = value; }
    /// The number of open web views. Web pages run in real time, so tests can't skip time while there are any.
    static int count() { return views; }

private:
    struct Surface;

    void onPass();
    void fail(const std::string& reason);
    void forwardTouch(const TouchEvent& event);

    void onUrlChanged(const std::string& newUrl) override;
    void onLoaded() override;
    void onFailed(const std::string& reason) override { fail(reason); }
    void onFrame(const uint8_t* pixels, int width, int height, int bytesPerRow) override;

    inline static int views = 0;
    inline static bool areHidden = false;

    std::shared_ptr<Surface> surface;
    std::unique_ptr<WebPage> page;
    std::string url;
    /// Where the current touch began, in stage coordinates. Empty after a swipe has started.
    std::optional<Point> tapStart;
};

}  // namespace platform
