#pragma once

#include "content/kit/SlotTitle.h"

namespace content {

/// Plays on a title's instruments, in its scale.
class Band {
public:
    explicit Band(const SlotVoice& voice) : voice(voice) {}

    double pitch(int step) const;
    /// One note after the other.
    Track run(const std::vector<int>& steps, double gap, double length, double strength = 1) const;
    void addRun(Track& track, double at, const std::vector<int>& steps, double gap, double length,
                double strength) const;
    void addChord(Track& track, double at, int root, double length, double strength) const;

    /// The tune twice, the second time with another voice above it. It loops.
    Track music() const;
    /// What a winning line of a symbol sings: three notes for the plainest, more and higher ones for better.
    Track sign(int number) const;
    /// For a big win, or one that is bigger still.
    Track fanfare(bool isBigger) const;
    /// The drums gather way and tick past their springs.
    Track whirr() const;

private:
    const SlotVoice& voice;
};

Track coins(int count);

}  // namespace content
