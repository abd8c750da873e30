/*
 * Runs web pages in WebKit without a window: frames arrive in shared memory and go to a
 * WebPageListener, and touches are sent back to the engine. openWebPage starts the engine once per
 * process and creates a page. Signals and frames are delivered while dispatchWebPageEvents runs
 * the default GLib main context, so it must be called regularly. Drawing goes step by step:
 * receiveFrame hands a frame to the listener, and the engine then waits until requestFrame
 * acknowledges it.
 */
#include <glib-object.h>
#include <unistd.h>
#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>
#include <wpe/wpe.h>

#include <utility>

#include "platform/browser/WebPage.h"

// The engine's development package has many dependencies, so the few functions that are needed are declared here.
extern "C" {
struct WebKitWebView;
struct WebKitColor {
    double red, green, blue, alpha;
};
GType webkit_web_view_get_type();
void* webkit_web_view_backend_new(wpe_view_backend* backend, GDestroyNotify notify, void* data);
void webkit_web_view_load_uri(WebKitWebView* view, const char* url);
const char* webkit_web_view_get_uri(WebKitWebView* view);
void webkit_web_view_set_background_color(WebKitWebView* view, const WebKitColor* color);
void* webkit_web_context_get_default();
void webkit_web_context_set_cache_model(void* context, int model);
void webkit_download_cancel(void* download);
void webkit_cookie_manager_set_accept_policy(void* cookies, int policy);
#ifdef WEBKIT_1
void webkit_web_context_set_sandbox_enabled(void* context, gboolean enabled);
void* webkit_web_context_get_cookie_manager(void* context);
#else
void* webkit_network_session_get_default();
void* webkit_network_session_get_cookie_manager(void* session);
#endif
}

