#pragma once

#include "platform/browser/WebPage.h"
#include "platform/display/Touch.h"
#include "platform/event/EventDispatcher.h"

namespace platform {

/// A page of the web over a part of the screen, above all else that the app shows. It takes the fingers there.
class WebView : public EventDispatcher, private WebPageListener {
public:
    /// The address of the page that comes up.
    static constexpr EventType<std::string> LOCATION_CHANGE{"locationChange"};
    /// The address of the page that is there.
    static constexpr EventType<std::string> COMPLETE{"complete"};
    /// What went wrong, for the log. So it is with every page where there is no browser engine.
    static constexpr EventType<std::string> ERROR{"error"};

    /// Its place in pixels of the screen.
    explicit WebView(const Rectangle& place);
    ~WebView() override;

    /// Addresses other than the web's are an error.
    void load(const std::string& address);
    /// Out of sight, the page rests.
    void moveTo(double x, double y);

    /// How many there are. Their pages live by the real time.
    static int count() { return views; }

private:
    struct Surface;

    void onPass();
    void fail(const std::string& reason);
    void passOn(const TouchEvent& event);

    void onAddress(const std::string& newAddress) override;
    void onLoaded() override;
    void onFailed(const std::string& reason) override { fail(reason); }
    void onFrame(const uint8_t* pixels, int width, int height, int bytesPerRow) override;

    inline static int views = 0;

    std::shared_ptr<Surface> surface;
    std::unique_ptr<WebPage> page;
    std::string address;
};

}  // namespace platform
