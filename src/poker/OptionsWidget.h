#pragma once

#include "poker/ActionCheckBox.h"
#include "poker/WidgetParts.h"

namespace poker {

/// Options for the chat, and for hiding losing cards automatically.
class OptionsWidget : public Sprite {
public:
    explicit OptionsWidget(PokerConfig& config) : config(config) {}

    /// Shows the server's setting. Sends nothing.
    void showAutoMuck(bool visible, bool checked);

protected:
    void build() override;

private:
    /// Null if the layout has no such option.
    std::shared_ptr<ActionCheckBox> addToggle(const char* entry, bool& setting);

    PokerConfig& config;
    std::shared_ptr<controls::ScrollContainer> page;
    std::shared_ptr<ActionCheckBox> toggleAutoMuck;
};

}  // namespace poker
