#pragma once

#include "connection/TournamentMessages.h"
#include "slots/PlayerPlaque.h"
#include "slots/TournamentScreens.h"

namespace slots {

/// The overlay around the machine in a tournament: clock, prize pool and leading players. It only shows data from the
/// server.
class SlotTournamentUI : public Sprite {
public:
    explicit SlotTournamentUI(const SlotMachineConfig& config) : config(config) {}

    void startTournament();
    void receivePlayerBalance(const ChipType& balance) { ownPlaque->setPlayerScoreAmount(balance.value()); }
    void receiveTourneyInfo(const JSONTournStatusInfo& info);
    void setTourneyTimer(double seconds);
    void endTournament(int rank, const std::string& prize);

protected:
    void build() override;

private:
    using TopPlayer = JSONTournStatusInfo::TopPlayer;

    std::shared_ptr<TextField> addBox(const std::string& name, double x, const std::string& text);
    void addPlaques();
    double plaqueY(size_t number) const {
        return std::trunc(plaqueSpacing * double(number)) + std::trunc(plaqueSpacing / 2) - 10;
    }
    void showTopPlayer(const TopPlayer& player, size_t number);
    void movePlaque(const std::shared_ptr<PlayerPlaque>& plaque, double y);
    void removePlaque(const std::shared_ptr<PlayerPlaque>& plaque);
    void onTick();
    void showTime();

    const SlotMachineConfig& config;
    std::shared_ptr<Sprite> screens;
    std::shared_ptr<ScreenIntro> intro;
    std::shared_ptr<PlayerPlaque> ownPlaque;
    std::shared_ptr<TextField> txtTime;
    double plaqueSpacing = 0;
    /// `active` plaques show a player; `available` ones are free.
    std::vector<std::shared_ptr<PlayerPlaque>> active;
    std::deque<std::shared_ptr<PlayerPlaque>> available;
    int timeLeftInSec = 0;
    /// The time in the server's last message, in seconds.
    int lastReceived = 0;
    /// The start of the current second, in loop time. Not set before the countdown starts.
    std::optional<Duration> secondStart;
};

}  // namespace slots