namespace platform {

namespace {

// The engine's signals pass these as plain ints, so the order must match its own enum: a committed
// load arrives as 2.
enum LoadEvent { LOAD_STARTED, LOAD_REDIRECTED, LOAD_COMMITTED, LOAD_FINISHED };
constexpr int COOKIES_ALWAYS = 0, CACHE_OF_DOCUMENTS = 2;
/// The error domains and codes for a load that was replaced by another one, and for one that led to a download.
constexpr const char *NETWORK_ERRORS = "WebKitNetworkError", *POLICY_ERRORS = "WebKitPolicyError";
constexpr int CANCELLED = 302, NO_PAGE = 102;

/// Whether the system supports the engine's sandbox, which protects the user's files from the pages.
bool supportsSandbox() {
    // Tries a real sandbox instead of just looking for the program: bwrap may be installed while
    // the system denies it new namespaces.
    char* command[] = {const_cast<char*>("bwrap"),
                       const_cast<char*>("--ro-bind"),
                       const_cast<char*>("/"),
                       const_cast<char*>("/"),
                       const_cast<char*>("--unshare-all"),
                       const_cast<char*>("true"),
                       nullptr};
    int status = -1;
    // Waits for the command to end. The call returns false if bwrap isn't found, and status then
    // stays at −1.
    return g_spawn_sync(nullptr, command, nullptr,
                        GSpawnFlags(G_SPAWN_SEARCH_PATH | G_SPAWN_STDOUT_TO_DEV_NULL | G_SPAWN_STDERR_TO_DEV_NULL),
                        nullptr, nullptr, nullptr, nullptr, &status, nullptr) &&
           status == 0;
}

// Returns false if the backend library can't be loaded or its shared-memory mode can't be set up.
// A missing sandbox doesn't stop the start.
bool startEngine() {
    if (!wpe_loader_init("libWPEBackend-fdo-1.0.so.1") || !wpe_fdo_initialize_shm()) return false;
    const bool hasSandbox = supportsSandbox();
    // Since version 2, the engine doesn't start without a sandbox unless this is set before it creates its context.
    if (!hasSandbox) setenv("WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS", "1", true);
    void* const context = webkit_web_context_get_default();
    // By default, the engine caches the suspended process of a closed page. It would continue to exist after the app.
    webkit_web_context_set_cache_model(context, CACHE_OF_DOCUMENTS);
#ifdef WEBKIT_1
    webkit_web_context_set_sandbox_enabled(context, hasSandbox);
    void* const network = context;
    void* const cookies = webkit_web_context_get_cookie_manager(context);
#else
    void* const network = webkit_network_session_get_default();
    void* const cookies = webkit_network_session_get_cookie_manager(network);
#endif
    // Otherwise, a page could save files in the user's home folder without asking.
    g_signal_connect(network, "download-started",
                     G_CALLBACK(+[](void*, void* download, void*) { webkit_download_cancel(download); }), nullptr);
    // Third-party games are often embedded in a page of another domain, so allow third-party cookies.
    webkit_cookie_manager_set_accept_policy(cookies, COOKIES_ALWAYS);
    return true;
}

// Holds a reference to the view, which owns the backend, which in turn frees the exportable.
// Therefore, `frames` and `backend` are valid only as long as the view. The listener isn't owned
// and must outlive the page.
class WpePage : public WebPage {
public:
    WpePage(WebPageListener& listener, int width, int height) : listener(listener) {
        // Static, because the library keeps the pointer. Only the shared-memory callback is set,
        // to match the mode chosen in startEngine.
        static constexpr wpe_view_backend_exportable_fdo_client CLIENT{
            .export_shm_buffer = [](void* page, auto* buffer) { static_cast<WpePage*>(page)->receiveFrame(buffer); }};
        frames = wpe_view_backend_exportable_fdo_create(&CLIENT, this, uint32_t(width), uint32_t(height));
        backend = wpe_view_backend_exportable_fdo_get_view_backend(frames);
        const auto destroy = [](void* exportable) {
            wpe_view_backend_exportable_fdo_destroy(static_cast<wpe_view_backend_exportable_fdo*>(exportable));
        };
        view = static_cast<WebKitWebView*>(g_object_new(
            webkit_web_view_get_type(), "backend", webkit_web_view_backend_new(backend, destroy, frames), nullptr));
        constexpr WebKitColor BLACK{0, 0, 0, 1};
        webkit_web_view_set_background_color(view, &BLACK);
        // No window reports these states here. Without them, the engine would treat the page as
        // hidden and hold back its drawing.
        wpe_view_backend_add_activity_state(backend, wpe_view_activity_state_visible | wpe_view_activity_state_focused |
                                                         wpe_view_activity_state_in_window);
        g_signal_connect(view, "load-changed", G_CALLBACK(&WpePage::onLoadChanged), this);
        g_signal_connect(view, "load-failed", G_CALLBACK(&WpePage::onLoadFailed), this);
        g_signal_connect(view, "load-failed-with-tls-errors", G_CALLBACK(&WpePage::onUntrusted), this);
        g_signal_connect(view, "web-process-terminated", G_CALLBACK(&WpePage::onCrashed), this);
    }

    ~WpePage() override {
        // Comes first, because the engine may still hold references to the view, and a later
        // signal would reach a deleted page.
        g_signal_handlers_disconnect_by_data(view, this);
        g_object_unref(view);
    }

    void load(const std::string& url) override {
        hasFailed = false;
        webkit_web_view_load_uri(view, url.c_str());
    }

    void touch(Finger phase, int id, int x, int y, uint32_t time) override {
        // Indexed by the value of the phase, so the order must match that of Finger: 1 gives
        // motion.
        constexpr wpe_input_touch_event_type TYPES[] = {
            wpe_input_touch_event_type_down, wpe_input_touch_event_type_motion, wpe_input_touch_event_type_up};
        const auto type = TYPES[int(phase)];
        const wpe_input_touch_event_raw point{type, time, id, x, y};
        wpe_input_touch_event event{&point, 1, type, id, time, 0};
        wpe_view_backend_dispatch_touch_event(backend, &event);
    }

