#include "content/kit.h"

using namespace content;

void draw(Album& album) {
    Track deal;
    deal.add(0, breath(1400, 4200, 0.12)).add(0.1, wood(240, 0.05), 0.25).add(0.1, breath(2600, 900, 0.04), 0.6);
    album.sound(PACKAGES + "games/blackjack/spblackjack/sounds/BJ - Deal Card.wav", deal, 0.35);
}
