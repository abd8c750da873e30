#include <malloc.h>

#include <cstdlib>

#include "app/TovraVozudi_Phone.h"
#include "platform/device/Files.h"
#include "platform/event/Report.h"
#include "platform/net/Trust.h"

namespace {

/// Writes a screenshot to a file every second, for machines without a display.
class ScreenshotWriter : public platform::Owner {
public:
    explicit ScreenshotWriter(std::string file) : file(std::move(file)) {
        platform::repeatedCall(1, this, &ScreenshotWriter::write);
    }

private:
    void write() {
        const auto png = platform::Display::instance().picture().encodePng();
        platform::replaceFile(file, {reinterpret_cast<const char*>(png.data()), png.size()});
    }

    const std::string file;
};

}  // namespace

int main() try {
#ifdef __GLIBC__
    // Several threads decode pictures. With an arena per thread, each would keep the memory of its largest picture.
    mallopt(M_ARENA_MAX, 1);
    // Returns the memory of a picture to the system as soon as it is freed. A fixed value also turns off glibc's
    // automatic adjustment of this threshold.
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);
    // Keeps up to 64 MB of small freed blocks, because a software renderer allocates and frees 40 MB of them per frame.
    mallopt(M_TRIM_THRESHOLD, 64 * 1024 * 1024);
#endif
    const app::TovraVozudi_Phone phone;
    if (const char* file = std::getenv("TRUSTED_CERTIFICATE"))
        if (const auto trusted = platform::trustCertificate(file); !trusted) platform::report(trusted.error().text);
    std::unique_ptr<ScreenshotWriter> picture;
    // SDL also draws off-screen if the display doesn't respond, for example because the `ssh -X` that set it has ended.
    const bool isOffScreen = SDL_GetCurrentVideoDriver() == std::string_view("offscreen");
    if (const char* file = std::getenv("SCREEN_PICTURE"); file && isOffScreen) {
        std::cout << "There is no screen here: the app runs off-screen. A picture of it is in " << file << std::endl;
        picture = std::make_unique<ScreenshotWriter>(file);
    }
    return platform::Loop::instance().run();
} catch (const std::exception& error) {
    std::cerr << "The app can't start: " << error.what() << '\n';
    return EXIT_FAILURE;
}
