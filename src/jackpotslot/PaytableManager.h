#pragma once

#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineConfig.h"

namespace jackpotslot {

/// The pages of the pay table, in front of the game. It opens on the page that was shown last.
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
    void turn(size_t offset);

    const JackpotSlotMachineConfig& config;
    std::shared_ptr<MovieClip> pages;
};

}  // namespace jackpotslot
