#pragma once

#include "reels/SlotMessageHandler.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// The player's result in a tournament.
struct TournamentEnd {
    int rank = 0;
    /// Empty if the player won no prize.
    std::string prize;
    /// Rank, score and prize as a sentence.
    std::string text;
};

/// Adds bonus games and tournaments to the connection of a slot.
class SlotMachineMessageHandlerJSON : public SlotMessageHandler {
public:
    static constexpr EventType<> SLOT_TOURNEY_SETUP{"SLOT_TOURNEY_SETUP"};
    static constexpr EventType<> SLOT_TOURNEY_START{"SLOT_TOURNEY_START"};
    static constexpr EventType<double> SLOT_TOURNEY_TIMER{"SLOT_TOURNEY_TIMER"};
    static constexpr EventType<JSONTournStatusInfo> SLOT_TOURNEY_INFO{"SLOT_TOURNEY_INFO"};
    static constexpr EventType<TournamentEnd> SLOT_TOURNEY_CLOSE{"SLOT_TOURNEY_CLOSE"};

    explicit SlotMachineMessageHandlerJSON(SlotMachineConfig& config)
        : SlotMessageHandler(config.table), config(config) {}

protected:
    void onSocketClosed() override;
    /// The server may close the table while the player is still looking at the tournament's result.
    AfterLoss afterLoss() const override { return isResultShown ? AfterLoss::END : SlotMessageHandler::afterLoss(); }
    bool onMessage(const JSONMessageBase& message) override;
    void onTableInfo(const JSONSlotsGSTableInfo& info) override;
    void onJSONDialog(const JSONDialog& dialog) override;
    void onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) override;

private:
    SlotMachineConfig& config;
    /// Whether the tournament is over and its end screen is open.
    bool isResultShown = false;
};

}  // namespace slots
