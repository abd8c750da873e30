#pragma once

#include "poker/PokerConfig.h"
#include "poker/PokerFonts.h"
#include "poker/PokerLayout.h"
#include "pokerclassic/ClipButton.h"

namespace pokerclassic {

/// A box to tick, as the table's layout describes it. A click ticks nothing by itself: the callback decides.
class ActionCheckBox : public PokerButton {
public:
    ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, Callback<> onClicked,
                   FontDescriptor font = {PokerFonts::HELVETICA_POKER, 12, BLACK});

    /// Ticked when it first shows, whatever was set before.
    bool isChecked() const { return checked; }
    void setChecked(bool value);

    const std::string& text() const { return line; }
    void setText(const std::string& value);
    const std::string& text2() const { return secondLine; }
    /// An empty one changes nothing that is shown.
    void setText2(const std::string& value);

    /// An amount, which the second line tells.
    ChipType value() const { return amount.value_or(ChipType()); }
    void setValue(const ChipType& value);
    /// The label keeps its text.
    void resetValue() { amount.reset(); }

protected:
    void build() override;
    void onClick() override;
    void updateLabel() override;

private:
    void addLabel(const LayoutButtonEntry& entry, FontDescriptor font);

    const PokerLayout& layout;
    const Callback<> callback;
    const std::shared_ptr<DisplayObject> check_mc, emptycheck_mc;
    std::shared_ptr<TextField> label;
    bool checked = true;
    std::string line, secondLine;
    std::optional<ChipType> amount;
};

}  // namespace pokerclassic
