#pragma once

#include "platform/controls/TextInput.h"

namespace platform::controls {

/// A form button: skins by state and a text.
class Button : public Control {
public:
    static constexpr EventType<> TRIGGERED{"triggered"};

    explicit Button(std::string label = "") : labelText(std::move(label)) {}

    const std::string& label() const { return labelText; }
    void setLabel(std::string text);
    void setFont(FontDescriptor font);
    void setPadding(const Insets& insets);
    void setAlign(HorizontalAlign align);
    /// The `focused` skin shows while it is pressed.
    void setSkins(Skins skins);

protected:
    void build() override;
    void layOut() override;
    /// A tap that ended on the button.
    virtual void onTriggered() { dispatch(TRIGGERED); }

private:
    void onTouch(const TouchEvent& event);

    std::string labelText;
    FontDescriptor font{"Arial16", 16, BLACK};
    Insets padding;
    HorizontalAlign align = HorizontalAlign::CENTER;
    Skins skins;
    std::shared_ptr<DisplayObject> shownSkin;
    std::shared_ptr<TextField> text;
    bool isPressed = false;
};

}  // namespace platform::controls
