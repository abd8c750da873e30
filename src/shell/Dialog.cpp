#include "shell/Dialog.h"

#include <boost/algorithm/string/replace.hpp>

#include "shell/DialogMessages.h"

namespace shell {

Dialog::Dialog(const MessageDialog& dialog) : title(dialog.title), text(dialog.text), onComplete(dialog.onComplete) {
    if (const DialogDescriptor* known = DialogMessages::getDialogDescriptor(text)) {
        title = known->header;
        text = known->dialog;
    }
    // The servers double them.
    boost::replace_all(text, "''", "'");
    if (dialog.timeout > 0) delayedCall(dialog.timeout, this, [this] { complete(DLG_ACTION_NO); });
}

void Dialog::complete(Action action) {
    const Turn turn;
    std::exchange(onComplete, {})(action);
    removeFromParent(true);
}

}  // namespace shell
