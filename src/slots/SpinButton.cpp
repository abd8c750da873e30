#include "slots/SpinButton.h"

#include "core/SoundManager.h"

namespace slots {

namespace {

/// The widths of the bet and of the number of spins. During free spins, a bar covers the left edge of the button.
constexpr double VALUE_WIDTH = 130, FREE_SPINS_VALUE_WIDTH = 86;

}  // namespace

void SpinButton::build() {
    btnSpin = addButton(SPIN);
    btnStop = addButton(STOP_AUTO_SPIN);
    btnStop->setVisible(false);

    // The lower part of the button is off-screen, so the texts move up into the visible part.
    const double half = btnSpin->height() / 2;
    const double middle = (std::min(half, 40 + config.layout.spinButtonRise) - half) * 0.35;
    const SSFonts& font = config.fontManager.fontPhoneControlPanel;
    txtSpin = addText("SPIN", 130, middle - 16, font);
    const SSFonts small(font.fontname, std::min(font.size, 24), font.color);
    // Narrow texts, because the button is round.
    txtFree = addText("FREE", 90, middle - 46, small);
    txtStop = addText("STOP AUTO", 90, middle - 46, small);
    for (const auto& label : {txtFree, txtStop}) label->setVisible(false);
    txtValue = addText(lastBet, VALUE_WIDTH, middle + 30, config.fontManager.fontPhoneBigButton);
}

std::shared_ptr<TextureButton> SpinButton::addButton(const EventType<>& event) {
    const auto button = add<TextureButton>(config.textureManager.buttonSpin);
    button->on(BaseAsset::CLICKED, this, [this, event] {
        playSound("spin_click");
        if (event.text == STOP_AUTO_SPIN.text) showCount(0, txtStop);
        dispatchBubbling(event);
    });
    return button;
}

std::shared_ptr<TextFieldFilters> SpinButton::addText(const std::string& text, double width, double y,
                                                      const SSFonts& font) {
    const auto field = add<TextFieldFilters>(width, font.size * 1.4, text, font);
    field->shrinkToFit();
    field->setY(y);
    return field;
}

void SpinButton::setEnabled(bool value) {
    btnSpin->setEnabled(value);
    // The free spins are over.
    if (value) setValueWidth(VALUE_WIDTH);
}

void SpinButton::updateValue(const std::string& bet) {
    lastBet = bet;
    txtValue->setText(bet);
}

void SpinButton::setValueWidth(double width) {
    txtValue->setWidth(width);
    txtValue->setPivot(width / 2, txtValue->pivotY());
}

void SpinButton::showCount(int left, const std::shared_ptr<TextFieldFilters>& label) {
    const bool isCounting = left > 0;
    txtFree->setVisible(isCounting && label == txtFree);
    txtStop->setVisible(isCounting && label == txtStop);
    btnStop->setVisible(txtStop->isVisible());
    btnSpin->setVisible(!btnStop->isVisible());
    // During the last free spin, the bet is shown again, but the bar is still there. So the width doesn't change yet.
    if (isCounting) setValueWidth(label == txtFree ? FREE_SPINS_VALUE_WIDTH : VALUE_WIDTH);
    txtValue->setText(isCounting ? std::to_string(left) : lastBet);
}

}  // namespace slots
