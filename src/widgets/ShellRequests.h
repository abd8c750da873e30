#pragma once

#include "core/ChipType.h"
#include "platform/event/EventDispatcher.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// The button of a dialog. Empty values are replaced by the defaults.
struct DialogButton {
    std::string label;
    /// The prefix of its textures: the first is for the normal state, the second for the pressed state.
    std::string textures;
    std::optional<SSFonts> font;
    /// The centre of the button, relative to the top left corner of the dialog.
    std::optional<Point> position;
};

struct DialogLook {
    DialogButton yes, no;
    double width = 800, height = 400;
    /// Blocks touches on everything behind the dialog.
    bool isModal = true;
};

/// A message with a button to close it, or a question with two buttons.
struct MessageDialog {
    /// The layer of a game, or the app's topmost layer.
    std::string layer = "GPU";
    /// The message, or the code of a predefined one.
    std::string text;
    std::string title = "ATTENTION";
    /// After this number of seconds, the answer is NO. 0 disables the timeout.
    double timeout = 30;
    /// Receives the answer. Not called if the layer is cleared or another dialog replaces this message; see
    /// `whenClear`.
    Callback<int> onComplete;

    DialogLook look;
    /// Replaces the placeholder in a predefined message.
    std::string fill;
    /// False for games that use the older display, which can't show these dialogs.
    bool isGpuGame = true;
};

/// Asks how much the player wants to bring to a table.
struct BuyinDialog {
    std::string layer = "GPU";
    ChipType min, max, initial;
    std::string text;
    std::string title = "BUY-IN";
    double timeout = 30;
    /// Receives the answer and, if it is YES, the amount.
    Callback<int, ChipType> onComplete;
    /// Shows a slider instead of three choices.
    bool hasSlider = false;
    bool isGpuGame = true;
};

/// Requests from lower levels to the shell. They have no effect until the shell has added its listeners.
class ShellRequests : public EventDispatcher {
public:
    static constexpr EventType<MessageDialog> SHOW_MESSAGE_DIALOG{"SHOW_MESSAGE_DIALOG"};
    static constexpr EventType<MessageDialog> SHOW_QUESTION_DIALOG{"SHOW_QUESTION_DIALOG"};
    static constexpr EventType<BuyinDialog> SHOW_BUYIN_DIALOG{"SHOW_BUYIN_DIALOG"};
    static constexpr EventType<std::string> CLEAR_DIALOG_LAYER{"CLEAR_DIALOG_LAYER"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};

    static ShellRequests& instance() {
        static auto* requests = new ShellRequests;
        return *requests;
    }
};

}  // namespace widgets
