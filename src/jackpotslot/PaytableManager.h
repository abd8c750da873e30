#pragma once

#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineConfig.h"

namespace jackpotslot {

/// Pages about what the game pays, over the game. It opens where the player has left it.
class PaytableManager : public Sprite {
public:
    static constexpr EventType<> PAYTABLE_CLOSE{"PAYTABLE_CLOSE"};

    explicit PaytableManager(const JackpotSlotMachineConfig& config) : config(config) {}

    void show();
    void hide();

protected:
    void build() override;

private:
    void addButton(const Textures& looks, double x, std::function<void()> onClick);
    void turn(size_t pagesOn);

    const JackpotSlotMachineConfig& config;
    std::shared_ptr<MovieClip> pages;
};

}  // namespace jackpotslot
