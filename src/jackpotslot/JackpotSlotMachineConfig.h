#pragma once

#include "core/ChipType.h"
#include "jackpotslot/JackpotSlotLayout.h"
#include "jackpotslot/JackpotSlotMachineFontManager.h"
#include "jackpotslot/JackpotSlotMachineTextureManager.h"
#include "reels/SlotData.h"

namespace jackpotslot {

constexpr double STAGE_WIDTH = 1024, STAGE_HEIGHT = 600;

/// The timing of the winning lines, in seconds. Reels, tabs and message ticker all use it.
struct WinTimes {
    /// The time from one line to the next, and when a line is hidden.
    static constexpr double LINE = 2, LINE_OFF = 1.7;
    /// After the last line: all lines are hidden, the line numbers reappear, the symbols stop, and auto spins or free
    /// spins continue.
    static constexpr double ALL_OFF = 3, IDLE = 3.2, END = 4, CONTINUE = 4.2;
};

/// The line of text in which the game shows its messages.
class IControlPanelMessageTicker {
public:
    virtual ~IControlPanelMessageTicker() = default;

    /// Slides the message in. The animation takes `seconds`.
    virtual void showMessage(const std::string& text, double seconds = 0.5) = 0;
    /// Show hints while the player is idle.
    virtual void startIdleMessages() = 0;
    virtual void stopIdleMessages() = 0;
};

/// The data that all parts of the jackpot slot share.
struct JackpotSlotMachineConfig {
    SlotTable table;
    JackpotSlotMachineTextureManager textureManager;
    JackpotSlotMachineFontManager fontManager;
    JackpotSlotLayout layout;
    /// The layer on which the game's dialogs are shown.
    std::string dialogID;
    /// The player's nickname, and the player's name on the game server.
    std::string nickname, userName;
    int numLinesSelected = LINE_COUNT;
    /// Null while the ticker doesn't exist.
    IControlPanelMessageTicker* messageTicker = nullptr;

    void showMessage(const std::string& text, double seconds = 0.5) const {
        if (messageTicker) messageTicker->showMessage(text, seconds);
    }
    void setHintsEnabled(bool isIdle) const {
        if (messageTicker) isIdle ? messageTicker->startIdleMessages() : messageTicker->stopIdleMessages();
    }
    ChipType chipAmount(double hundredths) const { return {hundredths, table.currency}; }
    /// Formats an amount with decimals and the currency of `like`, for texts that count up to it.
    static std::string decimals(double hundredths, const ChipType& like) {
        ChipType amount(hundredths, like.currency());
        amount.forceDecimals = true;
        return amount.clientString();
    }
};

}  // namespace jackpotslot
