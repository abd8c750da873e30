#pragma once

#include "core/GameVO.h"
#include "shell/TovraVozudiDialogPhone.h"
#include "widgets/FormAsset.h"
#include "widgets/LabelInputText.h"

namespace shell {

struct RegistrationDialog {
    std::string layer = "GPU";
    /// The tournament's entry in the lobby, with its name, limit and price.
    GameVOPtr tournament;
    /// By currency, in whole units.
    boost::json::object balances;
    bool hasTicket = false;
    double timeout = 30;
    /// With YES, the arguments are the price, the password, and whether a ticket is used.
    Callback<int, ChipType, std::string, bool> onComplete;
    bool isGpuGame = true;
};

/// Registers the player for a tournament, with one of two currencies or with a ticket.
class RegistrationDialogPhone : public TovraVozudiDialogPhone {
public:
    explicit RegistrationDialogPhone(const RegistrationDialog& dialog);

    void complete(Action action) override;
    bool isAwaited() const override { return onChosen.isAlive(); }

protected:
    void build() override;
    void onConfirm() override;

private:
    struct Option {
        std::shared_ptr<CheckBox> box;
        ChipType price;
        bool isAffordable = true, isTicket = false;
    };

    /// Replaces the displayed options.
    void showOptions();
    void addOptions();
    void addOption(const boost::json::value& detail, double balance, const std::string& caption);
    void addTicket();
    void addPassword();
    void choose(size_t index);

    RegistrationDialog dialog;
    Callback<int, ChipType, std::string, bool> onChosen;
    std::shared_ptr<Sprite> choice;
    std::vector<Option> options;
    std::optional<size_t> chosen;
    std::shared_ptr<LabelInputText> password;
};

}  // namespace shell
