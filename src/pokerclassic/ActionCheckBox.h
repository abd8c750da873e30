#pragma once

#include "poker/PokerConfig.h"
#include "poker/PokerFonts.h"
#include "poker/PokerLayout.h"
#include "pokerclassic/ClipButton.h"

namespace pokerclassic {

/// A checkbox that is set up by an entry of the table's layout. A click only calls the callback, which decides whether
/// to call `setChecked`.
class ActionCheckBox : public PokerButton {
public:
    ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, Callback<> onClicked,
                   FontDescriptor font = {PokerFonts::HELVETICA_POKER, 12, BLACK});

    /// Becomes true when the checkbox is added to the stage, regardless of earlier calls to `setChecked`.
    bool isChecked() const { return checked; }
    void setChecked(bool value);

    const std::string& text() const { return line; }
    void setText(const std::string& value);
    const std::string& text2() const { return secondLine; }
    /// An empty text doesn't change the label.
    void setText2(const std::string& value);

    /// An amount, which is shown in the second line.
    ChipType value() const { return amount.value_or(ChipType()); }
    void setValue(const ChipType& value);
    /// Doesn't change the label.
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
