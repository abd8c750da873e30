#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"
#include "widgets/MovieButton.h"

namespace slots {

/// A popup in front of the reels. It grows from nothing, and shrinks when hidden.
class SlotPopup : public Sprite {
public:
    /// `place` contains the centre. If its width or height is 0, the texture's own size is used.
    SlotPopup(const TexturePtr& picture, const Rectangle& place);

    virtual void show();
    virtual void hide(bool immediately = false);

    std::shared_ptr<TextFieldFilters> addText(double y, const SSFonts& font, const std::string& text = "",
                                              int lines = 1);

protected:
    std::shared_ptr<Image> background;
};

/// The start or end page of a series of free spins, with a button to continue.
class PopupFreeSpins : public SlotPopup {
public:
    PopupFreeSpins(const SlotMachineConfig& config, const Textures& button, SSFonts font);

    /// Each text with its y position relative to the centre.
    void setLines(std::initializer_list<std::pair<double, std::string>> texts);
    /// Sets the function that the button calls. Only the first tap counts.
    template <class F>
    void activate(F function) {
        onTap = function;
    }
    /// Ignores taps during the hide animation.
    void hide(bool immediately = false) override {
        onTap = nullptr;
        SlotPopup::hide(immediately);
    }

private:
    const SSFonts font;
    std::vector<std::shared_ptr<TextFieldFilters>> lines;
    std::function<void()> onTap;
};

/// A bar at the lower edge during free spins, with the total of their wins.
class PopupFreeSpinsTally : public SlotPopup {
public:
    explicit PopupFreeSpinsTally(const SlotMachineConfig& config);

    void show() override;
    void hide(bool immediately = false) override;
    void setScore(const std::string& score) { txtScore->setText(score); }
    /// With an empty text, the bar is placed lower.
    void setMultiplier(const std::string& text);

private:
    const double shownY;
    std::shared_ptr<TextFieldFilters> txtScore, txtMultiplier;
};

}  // namespace slots
