#pragma once

#include "roulette/Controls.h"
#include "roulette/RouletteMessageHandler.h"
#include "roulette/StatsDisplay.h"
#include "roulette/Table.h"
#include "roulette/Wheel.h"

namespace roulette {

/// The whole game, from the first chip to the number and back. It shows either the wheel with a small table beside it,
/// or the table large enough to bet on. Nothing is there until the table has told its limits.
class Roulette : public Sprite {
public:
    explicit Roulette(RouletteConfig& config) : config(config) {}

    void initMessageHandler(std::shared_ptr<RouletteMessageHandler> handler);

private:
    void buildGame();
    void addTable();
    void listenToTable();
    void listenToPlayer();

    void showTable();
    void showWheel();
    void closePanels();
    void setStatus(const std::string& text) { statsDisplay->updateStatus(text); }

    // The player's
    void onSpin();
    void onRebet();
    void onRebetSpin();
    void onDouble();
    void onUndo();
    void onClearAll();

    // The round's
    void onBetFailed();
    void onSpinConfirm();
    void onLanded();
    void onShowResult();
    void startBetting();

    RouletteConfig& config;
    std::shared_ptr<RouletteMessageHandler> handler;
    std::shared_ptr<Wheel> wheel;
    std::shared_ptr<Table> table;
    std::shared_ptr<TextureButton> minimize, tapToBet;
    std::shared_ptr<QuadButton> tableButton;
    std::shared_ptr<Controls> controls;
    std::shared_ptr<StatsDisplay> statsDisplay;
    std::shared_ptr<HistoryPanel> historyPanel;
};

}  // namespace roulette
