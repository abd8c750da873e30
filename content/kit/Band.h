#pragma once

#include "content/kit/SlotTitle.h"

namespace content {

/// Plays melodies with the instruments and the scale of a slot title.
class Band {
public:
    explicit Band(const SlotMusic& style) : style(style) {}

    double pitch(int step) const;
    /// Plays the notes one after the other.
    Track run(const std::vector<int>& steps, double gap, double length, double strength = 1) const;
    void addRun(Track& track, double at, const std::vector<int>& steps, double gap, double length,
                double strength) const;
    void addChord(Track& track, double at, int root, double length, double strength) const;

    /// The background music as a loop: the tune twice, the second time with a second voice.
    Track music() const;
    /// The sound of a winning line with this symbol. Better symbols have more and higher notes.
    Track sign(int number) const;
    /// The sound of a big win; longer if `isBigger`.
    Track fanfare(bool isBigger) const;
    /// The sound of spinning reels.
    Track whirr() const;

private:
    const SlotMusic& style;
};

Track coins(int count);

}  // namespace content
