#pragma once

#include "craps/BetFailure.h"
#include "craps/Controls.h"
#include "craps/CrapsMessageHandler.h"
#include "craps/CurrentRollResult.h"
#include "craps/DiceRoll.h"
#include "craps/Table.h"
#include "platform/event/Timeline.h"
#include "table/OptionsPanel.h"

namespace craps {

/// A craps table. Sends the player's actions to the server, and shows the results step by step.
class Craps : public Sprite {
public:
    static constexpr EventType<> CLOSE_CLICKED{"CLOSE_CLICKED"};
    /// The player wants to bring more chips to the table.
    static constexpr EventType<> GET_CHIP_DIALOG{"GET_CHIP_DIALOG"};

    // Events from the controls of other editions, which bubble up to this object.
    static constexpr EventType<> EXIT_DOOR{"EXIT_DOOR"};
    static constexpr EventType<> GET_CHIP_TOOLBAR_MSG{"GET_CHIP_TOOLBAR_MSG"};
    static constexpr EventType<> CLEARALL{"CLEARALL"};

    explicit Craps(CrapsConfig& config);

    void initMessageHandler(std::shared_ptr<CrapsMessageHandler> handler);

private:
    struct Placed {
        const BetKind* bet;
        ChipType amount;
    };

    void listenToTable();

    // Building the table.
    void onSetMinMaxBet();
    void addTable();
    void addResults();
    void addButtons();
    void showRules();

    // Bets.
    void placeBet(const BetKind& bet, const ChipType& amount);
    void betWasAcceptedByServer();
    void onBetFailed(const JSONCrapsBetFail& fail);
    void undoBets(const JSONCrapsBetUndoAck& ack);
    void onClearAllChips();
    void removeRefusedBets(const std::vector<const BetKind*>& bets);

    // The roll.
    void onRoll();
    void diceReceived();
    void showResultWhenDone();
    void showWinAmountMsg();
    void clearRoll();
    void settleRoll();
    void removeResult();
    void setTableState();
    void setPoint();
    void setTableReadyState();
    void endRoll();

    // Information for the player.
    void onUpdateBalance(const ChipType& balance);
    void showBalance();
    void setNewTotalBet();
    void validateControls();
    void showStatus(const std::string& text);

    void onSeatLost();

    CrapsConfig& config;
    std::shared_ptr<CrapsMessageHandler> messages;
    BetManager betMngr;
    /// The bet that was sent to the server and isn't confirmed yet.
    std::optional<Placed> pendingBet;
    /// Asks whether to raise an odds bet to the amount of its base.
    OwnedDialog oddsQuestion;

    std::shared_ptr<Table> table;
    std::shared_ptr<Controls> controls_hud;
    std::shared_ptr<RollHistory> rollHistory;
    std::shared_ptr<CurrentRollResult> currentRollResults;
    std::shared_ptr<Image> bigDiceMask;
    std::shared_ptr<OptionsPanel> panelOptions;
    std::shared_ptr<TextField> maximum, minimum;
    std::shared_ptr<DiceRoll> dice;

    /// The point before the current roll.
    int lastSetPoint = CrapsConfig::NO_POINT;
    /// The animation of the dice is complete.
    bool haveDiceStopped = false;
    /// The scheduled steps of the current roll.
    Timeline steps;
};

}  // namespace craps
