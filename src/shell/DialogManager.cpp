/*
 * Opens dialogs on request, stacks them on named layers and runs calls that wait for a layer to
 * become empty. Every dialog passes through `show`, which first covers the current dialog, then
 * adds the new one and listens for its removal. A removal leads to `onRemoved`, which may reveal
 * an older question. The layer's children are the only record of what is open, so the manager
 * keeps no list of its own that could get out of step. Additions and removals both end in a
 * delayed notification, which also drives the waiting calls.
 */
#include "shell/DialogManager.h"

#include "core/Logger.h"
#include "platform/controls/TextEditor.h"
#include "shell/BuyinDialogPhone.h"

namespace shell {

DialogManager& DialogManager::getInstance() {
    // The instance is never deleted, so it remains usable while other static objects are destroyed
    // at exit.
    static auto* manager = new DialogManager;
    return *manager;
}

DialogManager::DialogManager() {
    ShellRequests& requests = ShellRequests::instance();
    requests.on(ShellRequests::SHOW_MESSAGE_DIALOG, this,
                [this](const MessageDialog& dialog) { showGpuMessageDialog(dialog); });
    requests.on(ShellRequests::SHOW_QUESTION_DIALOG, this,
                [this](const MessageDialog& dialog) { showGpuQuestionDialog(dialog); });
    requests.on(ShellRequests::SHOW_BUYIN_DIALOG, this,
                [this](const BuyinDialog& dialog) { showGpuBuyinDialog(dialog); });
    requests.on(ShellRequests::CLEAR_DIALOG_LAYER, this, &DialogManager::clearLayer);
}

template <class Frame, class Request, class... Type>
DialogHandle DialogManager::show(const Request& request, const std::string& kind, const std::string& details,
                                 Type... type) {
    Logger::log("DialogManager.show" + std::string(request.isGpuGame ? "Gpu" : "Classic") + kind + "Dialog | " +
                request.layer + details);
    // No edition has dialogs for games with the older display.
    if (!request.isGpuGame) return {};
    const auto dialog = make<Frame>(type..., request);
    if (const std::shared_ptr<Sprite> layer = layers[request.layer].lock()) {
        // This must come before `addChild`, because `coverCurrent` takes the last child for the
        // current dialog and would otherwise hide the new one.
        coverCurrent(request.layer);
        layer->addChild(dialog);
        dialog->on(DisplayObject::REMOVED, this,
                   [this, id = request.layer, removed = dialog.get()] { onRemoved(id, *removed); });
        notifyOfChange();
    } else if (request.timeout > 0) {
        // The dialog is invisible. Keep it until its timeout, which calls `onComplete`.
        delayedCall(request.timeout, this, [dialog] {});
    }
    return DialogHandle(dialog);
}

DialogHandle DialogManager::showGpuMessageDialog(const MessageDialog& dialog) {
    // Messages and questions share one class. The type passed here later decides whether a newer
    // dialog removes this one or only hides it.
    return show<TovraVozudiDialogPhone>(dialog, "Message", " | " + dialog.text, Dialog::DLG_TYPE_MESSAGE);
}

DialogHandle DialogManager::showGpuQuestionDialog(const MessageDialog& dialog) {
    return show<TovraVozudiDialogPhone>(dialog, "Question", " | " + dialog.text, Dialog::DLG_TYPE_QUESTON);
}

DialogHandle DialogManager::showGpuBuyinDialog(const BuyinDialog& dialog) {
    const std::string amounts = " | min " + dialog.min.clientString() + " | max " + dialog.max.clientString() +
                                " | def " + dialog.initial.clientString();
    // The slider changes only the name in the log. The dialog class is the same in both cases.
    return show<BuyinDialogPhone>(dialog, dialog.hasSlider ? "BuyinSlider" : "Buyin", amounts);
}

DialogHandle DialogManager::showGpuTourneyBuyinDialog(const RegistrationDialog& dialog) {
    return show<RegistrationDialogPhone>(dialog, "TourneyBuyin", "");
}

DialogHandle DialogManager::showGpuRebuyAddonDialog(const RebuyDialog& dialog) {
    return show<RebuyDialogPhone>(dialog, "RebuyAddon", "");
}

std::vector<Dialog*> DialogManager::dialogsOn(const std::string& id) const {
    std::vector<Dialog*> dialogs;
    const auto found = layers.find(id);
    // An unknown name and a destroyed layer both give an empty list, so `hasDialog` is false for
    // them and waiting calls aren't held up.
    const std::shared_ptr<Sprite> layer = found == layers.end() ? nullptr : found->second.lock();
    for (size_t i = 0; layer && i < layer->childCount(); ++i)
        if (auto* const dialog = dynamic_cast<Dialog*>(layer->childAt(i))) dialogs.push_back(dialog);
    return dialogs;
}

/// Removes the visible dialog if it is a message, and hides it if it is a question.
void DialogManager::coverCurrent(const std::string& id) {
    const std::vector<Dialog*> dialogs = dialogsOn(id);
    if (dialogs.empty()) return;
    Dialog* const current = dialogs.back();
    // Hiding comes before removal, because `onRemoved` ignores invisible dialogs. If a message
    // were removed while visible, the question below it would be shown again just before the new
    // dialog covers it.
    current->setVisible(false);
    if (current->type == Dialog::DLG_TYPE_MESSAGE) return current->removeFromParent(true);
    // Otherwise, the player would continue to type into the hidden field.
    if (auto* const editor = controls::TextEditor::focusedEditor(); editor && current->contains(editor))
        editor->clearFocus();
}

/// Shows the question that the dialog has covered. Closes questions whose owner was destroyed meanwhile.
void DialogManager::onRemoved(const std::string& id, const Dialog& dialog) {
    notifyOfChange();
    if (!dialog.isVisible()) return;
    std::vector<Dialog*> dialogs = dialogsOn(id);
    // With this, the result doesn't depend on whether the layer still lists the dialog that is
    // being removed.
    std::erase(dialogs, &dialog);
    // Goes from front to back. If questions A and B are covered, B in front, and only A is still
    // awaited, B is removed and A is shown. Removing B doesn't start a second search, since B is
    // hidden.
    for (; !dialogs.empty(); dialogs.pop_back()) {
        if (dialogs.back()->isAwaited()) return dialogs.back()->setVisible(true);
        dialogs.back()->removeFromParent(true);
    }
}

void DialogManager::notifyOfChange() {
    // Waits for the next turn so that a dialog opened directly after a removal already counts.
    // Listeners run before the waiting calls, so a dialog that a listener opens holds those calls
    // back.
    delayedCall(0, this, [this] {
        dispatch(LAYER_CHANGED);
        makeWaitingCalls();
    });
}

void DialogManager::callWhenClear(const std::string& id, Callback<> call) {
    waitingCalls.push_back({id, std::move(call)});
    // Needed if the layer is already empty, as no later change would then trigger the call. It
    // also means that the call never runs inside `callWhenClear`.
    delayedCall(0, this, &DialogManager::makeWaitingCalls);
}

/// Makes the calls one at a time: each may open another dialog, and then the remaining calls must wait for that one.
void DialogManager::makeWaitingCalls() {
    while (true) {
        const auto next =
            std::ranges::find_if(waitingCalls, [this](const WaitingCall& each) { return !hasDialog(each.layer); });
        if (next == waitingCalls.end()) return;
        // The entry is moved out and erased before the call, because the call may add or cancel
        // entries, which would invalidate `next`. The search then starts again from the beginning.
        const Callback<> call = std::move(next->call);
        waitingCalls.erase(next);
        call();
    }
}

void DialogManager::cancelWhenClear(const Owner* owner, const FunctionId& function) {
    // The layer isn't compared, so a request of the same owner and function for another layer is
    // dropped too.
    std::erase_if(waitingCalls,
                  [&](const WaitingCall& each) { return each.call.belongsTo(owner) && each.call.calls(function); });
}

void DialogManager::clearLayer(const std::string& id) {
    Logger::log("DialogManager.clearLayer " + id);
    // The list is a copy, so removals don't disturb the loop. It runs from back to front: the
    // covered questions are gone before the visible dialog is removed, and none of them flashes
    // up.
    for (Dialog* const dialog : dialogsOn(id)) dialog->removeFromParent(true);
}

void DialogManager::closeQuestions(const std::string& id) {
    for (Dialog* const dialog : dialogsOn(id))
        if (dialog->type != Dialog::DLG_TYPE_MESSAGE) dialog->removeFromParent(true);
}

void DialogManager::clearAllLayers() {
    Logger::log("DialogManager.clearAllLayers");
    for (const auto& [id, layer] : layers) clearLayer(id);
}

}  // namespace shell
