#pragma once

#include <string_view>
#include <vector>

namespace content {

constexpr int SAMPLE_RATE = 44100;

using Samples = std::vector<double>;

/// The frequency of a note: "A4" is 440 Hz, "C#5" a little more than 554.
double note(std::string_view name);

// Instruments. Each has died away when its time is over.
/// A struck bar of metal: coins, wins, prizes.
Samples bell(double hertz, double seconds);
/// A struck bar of wood: taps, ticks, friendly little tunes.
Samples wood(double hertz, double seconds);
/// A plucked string.
Samples harp(double hertz, double seconds);
/// A horn that swells and fades: fanfares.
Samples horn(double hertz, double seconds);
/// Air or cloth around a pitch that moves from one to another: cards, swishes, drops.
Samples breath(double fromHertz, double toHertz, double seconds);

/// Sounds laid over each other in time.
class Track {
public:
    Track& add(double seconds, const Samples& sound, double strength = 1);
    /// A few soft returns, as in a room with curtains.
    Track& room(double share = 0.2);

    /// Begins again after so many seconds, without a gap: what rings on then sounds into the beginning.
    Track& loop(double seconds);

    /// The strength of its loudest moment, as a share of its peak: what rings on is louder than what only knocks.
    double loudness() const;

    /// Ready to be heard: brought to a peak between 0 and 1, with soft ends unless it is a loop.
    Samples mixed(double peak) const;

private:
    Samples samples;
    bool isLoop = false;
};

/// Notes one after the other, on one instrument.
Track arpeggio(std::initializer_list<const char*> notes, double step,
               Samples (*instrument)(double hertz, double seconds), double length);

}  // namespace content
