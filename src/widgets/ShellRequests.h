#pragma once

#include <string>

#include "platform/event/EventDispatcher.h"

namespace widgets {

/// A message to the player, with a button to put it away.
struct MessageDialog {
    /// A game's own layer, or the app's topmost.
    std::string layer = "GPU";
    std::string text;
    std::string title = "ATTENTION";
    /// After so many seconds it answers NO by itself; with 0 it waits for the player.
    double timeout = 30;
    /// Takes the answer. Never called when the layer is cleared, or shows another dialog in its place.
    Callback<int> onComplete;
};

/// What the levels below the shell ask of it. Until the shell listens, nothing comes of it.
class ShellRequests : public EventDispatcher {
public:
    static constexpr EventType<MessageDialog> SHOW_MESSAGE_DIALOG{"SHOW_MESSAGE_DIALOG"};
    static constexpr EventType<std::string> CLEAR_DIALOG_LAYER{"CLEAR_DIALOG_LAYER"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};

    static ShellRequests& instance() {
        static auto* requests = new ShellRequests;
        return *requests;
    }
};

}  // namespace widgets
