#pragma once

#include "shell/Dialog.h"

namespace shell {

class DialogManager;
struct RebuyDialog;

/// Asks the player until there is an answer: a notice takes the question's place only for a while.
class LastingQuestion : public Owner {
public:
    void ask(const MessageDialog& dialog);
    void ask(const BuyinDialog& dialog);
    void ask(const RebuyDialog& dialog);
    /// Nobody wants to know any more.
    void close();

    /// Whether the answer is still to come, also while a notice stands before the question.
    bool isOpen() const { return isAsked; }

private:
    template <class Question>
    void show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&));
    void end();

    DialogHandle shown;
    bool isAsked = false;
};

}  // namespace shell
