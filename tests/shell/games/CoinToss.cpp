// This module is built without a precompiled header, so it includes the file itself.
#include "precompiled.h"

#include "platform/display/RoundedRectangle.h"
#include "platform/display/TextField.h"
#include "shell/ModuleLoader.h"

namespace shell {

namespace {

constexpr Color FELT = 0x1F5C57, RIM = 0x8A5A16, GOLD = 0xE9B949, CREAM = 0xFFF3D6;

/// A coin game in a separate module.
class CoinToss : public BaseClassicController {
public:
    void initialize(const GameSettings& settings) override {
        add<Quad>(1024, 570, FELT);
        const auto coin = add<Sprite>();
        coin->moveTo(512, 260);
        for (const auto& [radius, color] : {std::pair{130.0, RIM}, std::pair{118.0, GOLD}})
            coin->add<RoundedRectangle>(2 * radius, 2 * radius, radius, color)->moveTo(-radius, -radius);
        side = coin->add<TextField>(200, 60, "HEADS", "", 40, RIM, true);
        side->moveTo(-100, -30);
        coin->on(TOUCH, this, &CoinToss::onTouch);
        add<TextField>(1024, 50, "TABLE " + std::to_string(settings.gameID) + ": TAP THE COIN", "", 28, CREAM)
            ->setY(450);
        delayedCall(0.25, this, &CoinToss::removePreloader);
    }
    void removePreloader() override { dispatch(PreloaderEvent::HIDE_PRELOADER); }
    void closeGameRequest() override { dispatchBubbling(CloseGameEvent::CLOSE_GAME, {CLT_LOGOUT, "123"}); }

private:
    /// The first tap turns the coin. The second one ends the game.
    void onTouch(const TouchEvent& event) {
        if (!event.touch(*this, TouchPhase::ENDED)) return;
        if (side->text() == "TAILS") return closeGameRequest();
        side->setText("TAILS");
    }

    std::shared_ptr<TextField> side;
};

}  // namespace

}  // namespace shell

extern "C" shell::BaseClassicController* makeGame() { return new shell::CoinToss; }
