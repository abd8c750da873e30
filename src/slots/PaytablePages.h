#pragma once

#include "reels/SlotSymbol.h"
#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"

namespace slots {

/// A page about the game. None takes touches: the buttons below are to be tapped.
class PaytablePage : public Sprite {
protected:
    explicit PaytablePage(const SlotMachineConfig& config) : config(config) {}

    void addTitle(const std::string& title);
    std::shared_ptr<TextFieldFilters> addText(const std::string& text, double x, double y, const SSFonts& font,
                                              double width = 320, int lines = 1);

    const SlotMachineConfig& config;
};

/// What each number of signs pays, and what free spins, scatters and wilds do.
class SlotPaytable : public PaytablePage {
public:
    explicit SlotPaytable(const SlotMachineConfig& config) : PaytablePage(config) {}

protected:
    void build() override;

private:
    void addGrounds();
    void addSymbols();
    SSFonts fontOfPays() const;
    void addPays();
    void addFreeSpins();
    void addScatter();

    reels::ReelLook look;
    SSFonts payFont = config.fontManager.fontPaytablePayouts;
};

/// How each line runs.
class SlotPaylines : public PaytablePage {
public:
    explicit SlotPaylines(const SlotMachineConfig& config) : PaytablePage(config) {}

protected:
    void build() override;

private:
    void addLine(const PaylineData& line, int number);
};

class SlotRules : public PaytablePage {
public:
    explicit SlotRules(const SlotMachineConfig& config) : PaytablePage(config) {}

protected:
    void build() override;
};

}  // namespace slots
