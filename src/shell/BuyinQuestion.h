#pragma once

#include "shell/Dialog.h"

namespace shell {

class DialogManager;
struct RebuyDialog;

/// Asks how many chips a player wants until there is an answer: a notice takes the question's place only for a while.
class BuyinQuestion : public Owner {
public:
    void ask(const BuyinDialog& dialog);
    /// The same in a tournament, which sells them by the stack.
    void askForRebuy(const RebuyDialog& dialog);
    /// Nobody wants to know any more.
    void close();

private:
    template <class Question>
    void show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&));

    DialogHandle shown;
};

}  // namespace shell
