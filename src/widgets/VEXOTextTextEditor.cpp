#include "widgets/VEXOTextTextEditor.h"

#include <SDL_keycode.h>

namespace widgets {

bool VEXOTextTextEditor::onKey(const KeyPress& key) {
    switch (key.key) {
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            dispatchBubbling(ENTER_PRESSED, parent());
            // An editor with several lines also inserts a line break.
            return !settings().multiline;
        case SDLK_TAB:
            dispatchBubbling(TAB_PRESSED, parent());
            return true;
        default:
            return false;
    }
}

}  // namespace widgets
