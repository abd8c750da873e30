/*
 * Builds the fixed texts and buttons at the table's edge and turns taps on them into bubbling
 * poker events, a web page or the lobby. The constructor creates the three texts and the permanent
 * buttons, while the lobby and chips buttons appear on demand and are then only shown or hidden.
 * The shared `PokerConfig` is both read and written here: the mute state and the hand ids are kept
 * in it, so other holders of the same object see the changes.
 */
#include "poker/ControlsHUD.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/SoundManager.h"
#include "core/ViewportEvent.h"
#include "platform/device/Application.h"
#include "poker/PokerEvent.h"
#include "poker/PokerFontManagerGpu.h"
#include "shell/MobileWindowManager.h"
#include "table/SoundSwitch.h"
#include "widgets/TextureButton.h"

namespace poker {

ControlsHUD::ControlsHUD(PokerConfig& config)
    : config(config),
      txtHandID(addText(config.layout->hudHandIDX, config.layout->hudHandIDY, 300, 30, config.fontsGpu->fontTotalPot)),
      txtHandRank(addText(config.layout->hudHandInfoX, config.layout->hudHandInfoY, 480, 20,
                          config.fontsGpu->fontHandRankInfo)),
      txtTournStats(addText(config.layout->hudTournInfoX, config.layout->hudTournInfoY, 480, 20,
                            config.fontsGpu->fontHandRankInfo)) {
    // Replaces the left alignment that addText() gives each text.
    txtHandRank->setAlign(HorizontalAlign::RIGHT);
    addButtons();
}

// The text ignores touches because it is only for display. It starts empty and is filled by the
// update methods.
std::shared_ptr<TextField> ControlsHUD::addText(double x, double y, double width, double height, const SSFonts& font) {
    const auto text = add<TextField>(width, height, "", font);
    text->setAlign(HorizontalAlign::LEFT);
    text->moveTo(x, y);
    text->setTouchable(false);
    return text;
}

void ControlsHUD::addButtons() {
    const PokerLayout& layout = *config.layout;
    const auto closeButton = add<TextureButton>("Poker_HUD_CloseBtn");
    closeButton->moveTo(layout.hudCloseBtnX, layout.hudCloseBtnY);
    closeButton->on(BaseAsset::MOUSE_DOWN, this, [this] { dispatchBubbling(PokerEvent::CLOSE_CLICKED); });

    auto& sounds = SoundManager::getInstance();
    // The stored setting is applied to the sound manager before the switch is created.
    config.isMuted ? sounds.muteAllSounds() : sounds.unmuteAllSounds();
    const auto audio = add<SoundSwitch>(GlobalAssets::getTextureVector("Poker_HUD_AudioToggle_"));
    audio->moveTo(layout.hudAudioBtnX, layout.hudAudioBtnY);
    // The handler holds a plain pointer, since a shared one would let the switch own itself
    // through its own handler. `isMuted` is the opposite of isOn() and is set before the event
    // goes out, so listeners read the new value.
    audio->on(SoundSwitch::SOUND_SWITCHED, this, [this, audio = audio.get()] {
        config.isMuted = !audio->isOn();
        dispatchBubbling(PokerEvent::AUDIO_CLICKED);
    });

    // Code added below this line would be skipped at tables without the rules button.
    if (!config.showRulesBtn) return;
    const auto rules = add<TextureButton>("Poker_HUD_Options");
    rules->moveTo(layout.hudRulesBtnX, layout.hudRulesBtnY);
    rules->on(BaseAsset::MOUSE_DOWN, this, [this] {
        Application::instance().openUrl(config.cdnURL + "/assets/downloadable/rules/poker/poker_rules.html");
    });
}

/// The server may send the id of the current hand again. Then `previousHandID` must not change.
void ControlsHUD::updateHandID(const std::string& handID) {
    // std::exchange stores the new id and returns the old one. After "A1", receiving "A2" gives
    // previous "A1" and current "A2".
    if (handID != config.currentHandID) config.previousHandID = std::exchange(config.currentHandID, handID);
    txtHandID->setText(config.layout->hudHandIDMSG + handID);
}

void ControlsHUD::updateHandRank(const std::string& rank) {
    // Upper-cases a copy, so "Two Pair" is shown as "Hand Rank: TWO PAIR".
    if (config.showHandRank) txtHandRank->setText("Hand Rank: " + boost::to_upper_copy(rank));
}

void ControlsHUD::clearHandRank() { txtHandRank->setText(""); }
void ControlsHUD::updateTournStats(const std::string& text) { txtTournStats->setText(text); }

void ControlsHUD::showLobbyButton() {
    // Creating the button once also registers its handler once, however often this is called.
    if (!btnTournamentLobby) {
        btnTournamentLobby = add<HudButton>(config, entryOf(config.layout->controlBtn, "tournamentLobbyBtn"));
        btnTournamentLobby->on(BaseAsset::CLICKED, this, &ControlsHUD::onLobbyClick);
    }
    // Worked out again on each call, so a change in the config takes effect at the next one.
    btnTournamentLobby->setVisible((config.isTourney || config.isSnG) && !config.isFacebook);
}

void ControlsHUD::onLobbyClick() {
    const std::string tournament = std::to_string(config.TID);
    // The viewport and the window manager are both told, with the same tournament id.
    ViewportEvent().fireShowTounamentLobbyEvent(std::to_string(config.GID), tournament, false, config.isSnG);
    MobileWindowManager::instance().showTournamentLobby(tournament, config.isSnG);
}

void ControlsHUD::showGetChipsButtons(bool show) {
    if (!btnGetChips) {
        // Hiding a button that was never shown needs no work, and returning here avoids using the
        // null pointer below.
        if (!show) return;
        btnGetChips = add<HudButton>(config, entryOf(config.layout->controlBtn, "btnGetChips"));
        btnGetChips->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(PokerEvent::SEND_REBUY_REQUEST); });
    }
    btnGetChips->setVisible(show);
}

}  // namespace poker
