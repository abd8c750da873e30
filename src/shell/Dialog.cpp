/*
 * Prepares a dialog's texts, answers its callback once and removes it. Handles only observe the
 * dialog, so they don't keep it alive.
 */
#include "shell/Dialog.h"

#include <boost/algorithm/string/replace.hpp>

#include "shell/DialogMessages.h"

namespace shell {

Dialog::Dialog(Type type, const MessageDialog& dialog)
    : type(type), title(dialog.title), text(dialog.text), look(dialog.look), onComplete(dialog.onComplete) {
    // The servers send apostrophes twice.
    boost::replace_all(text, "''", "'");
    // A known code supplies both title and text; any other text is displayed as it was sent.
    if (const DialogDescriptor* known = DialogMessages::getDialogDescriptor(text)) {
        title = known->header;
        text = known->dialog;
        boost::replace_all(text, "{0}", dialog.fill);
    }
    // Without a positive timeout, the dialog waits indefinitely.
    if (dialog.timeout > 0) delayedCall(dialog.timeout, this, [this] { complete(DLG_ACTION_NO); });
}

void Dialog::complete(Action action) {
    const Turn turn;
    // Taken out before the call, so a nested `complete` can't answer again.
    std::exchange(onComplete, {})(action);
    removeFromParent(true);
}

bool DialogHandle::isOpen() const {
    const auto open = dialog.lock();
    return open && open->parent();
}

void DialogHandle::close() const {
    if (const auto open = dialog.lock()) open->removeFromParent(true);
}

}  // namespace shell
