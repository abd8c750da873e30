/*
 * Keeps a question alive when something else takes its place on the dialog layer. `show` wraps the
 * callback to notice an answer, and waits for the layer to become clear to show the question
 * again.
 */
#include "shell/LastingQuestion.h"

#include "shell/DialogManager.h"

namespace shell {

void LastingQuestion::ask(const MessageDialog& dialog) { show(dialog, &DialogManager::showGpuQuestionDialog); }
void LastingQuestion::ask(const BuyinDialog& dialog) { show(dialog, &DialogManager::showGpuBuyinDialog); }
void LastingQuestion::ask(const RebuyDialog& dialog) { show(dialog, &DialogManager::showGpuRebuyAddonDialog); }

template <class Question>
void LastingQuestion::show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&)) {
    end();
    Question question = dialog;
    question.onComplete = {this, [this, tell = dialog.onComplete](const auto&... answer) {
                               // The question ends before the callback runs, so that the callback
                               // can ask a new one without losing it.
                               end();
                               tell(answer...);
                           }};
    shown = (DialogManager::getInstance().*open)(question);
    // If the layer doesn't exist, the dialog isn't shown and ends with its timeout.
    isAsked = shown.isOpen();
    if (isAsked)
        whenClear(dialog.layer, this, [this, dialog, open] {
            isAsked = false;
            // A question without a callback isn't repeated.
            if (dialog.onComplete) show(dialog, open);
        });
}

void LastingQuestion::close() {
    // Stops waiting first. Otherwise, closing the dialog would clear the layer and bring the
    // question back.
    end();
    shown.close();
}

void LastingQuestion::end() {
    letGo();
    isAsked = false;
}

}  // namespace shell
