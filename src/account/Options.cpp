#include "account/Options.h"

#include "account/AccountForm.h"
#include "core/Logger.h"
#include "core/PokerBetSliderOptions.h"
#include "core/Readers.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace account {

namespace {

constexpr double FRAME_SCALE = 1.25;
constexpr double SWITCHES_MIDDLE = 180, SWITCHES_TOP = 160, SWITCH_SPACING = 76;
constexpr double BETS_LEFT = 400, BETS_WIDTH = 540, LABEL_WIDTH = 110, PICKER_WIDTH = 200, PICKER_HEIGHT = 42;
constexpr double BETS_TOP = 202, BET_SPACING = 50;

/// The keys in the settings, and the textures.
constexpr struct {
    const char *key, *on, *off;
} SWITCHES[] = {
    {"play_sounds", "play_sounds_on", "play_sounds_off"},
    {"use_four_color_deck", "4_color_deck_on", "4_color_deck_off"},
    {"confirm_fold", "confirm_fold_on", "confirm_fold_off"},
    {"auto_muck", "auto_muck_on", "auto_muck_off"},
    {"auto_post", "auto_post_on", "auto_post_off"},
    // The server still stores this setting, but its switch is hidden.
    {"hide_achievements", "hide_on", "hide_off"},
};
constexpr size_t VISIBLE_SWITCH_COUNT = 5;

const struct {
    const char *title, *key;
    std::span<const std::string_view> labels;
    std::array<int, 4> usual;
} BETS[] = {
    {"Pre-flop", "pre_flop_bets", PokerBetSliderOptions::arrPreFlopOptions, PokerBetSliderOptions::defaultPreFlop},
    {"Post-flop", "post_flop_bets", PokerBetSliderOptions::arrPostFlopOptions, PokerBetSliderOptions::defaultPostFlop},
};

}  // namespace

void Options::build() {
    addDialogBG(800, 500, TovraVozudiDialogAssets::getGpuBG);
    spriteBG->setScale(FRAME_SCALE);
    updateEdges();
    addCloseButton();
    addText(*this, {double(LEFT), TOP + 20.0, double(RIGHT - LEFT)}, "Options", titleFont(48, ACCOUNT_BROWN));
    addSwitches();
    addPokerBetOptions();

    btnSave = add<TextureButton>("save_button");
    btnSave->moveTo(RIGHT - 140, BOTTOM - 60);
    btnSave->on(BaseAsset::CLICKED, this, [this] {
        saveSettings();
        btnSave->setEnabled(false);
    });
    const auto cancel = add<TextureButton>("cancel_button");
    cancel->moveTo(btnSave->x() - btnSave->width() - 20, btnSave->y());
    cancel->on(BaseAsset::CLICKED, this, [this] { close(); });

    service->on(VozudiService::SUCCESSFUL, this, &Options::onSaved);
    service->on(VozudiService::FAILED, this, [this] { unconfirmed.reset(); });
    UserInfo::getInstance().on(UserInfo::UPDATE_GAME_SETTINGS, this, &Options::update);
    update();
}

void Options::addSwitches() {
    constexpr double WIDTH = 300;
    addText(*this, {LEFT + SWITCHES_MIDDLE - WIDTH / 2, TOP + 88.0, WIDTH}, "Game Options",
            titleFont(24, ACCOUNT_BROWN));
    for (const auto& [key, on, off] : SWITCHES) {
        const auto toggle = add<ToggleButton>(on, off);
        toggle->moveTo(LEFT + SWITCHES_MIDDLE, TOP + SWITCHES_TOP + double(toggles.size()) * SWITCH_SPACING);
        toggle->setVisible(toggles.size() < VISIBLE_SWITCH_COUNT);
        toggle->on(BaseAsset::CLICKED, this, [this, toggle = toggle.get()] { onSwitched(*toggle); });
        toggles.push_back(toggle);
    }
}

