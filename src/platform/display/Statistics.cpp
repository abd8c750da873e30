/*
 * Shows a small line with the passes per second and the megabytes of texture memory. `countPass`
 * must be called once per pass; it renews the text after at least a second and then starts a new
 * count.
 */
#include "platform/display/Statistics.h"

#include "platform/display/Quad.h"
#include "platform/display/TextureSource.h"

namespace platform {

Statistics::Statistics() {
    // Covers as little of the app as possible.
    constexpr double WIDTH = 88, HEIGHT = 16;
    add<Quad>(WIDTH, HEIGHT, BLACK)->setAlpha(0.6);
    text = add<TextField>(WIDTH, HEIGHT, "", "", 11, WHITE);
}

void Statistics::countPass() {
    ++passes;
    const Duration now = Loop::instance().sinceStart(), passed = now - since;
    if (passed < fromSeconds(1)) return;
    const double megabytes = double(TextureSource::bytesOnCard()) / (1 << 20);
    std::array<char, 64> line{};
    // Durations count microseconds: 61 passes in 1,016,667 give 60 fps.
    std::snprintf(line.data(), line.size(), "%.0f fps  %.0f MB", passes * 1e6 / double(passed.count()), megabytes);
    text->setText(line.data());
    since = now;
    passes = 0;
}

}  // namespace platform
