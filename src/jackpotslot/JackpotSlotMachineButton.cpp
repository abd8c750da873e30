/*
 * Draws the slot's buttons from texture frames and swaps the frame when a button is enabled or
 * disabled; the labelled kind lays a caption over the same picture.
 */
#include "jackpotslot/JackpotSlotMachineButton.h"

#include "jackpotslot/Parts.h"

namespace jackpotslot {

JackpotSlotMachineButton::JackpotSlotMachineButton(Textures looks) : button(add<MovieClip>(std::move(looks))) {
    button->centerPivot();
    // The inactive frame alone marks a disabled button, so it must not fade as well.
    disabledAlpha = 1;
}

void JackpotSlotMachineButton::setEnabled(bool value) {
    BaseAsset::setEnabled(value);
    button->setCurrentFrame(value ? FRAME_NORMAL : FRAME_INACTIVE);
}

JackpotSlotMachineLabeledButton::JackpotSlotMachineLabeledButton(Textures looks, const std::string& caption,
                                                                 const SSFonts& font)
    : JackpotSlotMachineButton(std::move(looks)) {
    const double width = button->width(), height = button->height();
    // The picture is centred on the origin, so the caption's box starts at minus half its size:
    // for 100 by 40, at (-50, -20).
    label_txt = addText(*this, {-width / 2, -height / 2, width, height}, font, caption);
}

}  // namespace jackpotslot
