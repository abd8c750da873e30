#include "RunningApp.h"

#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <thread>

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/controls/Control.h"
#include "platform/display/Image.h"
#include "platform/display/TextField.h"
#include "platform/net/Network.h"
#include "widgets/BaseAsset.h"
#include "widgets/GlobalAssets.h"

namespace app {

namespace {

constexpr Duration FRAME{1'000'000 / 60};
constexpr double PATIENCE = 60;

/// Calls the function for every object that can be seen, until it answers true; answers that object.
DisplayObject* findVisible(DisplayObject* object, const std::function<bool(DisplayObject&)>& matches) {
    if (!object->isVisible() || object->alpha() == 0) return nullptr;
    if (matches(*object)) return object;
    if (const auto* sprite = dynamic_cast<Sprite*>(object))
        for (size_t i = 0; i < sprite->childCount(); ++i)
            if (DisplayObject* found = findVisible(sprite->childAt(i), matches)) return found;
    return nullptr;
}

}  // namespace

struct RunningApp::Hands : Clock {
    Duration now() const override { return time; }
    Duration time{0};
};

RunningApp::RunningApp() : clock(std::make_shared<Hands>()) {}

RunningApp::~RunningApp() {
    core::Logger::setPageConsole(nullptr);
    Loop::instance().setClock(nullptr);
}

void RunningApp::start(const std::function<void()>& configure) {
    Loop::instance().setClock(clock);
    core::Logger::setPageConsole([this](const std::string& line) { log += line + "\n"; });
    phone = std::make_unique<TovraVozudi_Phone>();
    for (const char* key : {"deviceListUrl", "appBaseURL", "siteURL", "cdnURL"})
        core::ApplicationConfig::instance().setValue(key, server.url());
    configure();
}

void RunningApp::inAnEarlierRun(const std::function<void()>& run) {
    const pid_t child = fork();
    if (child == 0) {
        run();
        _exit(HasFailure() ? 1 : 0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(status, 0) << "the earlier run failed";
}

void RunningApp::step(Duration time) {
    clock->time += time;
    Loop::instance().pass();
    noteTexts();
}

void RunningApp::pass(double seconds) {
    for (Duration rest = fromSeconds(seconds); rest.count() > 0; rest -= FRAME) step(std::min(rest, FRAME));
}

void RunningApp::noteTexts() {
    std::vector<std::string> now;
    findVisible(Display::instance().stage(), [&](DisplayObject& object) {
        if (const auto* field = dynamic_cast<TextField*>(&object); field && !field->text().empty())
            now.push_back(field->text());
        return false;
    });
    for (const std::string& text : now)
        if (std::ranges::find(visible, text) == visible.end()) shown.push_back(text);
    visible = std::move(now);
}

bool RunningApp::waitUntil(const std::function<bool()>& happened) {
    const Duration end = clock->time + fromSeconds(PATIENCE);
    while (!happened()) {
        if (clock->time > end || Loop::instance().isExiting()) return false;
        const auto start = std::chrono::steady_clock::now();
        const bool isWaiting = isNetworkBusy();
        if (isWaiting) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const auto real = std::chrono::duration_cast<Duration>(std::chrono::steady_clock::now() - start);
        step(isWaiting ? std::min(real, FRAME) : FRAME);
    }
    return true;
}

DisplayObject* RunningApp::waitForText(std::string_view text) {
    DisplayObject* found = nullptr;
    waitUntil([&] {
        found = findVisible(Display::instance().stage(), [&](DisplayObject& object) {
            const auto* field = dynamic_cast<TextField*>(&object);
            return field && field->text().find(text) != std::string::npos;
        });
        return found != nullptr;
    });
    return found;
}

DisplayObject* RunningApp::waitFor(const std::string& texture) {
    DisplayObject* found = nullptr;
    waitUntil([&] {
        const auto& assets = GlobalAssets::assets();
        const TexturePtr wanted = assets ? assets->texture(texture) : nullptr;
        found = wanted ? findVisible(Display::instance().stage(),
                                     [&](DisplayObject& object) {
                                         const auto* image = dynamic_cast<Image*>(&object);
                                         return image && image->texture() == wanted;
                                     })
                       : nullptr;
        return found != nullptr;
    });
    return found;
}

bool RunningApp::isInReach(const DisplayObject& object) const {
    Stage& stage = *Display::instance().stage();
    const DisplayObject* hit = stage.hitTest(object.bounds(&stage).center());
    const auto isWidget = [](const DisplayObject* part) {
        return dynamic_cast<const BaseAsset*>(part) || dynamic_cast<const controls::Control*>(part);
    };
    const DisplayObject* widget = &object;
    while (widget && !isWidget(widget)) widget = widget->parent();
    return hit && (hit == &object || (widget && dynamic_cast<const Sprite&>(*widget).contains(hit)));
}

void RunningApp::tap(const DisplayObject* object) {
    ASSERT_TRUE(object) << "there is nothing to tap";
    ASSERT_TRUE(isInReach(*object)) << "something lies over it, or it takes no touches";
    Display& display = Display::instance();
    const Point center = object->bounds(display.stage()).center();
    display.touch(TouchPhase::BEGAN, center);
    step(FRAME);
    display.touch(TouchPhase::ENDED, center);
    step(FRAME);
}

bool RunningApp::hasLogged(std::string_view text) const { return log.find(text) != std::string::npos; }

void RunningApp::takePicture(const std::string& name) const {
    const char* folder = std::getenv("PICTURES");
    if (!folder) return;
    const auto png = Display::instance().picture().encodePng();
    std::ofstream(std::string(folder) + "/" + name + ".png", std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::streamsize(png.size()));
}

}  // namespace app
