/*
 * Composes the button, card and coin effects, the win melody and the background loop directly in
 * draw(). Short sounds are built inside the call, longer ones in tracks that loops fill first.
 */
#include "content/kit.h"

using namespace content;

// The sounds of the video poker games.

void draw(Album& album) {
    const auto sound = [&](const std::string& name, const Track& track, double peak) {
        album.sound("packaged/games/videopoker/sounds/videopoker_" + name + ".wav", track, peak);
    };
    sound("button_click", Track().add(0, wood(1500, 0.05)).add(0.02, wood(900, 0.05), 0.6), 0.35);
    sound("bet", Track().add(0, wood(2250, 0.06)).add(0.05, bell(2600, 0.15), 0.25), 0.35);
    sound("discard", Track().add(0, breath(1600, 500, 0.16)), 0.3);

    // One sound for each card.
    Track deal, coins, win, music;
    for (int card = 0; card < 5; ++card)
        deal.add(card * 0.1, breath(900 + card * 60, 2100 + card * 90, 0.1))
            .add(card * 0.1 + 0.06, wood(700, 0.04), 0.4);
    sound("deal", deal, 0.35);

    for (int coin = 0; coin < 6; ++coin)
        coins.add(coin * 0.07, bell(2100 + 230 * (coin * 3 % 5), 0.3), 0.9 - coin * 0.1);
    sound("deposit", coins.room(0.1), 0.35);

    constexpr const char* RISE[] = {"C5", "E5", "G5", "C6", "G5", "C6", "E6"};
    double at = 0;
    for (const char* tone : RISE)
        win.add(at, bell(note(tone), 0.7)).add(at, harp(note(tone) / 2, 0.5), 0.5), at += 0.11;
    sound("win", win.room(0.25), 0.45);

    constexpr const char* WALK[] = {"C3", "E3", "G3", "A3", "C4", "A3", "G3", "E3",
                                    "F3", "A3", "C4", "D4", "G3", "B3", "D4", "B3"};
    constexpr double BEAT = 0.32;
    int step = 0;
    for (const char* tone : WALK) {
        music.add(step * BEAT, harp(note(tone), 0.6));
        // Odd steps get a soft knock two octaves above the bass, which marks the off-beats.
        if (step % 2) music.add(step * BEAT, wood(note(tone) * 4, 0.12), 0.25);
        ++step;
    }
    // Here step equals the number of tones, so the loop length follows WALK: 16 * 0.32 = 5.12 s.
    sound("background", music.loop(step * BEAT), 0.2);
}
