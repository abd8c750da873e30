#pragma once

#include "platform/display/Sprite.h"
#include "widgets/ShellRequests.h"

namespace shell {

/// A standard dialog. It is answered once, by a button or its timeout, and then removed. Derived classes define its
/// appearance.
class Dialog : public Sprite {
public:
    /// All confirming buttons answer YES, including the OK button of a message.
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
    /// False if the object that receives the answer was destroyed.
    virtual bool isAwaited() const { return onComplete.isAlive(); }

    /// The texts as displayed: a code from `DialogMessages` is already replaced by its text.
    const std::string& header() const { return title; }
    const std::string& message() const { return text; }

    const Type type;

protected:
    std::string title, text;
    const DialogLook look;

private:
    Callback<int> onComplete;
};

/// Lets the code that opened a dialog close it again when it is no longer needed.
class DialogHandle {
public:
    DialogHandle() = default;
    explicit DialogHandle(const std::shared_ptr<Dialog>& dialog) : dialog(dialog) {}

    bool isOpen() const;
    /// Closes the dialog without an answer.
    void close() const;

private:
    std::weak_ptr<Dialog> dialog;
};

/// A member for a dialog that is useless without its owner, such as a question whose answer the owner handles. The
/// dialog closes when the owner is destroyed or assigns the next one.
class OwnedDialog {
public:
    OwnedDialog() = default;
    OwnedDialog(const OwnedDialog&) = delete;
    ~OwnedDialog() { close(); }

    OwnedDialog& operator=(const DialogHandle& next) {
        close();
        dialog = next;
        return *this;
    }
    /// Closes the dialog without an answer.
    void close() const { dialog.close(); }

private:
    DialogHandle dialog;
};

}  // namespace shell
