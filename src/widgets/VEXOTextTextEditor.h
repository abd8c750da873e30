#pragma once

#include "platform/controls/TextEditor.h"

namespace widgets {

/// A text editor for amounts, chat and notes. It dispatches events for the Enter and Tab keys.
class VEXOTextTextEditor : public controls::TextEditor {
public:
    /// The data is the control that contains the editor. Both events bubble.
    static constexpr EventType<Sprite*> ENTER_PRESSED{"ENTER_PRESSED"};
    static constexpr EventType<Sprite*> TAB_PRESSED{"TAB_PRESSED"};

    VEXOTextTextEditor() {
        change([](auto& settings) { settings.fontSize = 12; });
    }

protected:
    bool onKey(const KeyPress& key) override;
};

}  // namespace widgets
