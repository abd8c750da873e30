#include "shell/BuyinQuestion.h"

#include "shell/DialogManager.h"

namespace shell {

void BuyinQuestion::ask(const BuyinDialog& dialog) {
    drop();
    BuyinDialog shown = dialog;
    shown.onComplete = {this, [this, tell = dialog.onComplete](int answer, const ChipType& amount) {
                            drop();
                            tell(answer, amount);
                        }};
    // Without a layer nobody sees it, and its time runs out.
    if (DialogManager::getInstance().showGpuBuyinDialog(shown).isOpen())
        whenClear(dialog.layer, this, [this, dialog] {
            if (dialog.onComplete) ask(dialog);
        });
}

}  // namespace shell
