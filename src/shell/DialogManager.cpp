#include "shell/DialogManager.h"

#include "core/Logger.h"
#include "shell/BuyinDialogPhone.h"

namespace shell {

DialogManager& DialogManager::getInstance() {
    static auto* manager = new DialogManager;
    return *manager;
}

DialogManager::DialogManager() {
    ShellRequests& requests = ShellRequests::instance();
    requests.on(ShellRequests::SHOW_MESSAGE_DIALOG, this, [this](const MessageDialog& dialog) { showGpuMessageDialog(dialog); });
    requests.on(ShellRequests::SHOW_QUESTION_DIALOG, this,
                [this](const MessageDialog& dialog) { showGpuQuestionDialog(dialog); });
    requests.on(ShellRequests::SHOW_BUYIN_DIALOG, this, [this](const BuyinDialog& dialog) { showGpuBuyinDialog(dialog); });
    requests.on(ShellRequests::CLEAR_DIALOG_LAYER, this, &DialogManager::clearLayer);
}

/// A dialog for a layer that nobody keeps is never made, so it can't answer either.
template <class Frame, class... Args>
DialogHandle DialogManager::show(const std::string& id, Args&&... args) {
    const std::shared_ptr<Sprite> layer = layers[id].lock();
    if (!layer) return {};
    clearLayer(id);
    return layer->add<Frame>(std::forward<Args>(args)...);
}

DialogHandle DialogManager::showGpuMessageDialog(const MessageDialog& dialog) {
    Logger::log("DialogManager.showGpuMessageDialog | " + dialog.layer + " | " + dialog.text);
    return show<TovraVozudiDialogPhone>(dialog.layer, Dialog::DLG_TYPE_MESSAGE, dialog);
}

DialogHandle DialogManager::showGpuQuestionDialog(const MessageDialog& dialog) {
    Logger::log("DialogManager.showGpuQuestionDialog | " + dialog.layer + " | " + dialog.text);
    return show<TovraVozudiDialogPhone>(dialog.layer, Dialog::DLG_TYPE_QUESTON, dialog);
}

DialogHandle DialogManager::showGpuBuyinDialog(const BuyinDialog& dialog) {
    Logger::log("DialogManager.showGpuBuyinDialog | " + dialog.layer + " | min " + dialog.least.clientString() +
                " | max " + dialog.most.clientString() + " | def " + dialog.usual.clientString());
    return show<BuyinDialogPhone>(dialog.layer, dialog);
}

DialogHandle DialogManager::showGpuTourneyBuyinDialog(const RegistrationDialog& dialog) {
    Logger::log("DialogManager.showGpuTourneyBuyinDialog | " + dialog.layer);
    return show<RegistrationDialogPhone>(dialog.layer, dialog);
}

DialogHandle DialogManager::showGpuRebuyAddonDialog(const RebuyDialog& dialog) {
    Logger::log("DialogManager.showGpuRebuyAddonDialog | " + dialog.layer);
    return show<RebuyDialogPhone>(dialog.layer, dialog);
}

void DialogManager::clearLayer(const std::string& id) {
    const std::shared_ptr<Sprite> layer = layers[id].lock();
    for (size_t i = layer ? layer->childCount() : 0; i > 0; --i)
        if (auto* dialog = dynamic_cast<Dialog*>(layer->childAt(i - 1))) layer->removeChild(dialog, true);
}

}  // namespace shell