void Options::addPokerBetOptions() {
    const SSFonts title = titleFont(24, ACCOUNT_BROWN), plain = plainFont(18, ACCOUNT_BROWN);
    const double left = LEFT + BETS_LEFT, top = TOP + BETS_TOP;
    addText(*this, {left, TOP + 88.0, BETS_WIDTH}, "Bet Slider Shortcuts", title);
    addText(*this, {left, TOP + 118.0, BETS_WIDTH},
            "Small buttons above the bet slider to make quick bets of a predefined amount.", plain);
    for (int button = 0; button < 4; ++button)
        addText(*this, {left, top + 12 + button * BET_SPACING, LABEL_WIDTH}, "Button " + std::to_string(button + 1),
                plain);
    for (size_t column = 0; column < pickers.size(); ++column) {
        const double x = left + LABEL_WIDTH + double(column) * (PICKER_WIDTH + 15);
        addText(*this, {x, top - 26, PICKER_WIDTH}, BETS[column].title, plain);
        addShortCuts(column, x, top);
    }
    const auto picture = add<Image>(GlobalAssets::getTexture("pokerbet_slider_template"));
    picture->moveTo(left + (BETS_WIDTH - picture->width()) / 2, top + 4 * BET_SPACING + 8);
}

void Options::addShortCuts(size_t column, double x, double y) {
    for (Picker& picker : pickers[column]) {
        picker = add<TovraFormPickerList>();
        picker->setLabels(BETS[column].labels);
        picker->setSize(PICKER_WIDTH, PICKER_HEIGHT);
        picker->moveTo(x, y);
        y += BET_SPACING;
    }
}

// ---------------------------------------------------------------- settings

void Options::update() {
    settings = UserInfo::getInstance().gameSettings;
    if (!settings) settings = std::make_shared<boost::json::object>();
    Logger::log("UPDATE SETTINGS:" + serialize(*settings));
    snapshot = *settings;

    for (size_t i = 0; i < toggles.size(); ++i) toggles[i]->setOn(isFlagSet(at(*settings, SWITCHES[i].key)));
    for (size_t column = 0; column < pickers.size(); ++column) {
        const auto& [title, key, labels, usual] = BETS[column];
        const auto* codes = at(*settings, key).if_array();
        for (size_t i = 0; i < usual.size(); ++i) {
            const double code = codes && codes->size() >= usual.size() ? numberOf((*codes)[i]) : -1;
            pickers[column][i]->setSelectedIndex(code >= 0 && code < double(labels.size()) ? int(code) : usual[i]);
        }
    }
}

/// Changes the shared settings immediately. A tournament that starts while this dialog is open uses them.
void Options::onSwitched(ToggleButton& toggle) {
    toggle.toggle();
    for (size_t i = 0; i < toggles.size(); ++i)
        (*settings)[SWITCHES[i].key] = toggles[i]->isOn() ? boost::json::value(1) : nullptr;
}

/// Sends the switches that are on, and the shortcuts.
void Options::saveSettings() {
    boost::json::object sent;
    for (const auto& [key, given] : *settings)
        if (isFlagSet(given)) sent[key] = 1;
    for (size_t column = 0; column < pickers.size(); ++column) {
        boost::json::array codes;
        for (const Picker& picker : pickers[column]) codes.push_back(picker->selectedIndex());
        sent[BETS[column].key] = codes;
        (*settings)[BETS[column].key] = std::move(codes);
    }
    unconfirmed = *settings;
    UserInfo::getInstance().changeGameSettings(settings);
    Logger::log("SAVE SETTINGS:" + serialize(*settings));
    service->callSetGameSettings(sent);
}

void Options::onSaved(const std::string& text) {
    const boost::json::value reply = parsed(text);
    const bool isSaved = isFlagSet(at(reply, "result"));
    const auto sent = std::exchange(unconfirmed, std::nullopt);
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = isSaved ? "Your settings were saved." : "Update Settings Error!"});
    if (!isSaved) return;
    btnSave->setEnabled(true);
    update();
    // Switches that the player has changed during the request aren't saved yet.
    snapshot = *sent;
}

void Options::close() {
    *settings = unconfirmed.value_or(snapshot);
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "VozudiMainMenu"});
}

}  // namespace account
