#pragma once

#include "platform/display/MovieClip.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace jackpotslot {

/// The button of the jackpot slot. It shows its states by frames, and neither shrinks nor fades.
class JackpotSlotMachineButton : public BaseAsset {
public:
    static constexpr size_t FRAME_NORMAL = 0, FRAME_INACTIVE = 1;

    explicit JackpotSlotMachineButton(Textures looks);
    void setEnabled(bool value) override;

    /// Its frame can be set independently, to mark the selected option.
    std::shared_ptr<MovieClip> button;

protected:
    void build() override { addTouchListeners(CLICK_LISTENERS); }
};

/// A button with a caption.
class JackpotSlotMachineLabeledButton : public JackpotSlotMachineButton {
public:
    JackpotSlotMachineLabeledButton(Textures looks, const std::string& caption, const SSFonts& font);

    std::shared_ptr<TextField> label_txt;
};

}  // namespace jackpotslot
