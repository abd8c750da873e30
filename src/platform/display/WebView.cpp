#include "platform/display/WebView.h"

#include "platform/device/Module.h"
#include "platform/display/Display.h"
#include "platform/display/Image.h"

namespace platform {

namespace {

struct Browser {
    Browser() {
        const auto module = Module::open("browser.so");
        if (!module) return;
        open = module->function<OpenWebPage>("openWebPage");
        dispatchEvents = module->function<DispatchWebPageEvents>("dispatchWebPageEvents");
    }

    static const Browser& instance() {
        static const Browser browser;
        return browser;
    }

    OpenWebPage* open = nullptr;
    DispatchWebPageEvents* dispatchEvents = nullptr;
};

bool isWebUrl(const std::string& url) {
    return url.starts_with("https://") || url.starts_with("http://") || url == "about:blank";
}

}  // namespace

/// Shows the last frame of the page, with one screen pixel for each of its pixels.
struct WebView::Surface : Image {
    Surface(int width, int height)
        : Image(Texture::region(Texture::sheet(std::max(width, height)), {0, 0, double(width), double(height)})),
          frame{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)} {
        setScale(1 / Display::instance().contentScaleFactor());
    }

    bool isOnScreen() const {
        const Stage* const where = stage();
        return where && isVisible() && boundsInParent().y < where->stageHeight() && Display::instance().isRunning();
    }

    void show(const uint8_t* pixels, int width, int height, int bytesPerRow) {
        for (int y = 0; y < std::min(height, frame.height); ++y) {
            const uint8_t* from = pixels + y * bytesPerRow;
            uint8_t* to = &frame.pixels[size_t(y) * size_t(frame.width) * 4];
            for (int x = 0; x < std::min(width, frame.width); ++x, from += 4, to += 4) {
                to[0] = from[2];
                to[1] = from[1];
                to[2] = from[0];
                to[3] = 255;
            }
        }
        texture()->paste(frame, 0, 0);
        markChanged();
    }

    Picture frame;
};

WebView::WebView(const Rectangle& place) {
    ++views;
    const int width = int(place.width), height = int(place.height);
    if (const Browser& browser = Browser::instance(); browser.open && browser.dispatchEvents)
        page.reset(browser.open(*this, width, height));
    if (!page) return;
    surface = make<Surface>(width, height);
    surface->on(DisplayObject::TOUCH, this, &WebView::forwardTouch);
    moveTo(place.x, place.y);
    Display::instance().stage()->addChild(surface);
    Loop::instance().callEveryPass(Loop::Phase::NETWORK, this, &WebView::onPass);
}

WebView::~WebView() {
    --views;
    if (surface) surface->removeFromParent(true);
}

void WebView::load(const std::string& newUrl) {
    if (page && isWebUrl(newUrl)) return page->load(newUrl);
    delayedCall(0, this, [this, newUrl] {
        fail(page ? "this is no address of the web: " + newUrl : "there is no browser engine");
    });
}

void WebView::moveTo(double x, double y) {
    const Display& display = Display::instance();
    const double scale = display.contentScaleFactor();
    if (surface) surface->moveTo((x - display.viewPort().x) / scale, (y - display.viewPort().y) / scale);
}

void WebView::onPass() {
    const Turn turn;
    surface->setVisible(!areHidden);
    Browser::instance().dispatchEvents();
    if (page && surface->isOnScreen()) page->requestFrame();
}

void WebView::fail(const std::string& reason) { dispatch(ERROR, reason); }

void WebView::forwardTouch(const TouchEvent& event) {
    const Touch* const touch = event.touch(*surface);
    if (!touch || touch->phase == TouchPhase::HOVER || touch->phase == TouchPhase::STATIONARY) return;
    // The engine takes any movement after 0.2 seconds for a swipe, and a finger never rests completely.
    constexpr double MAX_TAP_MOVEMENT = 12;
    if (touch->phase == TouchPhase::BEGAN) tapStart = touch->position;
    if (tapStart && (touch->position - *tapStart).length() > MAX_TAP_MOVEMENT) tapStart.reset();
    if (tapStart && touch->phase == TouchPhase::MOVED) return;
    // A tap clicks the point where it began.
    const Point place = surface->globalToLocal(tapStart.value_or(touch->position));
    const auto phase = touch->phase == TouchPhase::BEGAN   ? WebPage::Finger::DOWN
                       : touch->phase == TouchPhase::ENDED ? WebPage::Finger::UP
                                                           : WebPage::Finger::MOVE;
    // The engine ignores presses of more than half a second. On a busy computer, a tap in a test can take longer by the
    // system's clock, but not by the app's.
    page->touch(phase, touch->id, int(place.x), int(place.y), uint32_t(millisecondsSinceStart()));
}

void WebView::onUrlChanged(const std::string& newUrl) {
    url = newUrl;
    dispatch(LOCATION_CHANGE, url);
}

void WebView::onLoaded() { dispatch(COMPLETE, url); }

void WebView::onFrame(const uint8_t* pixels, int width, int height, int bytesPerRow) {
    surface->show(pixels, width, height, bytesPerRow);
}

}  // namespace platform
