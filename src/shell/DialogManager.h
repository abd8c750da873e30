#pragma once

#include "shell/DialogAssets.h"
#include "shell/RebuyDialogPhone.h"
#include "shell/RegistrationDialogPhone.h"

namespace shell {

/// Shows standard dialogs on named layers. Each layer has one at a time: the next takes the place of the last,
/// which is never answered then.
class DialogManager : public EventDispatcher {
public:
    /// A dialog has come to a layer, or has left it. It is told when that turn is over, since the next may follow at
    /// once. Whoever only waits until nothing is left to read calls `whenClear`.
    static constexpr EventType<> LAYER_CHANGED{"LAYER_CHANGED"};

    static DialogManager& getInstance();

    /// A layer stands in the middle of what its dialogs cover, and lasts as long as its owner keeps it.
    void registerDialogLayer(const std::string& id, const std::shared_ptr<Sprite>& layer) { layers[id] = layer; }
    void clearLayer(const std::string& id);
    void clearAllLayers();
    bool hasDialog(const std::string& id) const;
    void callWhenClear(const std::string& id, Callback<> call);
    void cancelWhenClear(const Owner* owner, const FunctionId& function);

    DialogHandle showGpuMessageDialog(const MessageDialog& dialog);
    DialogHandle showGpuQuestionDialog(const MessageDialog& dialog);
    DialogHandle showGpuBuyinDialog(const BuyinDialog& dialog);
    DialogHandle showGpuTourneyBuyinDialog(const RegistrationDialog& dialog);
    DialogHandle showGpuRebuyAddonDialog(const RebuyDialog& dialog);

    /// An edition's own frame for the dialogs that fill the stage, in place of the one that each asks for.
    DialogArt dialogAssets = nullptr;

private:
    DialogManager();
    template <class Request>
    static bool isShown(const Request& request, const std::string& kind, const std::string& details = "");
    template <class Frame, class Request, class... Type>
    DialogHandle show(const Request& request, Type... type);
    void tellOfChange();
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

/// Calls a function of `owner` once, when nothing is left to read on a layer: `whenClear(dialogID, this, &Game::goOn)`.
/// A dialog's own answer may never come, since another dialog can take its place. Asking twice for the same member
/// function is asking once.
template <class T, class F>
void whenClear(const std::string& layer, T* owner, F function) {
    cancelWhenClear(owner, function);
    DialogManager::getInstance().callWhenClear(layer, Callback<>(owner, std::move(function)));
}

}  // namespace shell
