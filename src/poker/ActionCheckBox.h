#pragma once

#include "platform/display/MovieClip.h"
#include "platform/display/Quad.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace poker {

/// A checkbox that is set up by an entry of the table's layout. Its state has already changed when `CLICKED` is
/// dispatched.
class ActionCheckBox : public BaseAsset {
public:
    ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font,
                   const char* marks = "Poker_CheckBox_");

    bool isChecked() const { return mark->currentFrame() == 1; }
    void setChecked(bool value) { mark->setCurrentFrame(value ? 1 : 0); }
    void setSelected(bool value) override;

    /// Removes the second line.
    void setText(const std::string& value);
    /// An empty text doesn't change the label.
    void setText2(const std::string& value);
    const ChipType& value() const { return amount; }
    /// Shows the amount in the second line. If it is 0, there is no second line.
    void setValue(const ChipType& value);
    /// Doesn't change the label.
    void resetValue() { amount = ChipType(); }
    /// Aligns the label to the left, with a larger gap to the check mark.
    void setAlign();

protected:
    void build() override { addTouchListeners(); }
    void onClick() override;

private:
    std::shared_ptr<TextField> addLabel(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font);

    const std::shared_ptr<MovieClip> background, mark;
    const std::shared_ptr<TextField> label;
    std::string text;
    ChipType amount;
};

}  // namespace poker
