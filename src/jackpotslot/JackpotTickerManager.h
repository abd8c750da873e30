#pragma once

#include "jackpotslot/JackpotSlotMachineMessageHandlerJSON.h"
#include "managers/SlotsJackpotManager.h"
#include "platform/display/Sprite.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

/// The upper edge of the screen: the title and three jackpots, whose amounts grow continuously. Jackpots that other
/// players win are announced below.
class JackpotTickerManager : public Sprite {
public:
    explicit JackpotTickerManager(const JackpotSlotMachineConfig& config) : config(config) {}

    void updateAmounts(const JackpotAmountData& targets);
    /// Stops the amounts at their current values until the next update.
    void stopUpdateAmounts();
    /// Disabled during the bonus wheel: the amounts don't grow, and no winners are announced.
    void setUpdatesEnabled(bool enabled);

protected:
    void build() override;

private:
    void addJackpots();
    void addBanner();
    void onJackpotWon(const SlotsJackpotManager::Win& win);
    void scroll(int rounds);

    const JackpotSlotMachineConfig& config;
    /// The rapid, super and mega jackpot, in hundredths.
    std::array<std::shared_ptr<CountingText>, 3> amounts;
    /// All jackpots are shown in its currency, whatever the table's currency is.
    ChipType firstAmount;
    std::shared_ptr<Sprite> banner;
    std::shared_ptr<TextField> txtJackpotWon;
    std::optional<int64_t> lastUpdateTime;
    bool updatesEnabled = true;
};

}  // namespace jackpotslot
