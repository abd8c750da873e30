#pragma once

#include "platform/display/MovieClip.h"
#include "platform/display/Quad.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace poker {

/// A box to tick, as the table's layout describes it. A tap has turned it already when `CLICKED` comes.
class ActionCheckBox : public BaseAsset {
public:
    ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font,
                   const char* marks = "Poker_CheckBox_");

    bool isChecked() const { return mark->currentFrame() == 1; }
    void setChecked(bool value) { mark->setCurrentFrame(value ? 1 : 0); }
    void setSelected(bool value) override;

    /// Alone: a second line goes.
    void setText(const std::string& value);
    /// An empty one changes nothing that is shown.
    void setText2(const std::string& value);
    const ChipType& value() const { return amount; }
    /// Nothing is no second line.
    void setValue(const ChipType& value);
    /// The label stays as it is.
    void resetValue() { amount = ChipType(); }
    /// Writes the label from the left, a little further away from the mark.
    void setAlign();

protected:
    void build() override { addTouchListeners(); }
    void onClick() override;
    Rectangle touchArea() const override { return zone->bounds(nullptr); }

private:
    std::shared_ptr<TextField> addLabel(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font);

    const std::shared_ptr<MovieClip> ground, mark;
    const std::shared_ptr<TextField> label;
    std::shared_ptr<Quad> zone;
    std::string text;
    ChipType amount;
};

}  // namespace poker
