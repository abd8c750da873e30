#include "content/kit.h"

using namespace content;

void draw(Album& album) {
    const GameStyle style = GameStyle::house();
    const std::string folder = PACKAGES + "games/blackjack/spblackjack/", prefix = "Tovra_SPBlackJack_";

    Atlas& controls = album.atlas(folder + "textures/controls");
    controls.add(prefix + "hud_bg", topBar(style, {260, 560, 860}));
    controls.add(prefix + "QuitButton", quitButton());
    controls.add(prefix + "OptionsButton", optionsButton(style));
    controls.add(prefix + "hud_deal", button({140, 80}, GREEN, "DEAL"));
    controls.add(prefix + "hud_hit", button({140, 80}, GREEN, "HIT"));
    controls.add(prefix + "hud_stand", button({140, 80}, RED, "STAND"));

    album.atlas(folder + "textures/felt", SOFT).add(prefix + "bg_felt", {{1136, 640}, [](Canvas& canvas) {
                                                                             drawFelt(canvas, rectangle(canvas.box()),
                                                                                      PLUM_FELT);
                                                                         }});
}
