/*
 * Owns the four groups of player controls and coordinates them when one event concerns several. A
 * turn switches between two states: action buttons replace the advance checkboxes, and later the
 * checkboxes replace the buttons. Calls for a single group are passed straight on. The side
 * options hold a reference back to this object, through which they hide the other groups.
 */
#pragma once

#include "poker/ControlsActions.h"
#include "poker/ControlsHUD.h"
#include "poker/ControlsInTurnOptions.h"
#include "poker/ControlsSideOptions.h"

namespace poker {

/// All controls of the player. `Poker` passes the server's events to this class, which forwards them to the right part.
class ControlsManager : public Sprite {
public:
    explicit ControlsManager(PokerConfig& config);

    void updatePossibleUserActions(const std::vector<PlayerAction>& actions);
    void updateOutOfTurnOptions(const std::vector<ITOption>& options);
    void requestBlindFromPlayer(const BlindRequest& request) { playerActions->requestBlindFromPlayer(request); }
    void askPlayerToShowCards(const ShowCardsQuestion& question);
    // For a seated player this hides only the actions. Without a seat, the blind, sit-out,
    // auto-post and sit-in controls go too.
    void hideAllControls();
    void hidePostOrWait() { inTurnActions->hideITBlindsButtons(); }
    void foldHand() { hideAllControls(); }

    void handlePlayerSitInOut(const SeatSitOut& seat) { sideOptions->handlePlayerSitInOut(seat); }
    // Absence is handled exactly like sitting out.
    void playerAbsent(const SeatAbsence& seat) { handlePlayerSitInOut({seat.seatID, seat.absent}); }
    void showSitIn(bool show);
    void showSitInForRush() { sideOptions->showSitInForRush(); }
    void setAutoPost(bool enabled) { sideOptions->showAutoPost(true, enabled); }
    void setAutoMuck(bool enabled) { sideOptions->showAutoMuck(true, enabled); }

    void showBuyChips(bool show) { hud->showGetChipsButtons(show); }
    void showLobbyButton() { hud->showLobbyButton(); }
    void showRebuyOptions(bool show) { sideOptions->showRebuy(show); }
    void showAddOnOptions(bool show) { sideOptions->showAddOn(show); }
    void updateTournStats(const std::string& stats) { hud->updateTournStats(stats); }

    // Times are in whole seconds.
    void showTimeBank(int seconds) { playerActions->showTimeBank(seconds); }
    void updateTimeBank(const SeatTime& bank) { playerActions->updateTimeBank(bank); }
    void stopTimeBank() { playerActions->stopTimeBank(); }

    void endRoundCleanUp() { hideActions(); }
    void endHandCleanUp();
    void clearForMoveTable();

    // In drawing order, from back to front.
    const std::shared_ptr<ControlsSideOptions> sideOptions;
    // Created after `sideOptions`, whose constructor therefore must not use this or the parts
    // below.
    const std::shared_ptr<ControlsActions> playerActions;
    const std::shared_ptr<ControlsInTurnOptions> inTurnActions;
    const std::shared_ptr<ControlsHUD> hud;

private:
    void hideActions();
    void showSitOutOption();
    // Makes the bet buttons ignore touches for 0.25 seconds.
    void ignoreLateTaps();
    void onSendFoldToAny();

    PokerConfig& config;
};

}  // namespace poker
