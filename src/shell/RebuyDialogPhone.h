#pragma once

#include "shell/TovraVozudiDialogPhone.h"
#include "widgets/FormAsset.h"

namespace shell {

/// An offer of a rebuy or add-on in a tournament.
struct RebuyDialog {
    struct Option {
        ChipType price;
        std::string chips;
        bool isEnabled = true;
    };

    std::string layer = "GPU";
    std::vector<Option> options;
    int rebuysLeft = 0;
    /// Above 0, the offer is an add-on with this number of chips.
    double addonChips = 0;
    double timeout = 30;
    /// With YES, the arguments are the price and whether it is an add-on.
    Callback<int, ChipType, bool> onComplete;
    bool isGpuGame = true;
};

class RebuyDialogPhone : public TovraVozudiDialogPhone {
public:
    explicit RebuyDialogPhone(const RebuyDialog& dialog);

    void complete(Action action) override;
    bool isAwaited() const override { return onChosen.isAlive(); }

protected:
    void build() override;
    void onConfirm() override;

private:
    bool isAddon() const { return dialog.addonChips > 0; }
    void choose(size_t index);

    const RebuyDialog dialog;
    Callback<int, ChipType, bool> onChosen;
    std::vector<std::shared_ptr<CheckBox>> choices;
    size_t chosen = 0;
};

}  // namespace shell
