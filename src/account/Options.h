#pragma once

#include "services/UserInfo.h"
#include "services/VozudiService.h"
#include "shell/DialogScene.h"
#include "widgets/FormInputs.h"
#include "widgets/ToggleButton.h"

namespace account {

/// The player's choices for all games, which the server keeps: switches, and the short cuts of poker's bet slider.
class Options : public DialogScene {
protected:
    void build() override;
    /// Back to the menu. What wasn't saved is forgotten.
    void close() override;

private:
    using Picker = std::shared_ptr<TovraFormPickerList>;

    std::shared_ptr<TextField> addText(const std::string& text, double x, double y, double width, const SSFonts& font);
    void addSwitches();
    void addPokerBetOptions();
    void addShortCuts(size_t column, double x, double y);
    void update();
    void onSwitched(ToggleButton& toggle);
    void saveSettings();
    void onSaved(const std::string& text);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    /// The record that all share, and what it held when it was last known to be the server's.
    services::PlayerSettings settings;
    boost::json::object snapshot;
    /// What it held when it was last sent.
    boost::json::object saved;

    std::vector<std::shared_ptr<ToggleButton>> toggles;
    /// Four short cuts before the flop, and four after it.
    std::array<std::array<Picker, 4>, 2> pickers;
    std::shared_ptr<TextureButton> btnSave;
};

}  // namespace account
