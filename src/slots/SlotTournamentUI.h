#pragma once

#include "connection/TournamentMessages.h"
#include "platform/event/Timeline.h"
#include "slots/PlayerPlaque.h"
#include "slots/TournamentScreens.h"

namespace slots {

/// Stands around the machine in a tournament: the clock, the prize pool, and who leads. It shows what the server
/// tells, and decides nothing.
class SlotTournamentUI : public Sprite {
public:
    explicit SlotTournamentUI(const SlotMachineConfig& config) : config(config) {}

    void startTournament();
    void receivePlayerBalance(const ChipType& balance) { ownPlaque->setPlayerScoreAmount(balance.value()); }
    void receiveTourneyInfo(const connection::JSONTournStatusInfo& info);
    void setTourneyTimer(double seconds);
    void endTournament(int rank, const std::string& prize);

protected:
    void build() override;

private:
    using TopPlayer = connection::JSONTournStatusInfo::TopPlayer;

    std::shared_ptr<TextField> addBox(const std::string& name, double x, const std::string& text);
    void addPlaques();
    double slotTop(size_t number) const { return std::trunc(pitch * double(number)) + std::trunc(pitch / 2) - 10; }
    void showTopPlayer(const TopPlayer& player, size_t number);
    void movePlaque(const std::shared_ptr<PlayerPlaque>& plaque, double y);
    void dropPlaque(const std::shared_ptr<PlayerPlaque>& plaque);
    void onTick();
    void showTime();

    const SlotMachineConfig& config;
    std::shared_ptr<Sprite> screens, column;
    std::shared_ptr<ScreenIntro> intro;
    std::shared_ptr<PlayerPlaque> ownPlaque;
    std::shared_ptr<TextField> txtTime;
    double pitch = 0;
    /// Those that show a player, and those that wait for one.
    std::vector<std::shared_ptr<PlayerPlaque>> active;
    std::deque<std::shared_ptr<PlayerPlaque>> available;
    int timeLeftInSec = 0;
    /// On the loop's clock: the last second that was taken off.
    std::optional<Duration> secondBegan;
};

}  // namespace slots
