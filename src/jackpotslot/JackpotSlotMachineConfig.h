#pragma once

#include "core/ChipType.h"
#include "jackpotslot/JackpotSlotLayout.h"
#include "jackpotslot/JackpotSlotMachineFontManager.h"
#include "jackpotslot/JackpotSlotMachineTextureManager.h"
#include "reels/SlotData.h"

namespace jackpotslot {

constexpr double STAGE_WIDTH = 1024, STAGE_HEIGHT = 600;

/// How a spin's lines are shown, in seconds. Reels, tabs and ticker keep step by it.
struct WinTimes {
    /// One line after the other, and when each of them goes dark.
    static constexpr double LINE = 2, LINE_OFF = 1.7;
    /// After the last one: all go dark, the numbers return, a run goes on.
    static constexpr double ALL_OFF = 3, IDLE = 3.2, END = 4, RUN_GOES_ON = 4.2;
};

/// The one line in which the game talks to its player.
class IControlPanelMessageTicker {
public:
    virtual ~IControlPanelMessageTicker() = default;

    /// Rolls it in.
    virtual void showMessage(const std::string& text, double seconds = 0.5) = 0;
    /// Hints, while nothing happens.
    virtual void startIdleMessages() = 0;
    virtual void stopIdleMessages() = 0;
};

/// What everybody at the jackpot slot knows of it.
struct JackpotSlotMachineConfig {
    SlotTable table;
    JackpotSlotMachineTextureManager textureManager;
    JackpotSlotMachineFontManager fontManager;
    JackpotSlotLayout layout;
    /// Where its dialogs show.
    std::string dialogID;
    /// The player's, and the name by which the table knows them.
    std::string nickname, userName;
    int numLinesSelected = LINE_COUNT;
    /// Null before it is built and after it has gone.
    IControlPanelMessageTicker* messageTicker = nullptr;

    void say(const std::string& text) const {
        if (messageTicker) messageTicker->showMessage(text);
    }
    void giveHints(bool isIdle) const {
        if (messageTicker) isIdle ? messageTicker->startIdleMessages() : messageTicker->stopIdleMessages();
    }
    ChipType money(double hundredths) const { return {hundredths, table.currency}; }
    /// As an amount reads that counts up to another.
    static std::string decimals(double hundredths, const ChipType& like) {
        ChipType amount(hundredths, like.currency());
        amount.forceDecimals = true;
        return amount.clientString();
    }
};

}  // namespace jackpotslot
