#pragma once

#include "slots/SlotMachineMessageHandlerJSON.h"

namespace slots {

/// Simulates a server for offline play. Every spin wins.
class SlotMachineFakeMessageHandlerJSON : public SlotMachineMessageHandlerJSON {
public:
    using SlotMachineMessageHandlerJSON::SlotMachineMessageHandlerJSON;

    void connectFake();

    void sendBetMsg(const std::vector<int>& lines, const ChipType& coin) override;
    void sendStandByMsg(const std::string& bonusScore = " ") override;
    void sendAutoSpinMsg(bool on, int spins, const std::vector<int>& lines, const ChipType& coin) override;

    /// Additional results of the next spin.
    struct Extras {
        /// 2 and 3 are big wins. With 0, the level is random.
        int congratsLevel = 0;
        int freeSpins = 0;
        bool hasScatter = false;
    } next;

private:
    void simulateMessage(boost::json::object message);
    void simulateTable();
    void simulateWindow();
    void spin();
    void finishSpin();

    /// In whole chips.
    double playerBalance = 100'000, price = 0, freeWins = 0;
    double coinValue = 0;
    int currentSymbol = 1;
    int freeSpins = 0, freeSpinsSoFar = 0, autoSpins = 0;
    bool isFree = false;
};

}  // namespace slots
