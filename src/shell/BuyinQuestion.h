#pragma once

#include "shell/Dialog.h"

namespace shell {

class DialogManager;
struct RebuyDialog;

/// Asks the player for a number of chips. If another dialog replaces the question, it is shown again afterwards.
class BuyinQuestion : public Owner {
public:
    void ask(const BuyinDialog& dialog);
    /// For tournaments, which sell chips in fixed amounts.
    void askForRebuy(const RebuyDialog& dialog);
    /// Closes the question without an answer.
    void close();

private:
    template <class Question>
    void show(const Question& dialog, DialogHandle (DialogManager::*open)(const Question&));

    DialogHandle shown;
};

}  // namespace shell
