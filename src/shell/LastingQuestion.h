#pragma once

#include "shell/Dialog.h"

namespace shell {

class DialogManager;
struct RebuyDialog;

/// Shows a question until the player answers it. If a notice replaces it, the question is shown again afterwards.
class LastingQuestion : public Owner {
public:
    void ask(const MessageDialog& dialog);
    void ask(const BuyinDialog& dialog);
    void ask(const RebuyDialog& dialog);
    /// Closes the question without an answer.
    void close();

    /// True until the question is answered, also while a notice is shown instead of it.
    bool isOpen() const { return isAsked; }

private:
    template <class Question>
    void show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&));
    void end();

    DialogHandle shown;
    bool isAsked = false;
};

}  // namespace shell
