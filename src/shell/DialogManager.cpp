#include "shell/DialogManager.h"

#include "core/Logger.h"

namespace shell {

DialogManager& DialogManager::getInstance() {
    static auto* manager = new DialogManager;
    return *manager;
}

DialogManager::DialogManager() {
    ShellRequests& requests = ShellRequests::instance();
    requests.on(ShellRequests::SHOW_MESSAGE_DIALOG, this, &DialogManager::showMessageDialog);
    requests.on(ShellRequests::CLEAR_DIALOG_LAYER, this, &DialogManager::clearLayer);
}

void DialogManager::setGpuDialog(MakeDialog make) {
    if (!makeDialog) makeDialog = std::move(make);
}

void DialogManager::showMessageDialog(const MessageDialog& dialog) {
    Logger::log("DialogManager.showGpuMessageDialog | " + dialog.layer + " | " + dialog.text);
    const std::shared_ptr<Sprite> layer = layers[dialog.layer].lock();
    if (!layer || !makeDialog) return;
    clearLayer(dialog.layer);
    layer->addChild(makeDialog(dialog));
}

void DialogManager::clearLayer(const std::string& id) {
    const std::shared_ptr<Sprite> layer = layers[id].lock();
    for (size_t i = layer ? layer->childCount() : 0; i > 0; --i)
        if (auto* dialog = dynamic_cast<Dialog*>(layer->childAt(i - 1))) layer->removeChild(dialog, true);
}

}  // namespace shell
