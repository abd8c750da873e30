#pragma once

#include "roulette/Controls.h"
#include "roulette/RouletteMessageHandler.h"
#include "roulette/StatsDisplay.h"
#include "roulette/Table.h"
#include "roulette/Wheel.h"

namespace roulette {

/// The whole game. It shows either the wheel with a small table beside it, or a table that is large enough to bet on.
/// It is empty until the server has sent the table's limits.
class Roulette : public Sprite {
public:
    explicit Roulette(RouletteConfig& config) : config(config) {}

    void initMessageHandler(std::shared_ptr<RouletteMessageHandler> handler);

private:
    void buildGame();
    void addTable();
    void listenToTable();
    void listenToControls();

    void showTable();
    void showWheel();
    void closePanels();
    void setStatus(const std::string& text) { statsDisplay->updateStatus(text); }

    // Actions of the player
    void onSpin();
    void onRebet();
    void onRebetSpin();
    void onDouble();
    void onUndo();
    void onClearAll();

    // Steps of a round
    void returnToBetting();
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
