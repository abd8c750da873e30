#pragma once

#include <string_view>
#include <vector>

namespace content {

constexpr int SAMPLE_RATE = 44100;

using Samples = std::vector<double>;

/// The frequency of a note in hertz: "A4" is 440.
double note(std::string_view name);

// Instruments. Each note has faded out after the given time.
/// A struck metal bar, for coins, wins and prizes.
Samples bell(double hertz, double seconds);
/// A struck wooden bar, for clicks, ticks and simple tunes.
Samples wood(double hertz, double seconds);
/// A plucked string.
Samples harp(double hertz, double seconds);
/// A horn that swells and fades, for fanfares.
Samples horn(double hertz, double seconds);
/// Noise around a pitch that changes, for cards and other quick movements.
Samples breath(double fromHertz, double toHertz, double seconds);

/// Sounds that are mixed at given times.
class Track {
public:
    Track& add(double seconds, const Samples& sound, double strength = 1);
    /// Adds soft echoes, like a room.
    Track& room(double share = 0.2);

    /// Turns the track into a seamless loop of this length. Sounds that last longer are mixed into the beginning.
    Track& loop(double seconds);

    /// The highest average level of a short moment, relative to the peak. Long notes are louder than short knocks.
    double loudness() const;

    /// The final samples, scaled to this peak (0 to 1). Fades in and out at the ends, unless the track is a loop.
    Samples mixed(double peak) const;

private:
    Samples samples;
    bool isLoop = false;
};

/// Plays notes one after the other on one instrument.
Track arpeggio(std::initializer_list<const char*> notes, double step,
               Samples (*instrument)(double hertz, double seconds), double length);

}  // namespace content
