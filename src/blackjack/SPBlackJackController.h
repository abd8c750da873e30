/*
 * Declares the controller that loads the game's sounds and skin, starts the game and joins it to
 * its message handler in both directions, with one method for the handler's events and one for the
 * game's requests.
 */
#pragma once

#include "blackjack/SPBlackJack.h"
#include "shell/HouseGame.h"

namespace blackjack {

class SPBlackJackMessageHandlerJSON;

/// Loads the game and connects it to its table.
class SPBlackJackController : public HouseGameController {
public:
    SPBlackJackController() : HouseGameController({"SPBLACKJACK_RAND_", 0.25, 0, 0}) {}

protected:
    void loadSounds() override;
    bool loadSkin() override;
    void startGame() override;
    void connectToTable() override;

private:
    void listenTo(SPBlackJackMessageHandlerJSON& handler);
    void forwardRequestsTo(SPBlackJackMessageHandlerJSON& handler);

    SPBlackJackConfig config;
    std::shared_ptr<SPBlackJack> bj;
};

}  // namespace blackjack
