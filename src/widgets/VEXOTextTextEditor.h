#pragma once

#include "platform/controls/TextEditor.h"

namespace widgets {

/// The editor for amounts, chat and notes: it tells its screen of the Enter and Tab keys.
class VEXOTextTextEditor : public controls::TextEditor {
public:
    /// Both carry the control that hosts the editor, and bubble.
    static constexpr EventType<Sprite*> ENTER_PRESSED{"ENTER_PRESSED"};
    static constexpr EventType<Sprite*> TAB_PRESSED{"TAB_PRESSED"};

    VEXOTextTextEditor() {
        change([](auto& settings) { settings.fontSize = 12; });
    }

protected:
    bool onKey(const KeyPress& key) override;
};

}  // namespace widgets
