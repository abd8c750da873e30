#include "platform/device/AudioOutput.h"

#include <al.h>
#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>

#include "platform/event/Report.h"

namespace platform {

namespace {

constexpr unsigned TEST_TIMEOUT_SECONDS = 2;

/// Up to this number, repeats are queued exactly. Above it, the sound is repeated until it is stopped.
constexpr int MAX_COUNTED_LOOPS = 50;

ALCdevice* openDevice() {
    ALCdevice* const device = alcOpenDevice(nullptr);
    ALCcontext* const context = device ? alcCreateContext(device, nullptr) : nullptr;
    return context && alcMakeContextCurrent(context) ? device : nullptr;
}

/// Some audio drivers crash, hang or print errors while they start. Test the driver in a child process, so that this
/// can't affect the app.
[[noreturn]] void testDriver() {
    alarm(TEST_TIMEOUT_SECONDS);
    const int devNull = ::open("/dev/null", O_WRONLY);
    dup2(devNull, STDOUT_FILENO);
    dup2(devNull, STDERR_FILENO);
    // Otherwise, connections and ports that the app closes would stay open until the end of the test.
    closefrom(STDERR_FILENO + 1);
    _exit(openDevice() ? EXIT_SUCCESS : EXIT_FAILURE);
}

void empty(unsigned voice) {
    alSourceStop(voice);
    alSourcei(voice, AL_BUFFER, 0);
}

}  // namespace

SoundSamples::SoundSamples(int channels, int rate, std::vector<int16_t> values)
    : channels(channels),
      rate(rate),
      milliseconds(1000.0 * double(values.size()) / channels / rate),
      values(std::move(values)) {}

SoundSamples::~SoundSamples() {
    if (buffer) AudioOutput::instance().deleteBuffer(*this);
}

AudioOutput& AudioOutput::instance() {
    // Never destroyed: sounds may outlive `main`. The device is closed when the process exits.
    static AudioOutput* output = new AudioOutput;
    return *output;
}

void AudioOutput::prepare() {
    if (std::exchange(isPrepared, true)) return;
    testProcess = fork();
    if (testProcess == 0) testDriver();
}

bool AudioOutput::isReady() {
    prepare();
    if (testProcess == 0) return device;
    const pid_t child = std::exchange(testProcess, 0);
    int status = 0;
    // Systems that don't allow child processes, such as iOS, have no third-party drivers, so no test is needed.
    if (child < 0 || (waitpid(child, &status, 0) == child && status == 0)) open();
    if (!device) report("There is no audio device: sounds play silently");
    return device;
}

void AudioOutput::open() {
    device = openDevice();
    if (!device) return;
    std::atexit([] { instance().close(); });
    std::array<unsigned, VOICES> voices{};
    alGenSources(VOICES, voices.data());
    idle.assign(voices.begin(), voices.end());
}

void AudioOutput::close() {
    ALCcontext* const context = alcGetCurrentContext();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(std::exchange(device, nullptr));
}

unsigned AudioOutput::play(const SoundSamples& samples, double startMilliseconds, int loops, double volume) {
    if (!isReady() || idle.empty()) return 0;
    if (!samples.buffer) {
        alGenBuffers(1, &samples.buffer);
        alBufferData(samples.buffer, samples.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16,
                     samples.values.data(), ALsizei(samples.values.size() * sizeof(int16_t)), samples.rate);
        samples.values = std::vector<int16_t>();
    }
    const unsigned voice = idle.front();
    idle.pop_front();
    empty(voice);
    const bool isEndless = loops > MAX_COUNTED_LOOPS;
    const std::vector<unsigned> rounds(isEndless ? 1 : size_t(loops) + 1, samples.buffer);
    alSourceQueueBuffers(voice, ALsizei(rounds.size()), rounds.data());
    alSourcei(voice, AL_LOOPING, isEndless);
    alSourcef(voice, AL_SEC_OFFSET, float(startMilliseconds / 1000));
    alSourcef(voice, AL_GAIN, float(volume));
    alSourcePlay(voice);
    return voice;
}

void AudioOutput::setVolume(unsigned voice, double volume) {
    if (voice && device) alSourcef(voice, AL_GAIN, float(volume));
}

void AudioOutput::stop(unsigned voice) {
    if (voice && device) alSourceStop(voice);
}

void AudioOutput::release(unsigned voice) {
    if (!voice || !device) return;
    ALint isEndless = 0;
    alGetSourcei(voice, AL_LOOPING, &isEndless);
    if (isEndless) alSourceStop(voice);
    idle.push_back(voice);
}

void AudioOutput::deleteBuffer(const SoundSamples& samples) {
    if (!device) return;
    for (const unsigned voice : idle) empty(voice);
    alDeleteBuffers(1, &samples.buffer);
}

}  // namespace platform
