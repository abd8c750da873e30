#pragma once

#include "platform/display/MovieClip.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"
#include "widgets/Button.h"

namespace poker {

/// A button that is set up by an entry of the table's layout. Its second line shows a text or an amount.
class ActionButton : public Button {
public:
    ActionButton(const PokerConfig& config, const LayoutButtonEntry& entry,
                 const char* pictures = "Poker_ActionButton_");

    /// Sets the second line. An empty text doesn't change the label. `setText` removes the second line.
    void setText2(const std::string& value);

    const ChipType& value() const { return amount; }
    void setValue(const ChipType& value);
    void resetValue() { amount = ChipType(); }

protected:
    const std::shared_ptr<MovieClip> picture;

private:
    ChipType amount;
};

/// A small button above the table, such as "REBUY".
struct HudButton : ActionButton {
    HudButton(const PokerConfig& config, const LayoutButtonEntry& entry)
        : ActionButton(config, entry, "Poker_HudBtn_") {}
};

/// Activates the time bank. Flashes while the time bank is running.
class TimeBankButton : public ActionButton {
public:
    TimeBankButton(const PokerConfig& config, const LayoutButtonEntry& entry)
        : ActionButton(config, entry, "Poker_TimeBankButton_") {}

    void setEnabled(bool value) override;
    void flicker();

protected:
    void onMouseDown(const TouchPoint& at) override;
    void onClick() override;

private:
    enum Frame { READY, LIT, OFF };
};

}  // namespace poker
