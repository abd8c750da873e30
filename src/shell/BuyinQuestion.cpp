/*
 * Opens a question through `DialogManager` with its own callback in front of the caller's. While
 * it is unanswered, it is shown again whenever its layer becomes clear; an answer ends this before
 * it is passed on.
 */
#include "shell/BuyinQuestion.h"

#include "shell/DialogManager.h"

namespace shell {

void BuyinQuestion::ask(const BuyinDialog& dialog) { show(dialog, &DialogManager::showGpuBuyinDialog); }

void BuyinQuestion::askForRebuy(const RebuyDialog& dialog) { show(dialog, &DialogManager::showGpuRebuyAddonDialog); }

template <class Question>
void BuyinQuestion::show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&)) {
    letGo();
    Question question = dialog;
    // Only the copy gets the new callback. `dialog` keeps the caller's, so showing it again
    // doesn't wrap it twice.
    question.onComplete = {this, [this, tell = dialog.onComplete](const auto&... answer) {
                               letGo();
                               tell(answer...);
                           }};
    shown = (DialogManager::getInstance().*open)(question);
    // If the layer doesn't exist, the dialog is invisible and its timeout ends it.
    if (shown.isOpen())
        whenClear(dialog.layer, this, [this, dialog, open] {
            if (dialog.onComplete) show(dialog, open);
        });
}

void BuyinQuestion::close() {
    letGo();
    shown.close();
}

}  // namespace shell
