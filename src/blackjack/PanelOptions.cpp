/*
 * Builds the options panel as a stack of rows and slides it into and out of view. Each row takes
 * its place from the running offset `nextRow`, so the order of the calls in `build` is the order
 * on the screen. The insurance choice is held in `offerInsurance` while the panel is open and is
 * reported only on closing, whereas the colour buttons dispatch their events at once.
 */
#include "blackjack/PanelOptions.h"

#include "core/SoundManager.h"
#include "shell/Rules.h"
#include "table/SoundSwitch.h"
#include "widgets/FontFactory.h"

namespace blackjack {

namespace {

constexpr double DOWN_POSITION = 60, UP_POSITION = -300;
/// The rows overlap by 2 points.
constexpr double ROW_HEIGHT = 80, ROW_STEP = 78, MIDDLE = 100;

}  // namespace

void PanelOptions::build() {
    content = add<Sprite>();
    content->setY(UP_POSITION);
    backgrounds = content->add<Sprite>();
    addTextRow("Rules", [] {
        playSound("showRules");
        openRules("blackjack");
    });
    // The label stays empty until `showInsurance` fills it at the end of `build`.
    btnInsurance = addTextRow("", [this] { toggleInsurance(); });
    content->add<SoundSwitch>(config.gpuAssets.buttonSoundToggle)->moveTo(MIDDLE, addRow() + ROW_HEIGHT / 2);
    if (config.tableColors.size() > 1)
        addTextRow("Table\nColor", [this] { dispatchBubbling(BUTTON_CLICK_TOGGLE_FELT); });
    if (config.cardBackColorCount > 1)
        addTextRow("Card\nColor", [this] { dispatchBubbling(BUTTON_CLICK_TOGGLE_CARD_BACKS); });
    const auto bottom = backgrounds->add<Image>(config.gpuAssets.optionsBgBottom);
    bottom->setWidth(WIDTH);
    // The last row ends 2 points below `nextRow`, so the bottom piece covers its last 4 points.
    // With three rows, `nextRow` is 234, the last row ends at 236 and the bottom starts at 232.
    bottom->setY(nextRow - 2);
    // Must follow the last addition to `backgrounds`, because it tints only the pictures that are
    // there already.
    updateHudColor();
    showInsurance();
}

// Returns the old offset and advances it by `ROW_STEP`, so successive rows start at 0, 78, 156 and
// so on.
double PanelOptions::addRow() {
    const auto background = backgrounds->add<Image>(config.gpuAssets.optionsBg);
    background->setSize(WIDTH, ROW_HEIGHT);
    background->setY(nextRow);
    return std::exchange(nextRow, nextRow + ROW_STEP);
}

std::shared_ptr<LabelQuadButton> PanelOptions::addTextRow(const std::string& text, std::function<void()> onClick) {
    // This `WIDTH` hides the panel's own constant of 170 within this function.
    constexpr double WIDTH = 115, HEIGHT = 75;
    const auto row = content->add<LabelQuadButton>(make<Quad>(WIDTH, HEIGHT), FontFactory::getFont("ArialBold24"));
    row->button->setAlpha(0);
    row->label->setAutoScale(true);
    row->setText(text);
    row->setScale(1);
    row->moveTo(MIDDLE, addRow() + ROW_HEIGHT / 2);
    row->on(BaseAsset::CLICKED, this, std::move(onClick));
    return row;
}

void PanelOptions::updateHudColor() {
    // The reference cast throws if a child isn't an `Image`, so add nothing else to `backgrounds`.
    for (size_t i = 0; i < backgrounds->childCount(); ++i)
        dynamic_cast<Image&>(*backgrounds->childAt(i)).setColor(config.activeTableColor());
}

void PanelOptions::toggleOptions() {
    isOpen = !isOpen;
    if (isOpen) updateInsurance();
    tween(*content, 0.25).y(isOpen ? DOWN_POSITION : UP_POSITION).ease(linear);
    // The setting was copied from `config` on opening, so switching it twice leaves no difference
    // and sends nothing.
    if (!isOpen && offerInsurance != config.offerInsurance) dispatchBubbling(SETTING_INS_OFFER_UPDATE, offerInsurance);
}

void PanelOptions::updateInsurance() {
    offerInsurance = config.offerInsurance;
    showInsurance();
}

void PanelOptions::toggleInsurance() {
    offerInsurance = !offerInsurance;
    playSound(offerInsurance ? "insuranceYesAll" : "insuranceNoAll");
    showInsurance();
}

void PanelOptions::showInsurance() {
    btnInsurance->setText(offerInsurance ? "Offering\nInsurance" : "Not Offering\nInsurance");
}

}  // namespace blackjack
