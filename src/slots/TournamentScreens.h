#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "slots/SlotMachineConfig.h"
#include "widgets/FontFactory.h"

namespace slots {

/// The area of the machine in a tournament. The overlay uses the bar above it and the column on its right.
constexpr Rectangle TOURNAMENT_MACHINE{0, 107, 942, 533};

/// A panel in front of the machine, which also blocks touches on it.
class TournamentScreen : public Sprite {
protected:
    explicit TournamentScreen(const SlotMachineConfig& config) : config(config) {}
    void build() override;

    std::shared_ptr<Image> addPicture(Sprite& to, const std::string& name, double y) const;
    std::shared_ptr<TextField> addText(double y, double width, const SSFonts& font, const std::string& text,
                                       int lines = 1);

    const SlotMachineConfig& config;
    std::shared_ptr<Quad> backdrop;
    std::shared_ptr<Sprite> panel;
};

/// Shows the rules until the tournament begins.
class ScreenIntro : public TournamentScreen {
public:
    explicit ScreenIntro(const SlotMachineConfig& config) : TournamentScreen(config) {}

    /// Hides the rules with a "GO" animation, and enables the machine.
    void start();

protected:
    void build() override;

private:
    std::shared_ptr<Image> goSign;
};

/// Shows the player's result. A tap anywhere leaves the table.
class ScreenEnd : public TournamentScreen {
public:
    static constexpr EventType<> CLOSE_CLICK{"CLOSE_CLICK"};

    /// An empty `prize` shows the picture for players without a prize.
    ScreenEnd(const SlotMachineConfig& config, std::string player, int rank, std::string prize)
        : TournamentScreen(config), player(std::move(player)), rank(rank), prize(std::move(prize)) {}

protected:
    void build() override;

private:
    const std::string player;
    const int rank;
    const std::string prize;
};

}  // namespace slots
