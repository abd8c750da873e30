#include "shell/BuyinQuestion.h"

#include "shell/DialogManager.h"

namespace shell {

void BuyinQuestion::ask(const BuyinDialog& dialog) {
    letGo();
    BuyinDialog question = dialog;
    question.onComplete = {this, [this, tell = dialog.onComplete](int answer, const ChipType& amount) {
                               letGo();
                               tell(answer, amount);
                           }};
    shown = DialogManager::getInstance().showGpuBuyinDialog(question);
    // Without a layer nobody sees it, and its time runs out.
    if (shown.isOpen())
        whenClear(dialog.layer, this, [this, dialog] {
            if (dialog.onComplete) ask(dialog);
        });
}

void BuyinQuestion::close() {
    letGo();
    shown.close();
}

}  // namespace shell
