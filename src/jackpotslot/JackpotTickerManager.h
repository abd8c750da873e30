#pragma once

#include "jackpotslot/JackpotSlotMachineMessageHandlerJSON.h"
#include "managers/SlotsJackpotManager.h"
#include "platform/display/Sprite.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

/// The upper edge of the screen: the title, and three jackpots that never stop growing. News of somebody who has won
/// one runs across below.
class JackpotTickerManager : public Sprite {
public:
    explicit JackpotTickerManager(const JackpotSlotMachineConfig& config) : config(config) {}

    void updateAmounts(const JackpotAmountData& targets);
    /// They stay where they are until the next update.
    void stopUpdateAmounts();
    /// While a wheel decides about them, they neither grow nor tell.
    void setUpdatesEnabled(bool enabled);

protected:
    void build() override;

private:
    void addJackpots();
    void addBanner();
    void onJackpotWon(const managers::SlotsJackpotManager::Win& win);
    void scroll(int rounds);

    const JackpotSlotMachineConfig& config;
    /// Rapid, super and mega, in hundredths.
    std::array<std::shared_ptr<widgets::CountingText>, 3> amounts;
    /// Its currency is that of all, whatever the table is played for.
    ChipType firstAmount;
    std::shared_ptr<Sprite> banner;
    std::shared_ptr<TextField> txtJackpotWon;
    std::optional<int64_t> lastUpdateTime;
    bool updatesEnabled = true;
};

}  // namespace jackpotslot
