#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"
#include "widgets/MovieButton.h"

namespace slots {

/// Grows out of nothing over the reels, and shrinks again.
class SlotPopup : public Sprite {
public:
    /// Stands about its middle. An empty width or height of the place keeps the picture's own.
    SlotPopup(const TexturePtr& picture, const Rectangle& place);

    virtual void show();
    virtual void hide(bool immediately = false);

    std::shared_ptr<TextFieldFilters> addText(double y, const SSFonts& font, const std::string& text = "",
                                              int lines = 1);

protected:
    std::shared_ptr<Image> background;
};

/// A page of a series of free spins, which goes on when the player taps its button.
class PopupFreeSpins : public SlotPopup {
public:
    PopupFreeSpins(const SlotMachineConfig& config, const Textures& button, SSFonts font);

    /// Each text with its place above or below the middle.
    void setLines(std::initializer_list<std::pair<double, std::string>> texts);
    /// The first tap counts.
    template <class F>
    void activate(F function) {
        onTap = function;
    }
    /// From now on a tap does nothing, though the page takes a moment to go.
    void hide(bool immediately = false) override {
        onTap = nullptr;
        SlotPopup::hide(immediately);
    }

private:
    const SSFonts font;
    std::vector<std::shared_ptr<TextFieldFilters>> lines;
    std::function<void()> onTap;
};

/// Stands at the lower edge during free spins, and says what they have brought so far.
class PopupFreeSpinsTally : public SlotPopup {
public:
    explicit PopupFreeSpinsTally(const SlotMachineConfig& config);

    void show() override;
    void hide(bool immediately = false) override;
    void setScore(const std::string& score) { txtScore->setText(score); }
    /// Empty without one: the bar then stands lower.
    void setMultiplier(const std::string& text);

private:
    const double restY;
    std::shared_ptr<TextFieldFilters> txtScore, txtMultiplier;
};

}  // namespace slots
