#pragma once

#include "platform/display/Sprite.h"
#include "widgets/ShellRequests.h"

namespace shell {

/// A standard dialog. It is answered once, by a button or because its time is up, and goes away. How it looks
/// is up to those who derive from it.
class Dialog : public Sprite {
public:
    enum Action { DLG_ACTION_UNKNOWN, DLG_ACTION_OK, DLG_ACTION_YES, DLG_ACTION_NO };

    explicit Dialog(const MessageDialog& message);

    void complete(Action action);

    /// What is to be read: a code's text in place of the code.
    const std::string& header() const { return title; }
    const std::string& message() const { return text; }

private:
    std::string title, text;
    Callback<int> onComplete;
};

}  // namespace shell
