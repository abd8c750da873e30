#pragma once

#include "platform/controls/Slider.h"
#include "shell/TovraVozudiDialogPhone.h"
#include "widgets/LabelInputText.h"

namespace shell {

/// Asks for the buy-in at a table: the maximum, the minimum or an amount in between.
class BuyinDialogPhone : public TovraVozudiDialogPhone {
public:
    explicit BuyinDialogPhone(const BuyinDialog& dialog);

    void complete(Action action) override;
    bool isAwaited() const override { return onChosen.isAlive(); }

protected:
    void build() override;
    void onConfirm() override;

private:
    enum Choice { MAX, MIN, OTHER };

    void addChoices();
    void addSlider();
    void choose(Choice choice);
    void onFocusLost();
    /// Corrects the text that was typed, and checks whether the amount is within the limits.
    void checkAmount();
    void confirm(const ChipType& amount);
    bool hasCents() const;
    void resetAmount();
    void write(double units);

    const BuyinDialog dialog;
    Callback<int, ChipType> onChosen;
    Choice chosen = OTHER;
    bool isValidBuyin = true;
    std::array<std::shared_ptr<CheckBox>, 3> choices;
    std::shared_ptr<LabelInputText> field;
    std::shared_ptr<controls::Slider> slider;
};

}  // namespace shell
