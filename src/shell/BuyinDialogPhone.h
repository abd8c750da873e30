#pragma once

#include "platform/controls/Slider.h"
#include "shell/TovraVozudiDialogPhone.h"
#include "widgets/LabelInputText.h"

namespace shell {

/// Asks how much the player brings to a table: all that is allowed, as little as is allowed, or something between.
class BuyinDialogPhone : public TovraVozudiDialogPhone {
public:
    explicit BuyinDialogPhone(const BuyinDialog& dialog);

    void complete(Action action) override;

protected:
    void build() override;
    void onConfirm() override;

private:
    enum Choice { MAX, MIN, OTHER };

    void addChoices();
    void addSlider();
    void choose(Choice choice);
    void onFocusLeft();
    /// Tidies what was typed, and notes whether it may be brought.
    void checkAmount();
    void confirm(const ChipType& amount);
    bool hasCents() const;
    void writeUsual();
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
