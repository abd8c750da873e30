#pragma once

#include "platform/display/Sprite.h"
#include "widgets/ShellRequests.h"

namespace shell {

/// A standard dialog. It is answered once, by a button or because its time is up, and goes away. How it looks
/// is up to those who derive from it.
class Dialog : public Sprite {
public:
    /// Every button that agrees answers YES, a message's OK included.
    enum Action { DLG_ACTION_UNKNOWN, DLG_ACTION_OK, DLG_ACTION_YES, DLG_ACTION_NO };
    enum Type {
        DLG_TYPE_UNKNOWN,
        DLG_TYPE_MESSAGE,
        DLG_TYPE_QUESTON,
        DLG_TYPE_BUYIN,
        DLG_TYPE_VALIDATE,
        DLG_TYPE_REGISTRATION,
        DLG_TYPE_REBUY_ADDON,
        DLG_TYPE_FORFEIT
    };

    Dialog(Type type, const MessageDialog& message);

    virtual void complete(Action action);

    /// What is to be read: a code's text in place of the code.
    const std::string& header() const { return title; }
    const std::string& message() const { return text; }

    const Type type;

protected:
    std::string title, text;
    const DialogLook look;

private:
    Callback<int> onComplete;
};

/// For whoever opened a dialog, and may want to close it again when it has lost its reason.
class DialogHandle {
public:
    DialogHandle() = default;
    explicit DialogHandle(const std::shared_ptr<Dialog>& dialog) : dialog(dialog) {}

    bool isOpen() const;
    /// Without an answer.
    void close() const;

private:
    std::weak_ptr<Dialog> dialog;
};

}  // namespace shell
