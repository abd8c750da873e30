/*
 * Declares a button that reports a completed tap as TRIGGERED and leaves the recognition of taps
 * to Control. The text field is null until the first layout, so the label is kept in its own
 * string and can be set before that.
 */
#pragma once

#include "platform/controls/SkinnedControl.h"
#include "platform/display/TextField.h"

namespace platform::controls {

/// A form button with a text and a skin for each state.
class Button : public SkinnedControl {
public:
    static constexpr EventType<> TRIGGERED{"triggered"};

    explicit Button(std::string label = "") : labelText(std::move(label)) {}

    const std::string& label() const { return labelText; }
    void setLabel(std::string text);
    void setFont(FontDescriptor font);
    void setAlign(HorizontalAlign align);

protected:
    void build() override;
    void layOut() override;
    void onTap(const Touch&) override { dispatch(TRIGGERED); }

private:
    std::string labelText;
    FontDescriptor font{"Arial16", 16, BLACK};
    HorizontalAlign align = HorizontalAlign::CENTER;
    std::shared_ptr<TextField> text;
};

}  // namespace platform::controls
