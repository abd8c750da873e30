/*
 * Checks the timing of playback, the samples that OpenAL really puts out, and the errors for files
 * that can't be used. The timing test moves a test clock by hand. The output test plays in real
 * time in a child process, with OpenAL's output sent to a file that is then read back. Both build
 * their sounds from steps of 0.1 seconds, so a position or a level tells which part was playing.
 */
#include "platform/device/Sound.h"

#include <al.h>
#include <gmock/gmock.h>
#include <sndfile.h>

#include "tests/TestFolder.h"
#include "tests/TestTime.h"

namespace platform {

namespace {

using testing::ElementsAre;
namespace fs = std::filesystem;

constexpr int RATE = 44100;

/// Writes a sound file with these levels, each for 0.1 seconds.
fs::path writeSteps(const fs::path& file, const std::vector<float>& loudness) {
    SF_INFO info{0, RATE, 1, SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    SNDFILE* const sound = sf_open(file.c_str(), SFM_WRITE, &info);
    for (const float level : loudness) {
        const std::vector<float> values(RATE / 10, level);
        sf_write_float(sound, values.data(), sf_count_t(values.size()));
    }
    // Closing completes the header of the file, so it must happen before anyone loads the sound.
    sf_close(sound);
    return file;
}

/// Reads the level in the middle of each 0.1 seconds, beginning with the first that isn't silent.
std::vector<double> readSteps(const fs::path& file) {
    SF_INFO info{};
    SNDFILE* const sound = sf_open(file.c_str(), SFM_READ, &info);
    std::vector<float> values(size_t(info.frames * info.channels));
    sf_read_float(sound, values.data(), sf_count_t(values.size()));
    sf_close(sound);
    std::vector<double> steps;
    // The silence before the first sound depends on when the device started, so the steps are
    // counted from the first sample above zero. If everything is silent, the loop doesn't run and
    // the result is empty.
    const auto start = std::ranges::find_if(values, [](float value) { return value > 0; }) - values.begin();
    for (size_t i = size_t(start) + RATE / 20; i < values.size(); i += RATE / 10)
        steps.push_back(std::round(double(values[i]) * 100) / 100);
    return steps;
}

/// Whether any OpenAL source is still playing. The device has its own clock and may finish later than the app's.
bool isAnythingPlaying() {
    constexpr ALuint VOICES = 100;
    for (ALuint voice = 1; voice <= VOICES; ++voice) {
        ALint state = AL_STOPPED;
        // Sources are looked up by number because the playback doesn't hand them out here. Numbers
        // that belong to no source are skipped, as asking for their state would be an error.
        if (alIsSource(voice)) alGetSourcei(voice, AL_SOURCE_STATE, &state);
        if (state == AL_PLAYING) return true;
    }
    return false;
}

// Counts the ends of a playback without keeping a reference to it, so the test can see when the
// playback itself is released.
struct Listener : Owner {
    explicit Listener(SoundPlayback& playback) {
        playback.on(SoundPlayback::COMPLETE, this, [this] { ++ends; });
    }
    int ends = 0;
};

TEST(SoundTest, FollowsTheLoopsClock) {
    const TestFolder folder;
    TestTime time;
    const auto sound = Sound::load(writeSteps(folder / "steps.wav", {0.1, 0.1, 0.1, 0.1})).value();
    EXPECT_DOUBLE_EQ(sound->length(), 400);

    // The start applies to the first round alone, and two full rounds follow: 300 + 2 * 400 = 1100
    // ms. After 500 ms the position is (100 + 500) - 400 = 200. The end is due after 0.5 + 0.59 +
    // 0.01 seconds.
    auto playback = sound->play(100, 2);
    const Listener listener(*playback);
    const std::weak_ptr<SoundPlayback> life = playback;
    EXPECT_DOUBLE_EQ(playback->position(), 100);
    time.pass(0.5);
    EXPECT_DOUBLE_EQ(playback->position(), 200);
    playback = nullptr;
    time.pass(0.59);
    EXPECT_EQ(listener.ends, 0) << "it keeps playing without a reference to it";
    time.pass(0.01);
    EXPECT_EQ(listener.ends, 1);
    EXPECT_TRUE(life.expired());

    playback = sound->play();
    const Listener stopped(*playback);
    time.pass(0.3);
    // Stopping goes back to the start and must not count as reaching the end, however much time
    // passes later.
    playback->stop();
    EXPECT_DOUBLE_EQ(playback->position(), 0);
    time.pass(5);
    EXPECT_EQ(stopped.ends, 0);
}

TEST(SoundTest, PlaysWithStartLoopsAndVolume) {
    const TestFolder folder;
    std::ofstream(folder / "openal.conf")
        << "[general]\ndrivers=wave\nchannels=mono\nsample-type=float32\nfrequency=" << RATE
        << "\n[wave]\nfile=" << (folder / "heard.wav").string() << "\n";
    setenv("ALSOFT_CONF", (folder / "openal.conf").c_str(), true);
    // This variable would take precedence over the driver in the configuration file.
    unsetenv("ALSOFT_DRIVERS");

    // OpenAL completes the output file only when the process exits.
    const auto playAndExit = [&] {
        const auto playback = Sound::load(writeSteps(folder / "steps.wav", {0.2, 0.8})).value()->play(100, 2, 0.5);
        const Listener listener(*playback);
        // The app's clock and the device may finish at different times. Leaving before both are
        // done would cut off the end of the recording.
        while (listener.ends == 0 || isAnythingPlaying()) {
            Loop::instance().pass();
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        std::exit(0);
    };
    EXPECT_EXIT(playAndExit(), testing::ExitedWithCode(0), "");
    auto recorded = readSteps(folder / "heard.wav");
    // The length of the silence at the end varies, so just one step of it is kept.
    recorded.resize(6);
    // The first round starts at 100 ms and has only the loud step, 0.8 * 0.5 = 0.4. Two full
    // rounds of 0.1 and 0.4 follow.
    EXPECT_THAT(recorded, ElementsAre(0.4, 0.1, 0.4, 0.1, 0.4, 0));
}

TEST(SoundTest, ReportsInvalidFiles) {
    const TestFolder folder;
    std::ofstream(folder / "broken.wav") << "RIFF";
    // A small file (100 kB) that decodes to eleven minutes of silence.
    SF_INFO info{0, RATE, 1, SF_FORMAT_FLAC | SF_FORMAT_PCM_16};
    SNDFILE* const endless = sf_open((folder / "endless.flac").c_str(), SFM_WRITE, &info);
    const std::vector<int16_t> minute(60 * RATE);
    for (int i = 0; i < 11; ++i) sf_write_short(endless, minute.data(), sf_count_t(minute.size()));
    sf_close(endless);
    for (const char* name : {"broken.wav", "missing.wav", "endless.flac"}) {
        const auto sound = Sound::load(folder / name);
        ASSERT_FALSE(sound) << name;
        EXPECT_THAT(sound.error().text, testing::HasSubstr(name));
    }
}

}  // namespace

}  // namespace platform
