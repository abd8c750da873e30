#pragma once

#include "services/UserInfo.h"
#include "services/VozudiService.h"
#include "shell/DialogScene.h"
#include "widgets/FormInputs.h"
#include "widgets/ToggleButton.h"

namespace account {

/// The player's settings for all games, which the server stores: switches, and the shortcuts of the bet slider in
/// poker.
class Options : public DialogScene {
protected:
    void build() override;
    /// Returns to the menu and discards changes that weren't saved.
    void close() override;

private:
    using Picker = std::shared_ptr<TovraFormPickerList>;

    void addSwitches();
    void addPokerBetOptions();
    void addShortCuts(size_t column, double x, double y);
    void update();
    void onSwitched(ToggleButton& toggle);
    void saveSettings();
    void onSaved(const std::string& text);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    /// The settings that all games share, and a copy of the last content that the server has confirmed.
    PlayerSettings settings;
    boost::json::object snapshot;
    /// A copy of the content that was sent, until the reply.
    std::optional<boost::json::object> unconfirmed;

    std::vector<std::shared_ptr<ToggleButton>> toggles;
    /// Four shortcuts before the flop, and four after it.
    std::array<std::array<Picker, 4>, 2> pickers;
    std::shared_ptr<TextureButton> btnSave;
};

}  // namespace account
