/*
 * Supplies the blackjack controller as the game that runs in the window.
 */
#include "blackjack/PhoneSPBlackJackScene.h"

#include "blackjack/SPBlackJackController.h"

namespace blackjack {

std::shared_ptr<BaseGpuController> PhoneSPBlackJack::makeGame(const GameSettings&) {
    return make<SPBlackJackController>();
}

}  // namespace blackjack
