#pragma once

#include "reels/SlotClient.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// How a tournament ended for the player.
struct TournamentEnd {
    int rank = 0;
    /// Empty for none.
    std::string prize;
    /// The same in a sentence.
    std::string text;
};

/// A slot's end of the line: its pick games and tournaments come over it, too.
class SlotMachineMessageHandlerJSON : public SlotClient {
public:
    static constexpr EventType<> SLOT_TOURNEY_SETUP{"SLOT_TOURNEY_SETUP"};
    static constexpr EventType<> SLOT_TOURNEY_START{"SLOT_TOURNEY_START"};
    static constexpr EventType<double> SLOT_TOURNEY_TIMER{"SLOT_TOURNEY_TIMER"};
    static constexpr EventType<connection::JSONTournStatusInfo> SLOT_TOURNEY_INFO{"SLOT_TOURNEY_INFO"};
    static constexpr EventType<TournamentEnd> SLOT_TOURNEY_CLOSE{"SLOT_TOURNEY_CLOSE"};

    explicit SlotMachineMessageHandlerJSON(SlotMachineConfig& config) : SlotClient(config.table), config(config) {}

protected:
    bool onMessage(const connection::JSONMessageBase& message) override;
    void onTableInfo(const connection::JSONSlotsGSTableInfo& info) override;
    void onJSONDialog(const connection::JSONDialog& dialog) override;
    void onJSONTournPlayerStanding(const connection::JSONTournPlayerStanding& standing) override;

private:
    SlotMachineConfig& config;
};

}  // namespace slots
