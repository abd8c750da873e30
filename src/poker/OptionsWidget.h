#pragma once

#include "poker/ActionCheckBox.h"
#include "poker/WidgetParts.h"

namespace poker {

/// What the player wants to hear, and whether losing cards stay hidden.
class OptionsWidget : public Sprite {
public:
    explicit OptionsWidget(PokerConfig& config) : config(config) {}

    /// As the server has it; nothing is sent.
    void showAutoMuck(bool visible, bool checked);

protected:
    void build() override;

private:
    /// Null for one that the layout doesn't have.
    std::shared_ptr<ActionCheckBox> addToggle(const char* entry, bool& setting);

    PokerConfig& config;
    std::shared_ptr<controls::ScrollContainer> page;
    std::shared_ptr<ActionCheckBox> toggleAutoMuck;
};

}  // namespace poker
