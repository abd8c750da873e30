#include "platform/device/Sound.h"

#include <sndfile.h>

#include <cstring>

#include "platform/device/AudioOutput.h"
#include "platform/device/Files.h"
#include "platform/event/Loop.h"

namespace platform {

namespace {

/// Keeps the active playbacks alive until they end.
std::vector<std::shared_ptr<SoundPlayback>>& playing() {
    static auto* list = new std::vector<std::shared_ptr<SoundPlayback>>;
    return *list;
}

Schedule& schedule() { return Loop::instance().schedule(); }

/// Lets the decoder read from memory.
struct MemoryFile {
    std::span<const uint8_t> bytes;
    sf_count_t position = 0;

    sf_count_t size() const { return sf_count_t(bytes.size()); }

    sf_count_t seek(sf_count_t offset, int from) {
        const sf_count_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? position : size();
        return position = std::clamp<sf_count_t>(base + offset, 0, size());
    }

    sf_count_t read(void* target, sf_count_t wanted) {
        const sf_count_t count = std::min(wanted, size() - position);
        std::memcpy(target, bytes.data() + position, size_t(count));
        position += count;
        return count;
    }
};

MemoryFile& memory(void* file) { return *static_cast<MemoryFile*>(file); }

SF_VIRTUAL_IO MEMORY_FILE{
    [](void* file) { return memory(file).size(); },
    [](sf_count_t offset, int from, void* file) { return memory(file).seek(offset, from); },
    [](void* target, sf_count_t count, void* file) { return memory(file).read(target, count); },
    nullptr,
    [](void* file) { return memory(file).position; },
};

/// Five minutes in stereo. Silence is compressed so well that a small file may contain hours of it.
constexpr size_t MAX_VALUES = 5 * 60 * 48'000 * 2;

/// Reads in chunks, because the length in a damaged file can't be trusted.
std::vector<int16_t> readAll(SNDFILE* file) {
    std::vector<int16_t> values;
    std::array<float, 8192> chunk;
    while (const auto count = values.size() > MAX_VALUES ? 0 : sf_read_float(file, chunk.data(), chunk.size()))
        std::transform(chunk.begin(), chunk.begin() + count, std::back_inserter(values),
                       [](float value) { return int16_t(std::lround(std::clamp(value, -1.f, 1.f) * INT16_MAX)); });
    return values;
}

}  // namespace

// ---------------------------------------------------------------- sounds

Result<std::shared_ptr<Sound>> Sound::load(const std::filesystem::path& file) {
    const auto content = readFile(file);
    if (!content) return content.error();
    auto sound = decode(bytesOf(*content));
    if (!sound) return Error{file.string() + ": " + sound.error().text};
    return sound;
}

Result<std::shared_ptr<Sound>> Sound::decode(std::span<const uint8_t> file) {
    MemoryFile source{file};
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> opened(sf_open_virtual(&MEMORY_FILE, SFM_READ, &info, &source),
                                                               sf_close);
    if (!opened) return Error{sf_strerror(nullptr)};
    if (info.channels > 2) return Error{"The sound has more than two channels"};

    std::vector<int16_t> values = readAll(opened.get());
    if (values.size() > MAX_VALUES) return Error{"The sound is too long"};
    return std::make_shared<Sound>(std::make_shared<SoundSamples>(info.channels, info.samplerate, std::move(values)));
}

double Sound::length() const { return samples->milliseconds; }

std::shared_ptr<SoundPlayback> Sound::play(double startMilliseconds, int loops, double volume) {
    if (playing().size() >= AudioOutput::VOICES) return nullptr;
    const bool isInside = startMilliseconds > 0 && startMilliseconds < length();
    auto playback = make<SoundPlayback>();
    playback->setVolume(volume);
    playback->start(samples, isInside ? startMilliseconds : 0, std::max(loops, 0));
    playing().push_back(playback);
    return playback;
}

// ---------------------------------------------------------------- playback

SoundPlayback::~SoundPlayback() = default;

void SoundPlayback::start(std::shared_ptr<const SoundSamples> sound, double startMilliseconds, int loops) {
    samples = std::move(sound);
    source = AudioOutput::instance().play(*samples, startMilliseconds, loops, loudness);
    begin = schedule().now() - fromSeconds(startMilliseconds / 1000);

    const double remaining = samples->milliseconds * (1.0 + loops) - startMilliseconds;
    schedule().delayedCall(remaining / 1000, this, &SoundPlayback::finish);
}

void SoundPlayback::finish() {
    const Turn turn;
    endPlayback();
    dispatch(COMPLETE);
}

void SoundPlayback::stop() {
    if (!samples) return;
    const Turn turn;
    AudioOutput::instance().stop(source);
    endPlayback();
}

void SoundPlayback::endPlayback() {
    schedule().cancelCall(this, &SoundPlayback::finish);
    AudioOutput::instance().release(std::exchange(source, 0));
    samples = nullptr;
    std::erase_if(playing(), [this](const auto& playback) { return playback.get() == this; });
}

double SoundPlayback::position() const {
    if (!samples) return 0;
    const double passed = double((schedule().now() - begin).count()) / 1000;
    return std::fmod(passed, std::max(samples->milliseconds, 1.0));
}

void SoundPlayback::setVolume(double volume) {
    loudness = volume;
    AudioOutput::instance().setVolume(source, volume);
}

// On a desktop, the sound server always mixes all apps. On a phone, the mode must be set in the audio session.
void setAudioMode(AudioMode) { AudioOutput::instance().prepare(); }

}  // namespace platform
