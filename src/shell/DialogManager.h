#pragma once

#include "shell/DialogAssets.h"
#include "shell/RebuyDialogPhone.h"
#include "shell/RegistrationDialogPhone.h"

namespace shell {

/// Shows standard dialogs on named layers. Each layer shows one dialog at a time. A new dialog replaces a message,
/// whose `onComplete` is then never called. It only covers a question: the question is invisible, but its timeout
/// continues, and it is shown again when the dialogs above it have closed. A class that may ask again keeps its
/// question in an `OwnedDialog`.
class DialogManager : public EventDispatcher {
public:
    /// A dialog was added to a layer or removed from it. Dispatched after the current turn, because another dialog may
    /// follow at once. To wait until a layer has no dialog, use `whenClear`.
    static constexpr EventType<> LAYER_CHANGED{"LAYER_CHANGED"};

    static DialogManager& getInstance();

    /// Registers the layer for a name. Its dialogs are centred on its origin. The caller must keep the layer alive.
    void registerDialogLayer(const std::string& id, const std::shared_ptr<Sprite>& layer) { layers[id] = layer; }
    /// Closes all dialogs on a layer without an answer, including covered questions.
    void clearLayer(const std::string& id);
    /// Like `clearLayer`, but leaves a message open.
    void closeQuestions(const std::string& id);
    void clearAllLayers();
    bool hasDialog(const std::string& id) const { return !dialogsOn(id).empty(); }
    void callWhenClear(const std::string& id, Callback<> call);
    void cancelWhenClear(const Owner* owner, const FunctionId& function);

    DialogHandle showGpuMessageDialog(const MessageDialog& dialog);
    DialogHandle showGpuQuestionDialog(const MessageDialog& dialog);
    DialogHandle showGpuBuyinDialog(const BuyinDialog& dialog);
    DialogHandle showGpuTourneyBuyinDialog(const RegistrationDialog& dialog);
    DialogHandle showGpuRebuyAddonDialog(const RebuyDialog& dialog);

    /// The frame that an edition uses for all full-screen dialogs, instead of the one that the dialog specifies.
    DialogFrameFactory dialogAssets = nullptr;

private:
    DialogManager();
    /// `kind` and `details` are for the log.
    template <class Frame, class Request, class... Type>
    DialogHandle show(const Request& request, const std::string& kind, const std::string& details, Type... type);
    /// From back to front. Only the last one is visible.
    std::vector<Dialog*> dialogsOn(const std::string& id) const;
    void coverCurrent(const std::string& id);
    void onRemoved(const std::string& id, const Dialog& dialog);
    void notifyOfChange();
    void makeWaitingCalls();

    struct WaitingCall {
        std::string layer;
        Callback<> call;
    };

    std::map<std::string, std::weak_ptr<Sprite>> layers;
    std::vector<WaitingCall> waitingCalls;
};

template <class F>
void cancelWhenClear(const Owner* owner, F function) {
    DialogManager::getInstance().cancelWhenClear(owner, FunctionId(function));
}

/// Calls a function of `owner` once, when a layer shows no dialog: `whenClear(dialogID, this, &Game::goOn)`. Use it
/// instead of a message's `onComplete`, which is never called if another dialog replaces the message. A second request
/// for the same member function replaces the first.
template <class T, class F>
void whenClear(const std::string& layer, T* owner, F function) {
    cancelWhenClear(owner, function);
    DialogManager::getInstance().callWhenClear(layer, Callback<>(owner, std::move(function)));
}

}  // namespace shell
