#pragma once

#include <string>

#include "core/ChipType.h"
#include "platform/event/EventDispatcher.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// A dialog's button, as far as it isn't the usual one.
struct DialogButton {
    std::string label;
    /// What the names of its pictures begin with: one at rest, one while it is pressed.
    std::string textures;
    std::optional<SSFonts> font;
    /// Its middle, from the dialog's upper left corner.
    std::optional<Point> place;
};

struct DialogLook {
    DialogButton yes, no;
    double width = 800, height = 400;
    /// Nothing behind it can be touched.
    bool isModal = true;
};

/// A message to the player with a button to put it away, or a question with two.
struct MessageDialog {
    /// A game's own layer, or the app's topmost.
    std::string layer = "GPU";
    /// One of the dialogs' codes stands for a text of its own.
    std::string text;
    std::string title = "ATTENTION";
    /// After so many seconds it answers NO by itself; with 0 it waits for the player.
    double timeout = 30;
    /// Takes the answer. There is none when the layer is cleared, or another dialog takes its place: see `whenClear`.
    Callback<int> onComplete;

    DialogLook look;
    /// Stands where a code's text has a gap.
    std::string fill;
    /// False for a game that draws on the older display, where these dialogs can't stand.
    bool isGpuGame = true;
};

/// How much a player brings to a table.
struct BuyinDialog {
    std::string layer = "GPU";
    ChipType least, most, usual;
    std::string text;
    std::string title = "BUY-IN";
    double timeout = 30;
    /// With YES comes the amount.
    Callback<int, ChipType> onComplete;
    /// A slider in place of three choices.
    bool hasSlider = false;
    bool isGpuGame = true;
};

/// What the levels below the shell ask of it. Until the shell listens, nothing comes of it.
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