    void requestFrame() override {
        // Acknowledges a frame at most once: a second call before the next frame does nothing.
        if (std::exchange(isWaiting, false)) wpe_view_backend_exportable_fdo_dispatch_frame_complete(frames);
    }

private:
    static void onLoadChanged(WebKitWebView* view, int event, WpePage* page) {
        if (event == LOAD_COMMITTED) {
            page->hasPage = true;
            page->listener.onUrlChanged(webkit_web_view_get_uri(view));
        }
        // This event also follows a failed load.
        if (event == LOAD_FINISHED && !page->hasFailed) page->listener.onLoaded();
    }

    static bool isError(const GError& error, const char* domain, int code) {
        // Codes are only unique within a domain, so both are compared. Equal strings give equal
        // quarks.
        return error.domain == g_quark_from_string(domain) && error.code == code;
    }

    static gboolean onLoadFailed(WebKitWebView*, int, const char*, const GError* error, WpePage* page) {
        page->hasFailed = true;
        const bool isReplaced = isError(*error, NETWORK_ERRORS, CANCELLED);
        // After a link to a download, the current page stays visible.
        const bool isDownload = page->hasPage && isError(*error, POLICY_ERRORS, NO_PAGE);
        // If the first page turns out to be a download, hasPage is still false and the listener is
        // told, because there is no page to keep showing.
        if (!isReplaced && !isDownload) page->listener.onFailed(error->message);
        return true;
    }

    static gboolean onUntrusted(WebKitWebView*, const char*, void*, int, WpePage* page) {
        page->hasFailed = true;
        page->listener.onFailed("its certificate can't be trusted");
        // True marks the error as handled. Otherwise, load-failed would follow and the listener
        // would hear of it twice.
        return true;
    }

    static void onCrashed(WebKitWebView*, int, WpePage* page) { page->listener.onFailed("it has crashed"); }

    void receiveFrame(wpe_fdo_shm_exported_buffer* frame) {
        wl_shm_buffer* const buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(frame);
        // Until the end of the access, libwayland catches the bus error that occurs if the child
        // process shrinks the shared memory.
        wl_shm_buffer_begin_access(buffer);
        listener.onFrame(static_cast<const uint8_t*>(wl_shm_buffer_get_data(buffer)), wl_shm_buffer_get_width(buffer),
                         wl_shm_buffer_get_height(buffer), wl_shm_buffer_get_stride(buffer));
        wl_shm_buffer_end_access(buffer);
        // After this, the engine may overwrite the pixels, so the listener must have used or
        // copied them by the time onFrame returns.
        wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(frames, frame);
        isWaiting = true;
    }

    WebPageListener& listener;
    wpe_view_backend_exportable_fdo* frames = nullptr;
    wpe_view_backend* backend = nullptr;
    WebKitWebView* view = nullptr;
    bool hasPage = false, hasFailed = false, isWaiting = false;
};

}  // namespace

}  // namespace platform

extern "C" {

// Returns null if the engine couldn't start; otherwise, the caller owns the page. close_range
// closes nothing in the app itself: it marks the descriptors from 3 up to be closed when a child
// process executes its program.
[[gnu::visibility("default")]] platform::WebPage* openWebPage(platform::WebPageListener& listener, int width,
                                                              int height) {
    // The engine starts child processes. They must not inherit the app's open connections and files.
    close_range(STDERR_FILENO + 1, ~0u, CLOSE_RANGE_CLOEXEC);
    // Initialized once, so a failed start isn't retried by later calls.
    static const bool hasStarted = platform::startEngine();
    return hasStarted ? new platform::WpePage(listener, width, height) : nullptr;
}

[[gnu::visibility("default")]] void dispatchWebPageEvents() {
    // False means that the call doesn't block: the loop handles what is ready and ends.
    while (g_main_context_iteration(nullptr, false)) {
    }
}
}
