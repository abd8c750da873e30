#include <cmath>
#include <iterator>
#include <sstream>

#include "content/kit/SlotParts.h"

namespace content {
namespace {

/// Plays on a title's instruments, in its scale.
class Band {
public:
    explicit Band(const SlotVoice& voice) : voice(voice) {}

    double pitch(int step) const {
        const int notes = int(voice.scale.size()), octave = int(std::floor(double(step) / notes));
        return note(voice.scale[step - octave * notes]) * std::pow(2, octave);
    }
    /// One note after the other.
    Track run(const std::vector<int>& steps, double gap, double length, double strength = 1) const {
        Track track;
        addRun(track, 0, steps, gap, length, strength);
        return track;
    }
    void addRun(Track& track, double at, const std::vector<int>& steps, double gap, double length,
                double strength) const {
        for (const int step : steps) {
            track.add(at, voice.lead(pitch(step), length), strength);
            at += gap;
        }
    }
    void addChord(Track& track, double at, int root, double length, double strength) const {
        for (const int step : {root, root + 2, root + 4})
            track.add(at, voice.accompaniment(pitch(step), length), strength);
    }

    /// The tune twice, the second time with another voice above it.
    Track music() const {
        const auto melody = split(voice.melody), bass = split(voice.bass);
        const double length = double(melody.size()) * voice.beat, bar = length / double(bass.size());
        Track track;
        for (const int round : {0, 1}) {
            const double start = round * length;
            for (size_t i = 0; i < melody.size(); ++i) {
                const double at = start + double(i) * voice.beat;
                track.add(at, breath(i % 4 == 2 ? 5200 : 7800, 6500, 0.05), i % 2 ? 0.05 : 0.1);
                if (melody[i] == "-") continue;
                const int step = std::stoi(melody[i]);
                track.add(at, voice.lead(pitch(step), voice.beat * 5), 0.8);
                if (round) track.add(at, voice.accompaniment(pitch(step + 2), voice.beat * 4), 0.4);
            }
            for (size_t i = 0; i < bass.size(); ++i) {
                const int root = std::stoi(bass[i]);
                const double at = start + double(i) * bar, low = pitch(root) / 4;
                track.add(at, harp(low, bar * 1.2), 0.9).add(at + bar / 2, harp(low, bar * 0.8), 0.6);
                for (const double beat : {0.25, 0.5, 0.75}) addChord(track, at + bar * beat, root, bar * 0.6, 0.2);
            }
        }
        return track.room(0.15).loop(2 * length);
    }

private:
    static std::vector<std::string> split(const std::string& text) {
        std::istringstream words(text);
        return {std::istream_iterator<std::string>(words), {}};
    }

