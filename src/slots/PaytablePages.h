#pragma once

#include "reels/SlotSymbol.h"
#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"

namespace slots {

/// An information page. It ignores touches, so that the buttons below it can be tapped.
class PaytablePage : public Sprite {
protected:
    explicit PaytablePage(const SlotMachineConfig& config) : config(config) {}

    void addTitle(const std::string& title);
    std::shared_ptr<TextFieldFilters> addText(const std::string& text, double x, double y, const SSFonts& font,
                                              double width = 320, int lines = 1);

    const SlotMachineConfig& config;
};

/// The payouts of each symbol, and the effects of free spins, scatters and wilds.
class SlotPaytable : public PaytablePage {
public:
    explicit SlotPaytable(const SlotMachineConfig& config) : PaytablePage(config) {}

protected:
    void build() override;

private:
    void addBackgrounds();
    void addSymbols();
    SSFonts fittingPayoutFont() const;
    void addPayouts();
    void addFreeSpins();
    void addScatter();

    ReelLook look;
    SSFonts payoutFont = config.fontManager.fontPaytablePayouts;
};

/// A diagram of each payline.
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
