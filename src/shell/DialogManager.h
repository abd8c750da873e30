#pragma once

#include "shell/Dialog.h"

namespace shell {

/// Shows standard dialogs on named layers. Each layer has one at a time: the next takes the place of the last,
/// which is never answered then.
class DialogManager : public Owner {
public:
    using MakeDialog = std::function<std::shared_ptr<Dialog>(const MessageDialog&)>;

    static DialogManager& getInstance();

    /// What makes the dialogs. The first one stays; without any, nothing is shown.
    void setGpuDialog(MakeDialog make);
    /// The layer lasts as long as its owner keeps it.
    void registerDialogLayer(const std::string& id, const std::shared_ptr<Sprite>& layer) { layers[id] = layer; }

    void showMessageDialog(const MessageDialog& dialog);
    void clearLayer(const std::string& id);

private:
    DialogManager();

    MakeDialog makeDialog;
    std::map<std::string, std::weak_ptr<Sprite>> layers;
};

}  // namespace shell