    const SlotVoice& voice;
};

Track coins(int count) {
    Track track;
    for (int i = 0; i < count; ++i)
        track.add(i * 0.06 + i * i % 3 * 0.012, bell(2300 + i * 577 % 1500, 0.3), 0.8 - 0.5 * i / count);
    return track;
}

/// The drums gather way and tick past their springs.
Track whirr(const Band& band) {
    Track track;
    track.add(0, breath(300, 1500, 0.5), 0.5).add(0.3, breath(1300, 500, 1.6), 0.35);
    for (int tick = 0; tick < 34; ++tick)
        track.add(0.05 + tick * 0.052, wood(band.pitch(tick * 2 % 5) * 2, 0.06), 0.35 * (1 - tick / 40.0));
    return track;
}

Track fanfare(const Band& band, bool isBigger) {
    Track track;
    const std::vector<int> chords = isBigger ? std::vector{0, 0, 3, 4, 7} : std::vector{0, 2, 4};
    double at = 0;
    for (const int root : chords) {
        const bool isLast = root == chords.back();
        band.addChord(track, at, root, isLast ? 1.8 : 0.4, 0.5);
        for (const int step : {root, root + 4}) track.add(at, horn(band.pitch(step), isLast ? 1.6 : 0.32), 0.45);
        at += 0.26;
    }
    band.addRun(track, at - 0.2, {4, 7, 9, 11, 14, 11, 14, 16}, 0.09, 0.8, 0.35);
    if (isBigger) band.addRun(track, at + 0.6, {7, 9, 11, 14, 16, 18, 21}, 0.08, 0.9, 0.35);
    track.add(at, breath(3000, 7000, 0.9), 0.2);
    return track.room(0.25);
}

/// What a winning line of a symbol sings: three notes for the plainest, more and higher ones for better.
Track sign(const Band& band, int number) {
    const int root = number > 4 ? number % 3 : number - 1;
    std::vector<int> steps{root, root + 2, root + 4};
    if (number > 4) steps.insert(steps.end(), {number, number - 1 + number % 2 * 2, number + 2});
    Track track = band.run(steps, number > 4 ? 0.11 : 0.13, 0.7);
    band.addChord(track, 0, root, 0.9, 0.25);
    return track.room();
}

}  // namespace

void makeSlotSounds(Album& album, const SlotTitle& title) {
    const Band band(title.voice);
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound(PACKAGES + "games/slot/" + title.folder + "/sounds/" + title.soundWord + " - " + name + ".wav",
                    track, peak);
    };
    const auto click = [&](const std::vector<int>& steps) {
        Track track = band.run(steps, 0.06, 0.2, 0.6);
        return track.add(0, wood(band.pitch(0), 0.07));
    };
    sound("BACKGROUND", band.music(), 0.3);
    sound("DEPOSIT COIN", coins(3), 0.4);
    sound("BUTTON BUY CHIPS", coins(8), 0.4);
    sound("ROLLOVER", band.run({7}, 0, 0.12), 0.12);
    sound("BUTTON CLICK", click({4}), 0.35);
    sound("AUTO SPIN CLICK", click({2, 4}), 0.35);
    sound("BUTTON PLUS", click({4, 6}), 0.35);
    sound("BUTTON MINUS", click({6, 4}), 0.35);
    sound("BUTTON MAX BET", click({0, 2, 4, 7, 9}), 0.4);
    sound("PAY TABLE OPEN", band.run({2, 4, 7}, 0.07, 0.5).add(0, breath(700, 3200, 0.3), 0.7), 0.35);
    sound("PAY TABLE CLOSE", band.run({7, 4, 2}, 0.07, 0.5).add(0, breath(3200, 700, 0.3), 0.7), 0.35);

    sound("REEL SPIN", click({0, 4, 7}).add(0, breath(400, 2600, 0.25), 0.9), 0.45);
    sound("REEL SPIN START", whirr(band), 0.35);
    sound("REEL SPIN END", Track().add(0, wood(95, 0.16)).add(0, wood(band.pitch(0) / 2, 0.12), 0.6), 0.5);

    for (int number = 1; number <= 8; ++number) sound("SIGN " + std::to_string(number), sign(band, number), 0.5);
    sound("SIGN 9", band.run({0, 2, 4, 5, 7, 9, 11, 12, 14}, 0.055, 0.8).room(), 0.5);
    sound("SPIN WIN FREE SPIN", band.run({4, 7, 9, 7, 9, 11, 14}, 0.12, 1).add(0, breath(1000, 6000, 1), 0.3).room(),
          0.55);
    sound("SPIN WIN SCATTER", band.run({0, 4, 7, 4, 7, 11, 7, 11, 14}, 0.09, 1).room(0.3), 0.55);
    Track payOut = coins(16);
    band.addRun(payOut, 0, {0, 2, 4, 7, 9, 11}, 0.1, 0.9, 0.7);
    sound("PAY OUT", payOut, 0.5);
    sound("CELEBRATION 1", fanfare(band, false), 0.65);
    sound("CELEBRATION 2", fanfare(band, true), 0.7);
}

}  // namespace content
