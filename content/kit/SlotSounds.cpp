/*
 * Synthesises the background music and the sound effects of one slot title and adds them to the
 * album as WAV files. A band built from the title's music plays the runs, signs and fanfares, and
 * coins, wooden knocks and breaths are mixed with them or used alone. Each finished track goes
 * through `sound`, which builds the path from the title's folder and sound prefix and hands on the
 * peak.
 */
#include "content/kit/Band.h"
#include "content/kit/SlotParts.h"

namespace content {

void makeSlotSounds(Album& album, const SlotTitle& title) {
    const Band band(title.music);
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound(PACKAGES + "games/slot/" + title.folder + "/sounds/" + title.sounds + " - " + name + ".wav", track,
                    peak);
    };
    const auto click = [&](const std::vector<int>& steps) {
        Track track = band.run(steps, 0.06, 0.2, 0.6);
        // The knock gives the run a sharp start. `add` returns a reference to the local track, but
        // the lambda returns by value, so the caller gets a copy.
        return track.add(0, wood(band.pitch(0), 0.07));
    };
    // Frequent sounds have the same loudness in all titles, although some instruments sound longer than others.
    const auto tap = [&](const std::string& name, const std::vector<int>& steps, double peak = 0.35) {
        constexpr double LOUDNESS = 0.22;
        const Track track = click(steps);
        // A track with a loudness of 0.44 gets half the peak, 0.175 instead of 0.35. One of 0.11
        // would need twice the peak, but the limit of 1 keeps it at 0.35.
        sound(name, track, peak * std::min(1.0, LOUDNESS / track.loudness()));
    };
    sound("BACKGROUND", band.music(), 0.3);
    sound("DEPOSIT COIN", coins(3), 0.4);
    sound("BUTTON BUY CHIPS", coins(8), 0.4);
    sound("ROLLOVER", band.run({7}, 0, 0.12), 0.12);
    tap("BUTTON CLICK", {4});
    tap("AUTO SPIN CLICK", {2, 4});
    tap("BUTTON PLUS", {4, 6});
    tap("BUTTON MINUS", {6, 4});
    tap("BUTTON MAX BET", {0, 2, 4, 7, 9}, 0.4);
    sound("PAY TABLE OPEN", band.run({2, 4, 7}, 0.07, 0.5).add(0, breath(700, 3200, 0.3), 0.7), 0.35);
    sound("PAY TABLE CLOSE", band.run({7, 4, 2}, 0.07, 0.5).add(0, breath(3200, 700, 0.3), 0.7), 0.35);

    sound("REEL SPIN", click({0, 4, 7}).add(0, breath(400, 2600, 0.25), 0.9), 0.45);
    sound("REEL SPIN START", band.whirr(), 0.35);
    sound("REEL SPIN END", Track().add(0, wood(95, 0.16)).add(0, wood(band.pitch(0) / 2, 0.12), 0.6), 0.5);

    for (int number = 1; number <= 8; ++number) sound("SIGN " + std::to_string(number), band.sign(number), 0.5);
    sound("SIGN 9", band.run({0, 2, 4, 5, 7, 9, 11, 12, 14}, 0.055, 0.8).room(), 0.5);
    sound("SPIN WIN FREE SPIN", band.run({4, 7, 9, 7, 9, 11, 14}, 0.12, 1).add(0, breath(1000, 6000, 1), 0.3).room(),
          0.55);
    sound("SPIN WIN SCATTER", band.run({0, 4, 7, 4, 7, 11, 7, 11, 14}, 0.09, 1).room(0.3), 0.55);
    Track payOut = coins(16);
    band.addRun(payOut, 0, {0, 2, 4, 7, 9, 11}, 0.1, 0.9, 0.7);
    sound("PAY OUT", payOut, 0.5);
    sound("CELEBRATION 1", band.fanfare(false), 0.65);
    sound("CELEBRATION 2", band.fanfare(true), 0.7);
}

}  // namespace content
