#pragma once

#include "platform/display/RoundedRectangle.h"
#include "widgets/TextureLoader.h"
#include "widgets/ToggleButton.h"

namespace account {

/// A friend in the list, who can be selected for a gift.
class FacebookFriendsGiftListItem : public BaseAsset {
public:
    static constexpr double LIST_ITEM_WIDTH = 432, LIST_ITEM_HEIGHT = 68;

    /// `assets` must contain the textures "cellBGOn" and "cellBGOff".
    FacebookFriendsGiftListItem(boost::json::object friendRecord, const AssetManager& assets);

    bool isSelected() const { return background->isOn(); }
    void setSelected(bool value) override;

    const boost::json::object itemVO;

protected:
    void build() override;

private:
    const std::shared_ptr<ToggleButton> background;
    std::shared_ptr<RoundedRectangle> picture;
    std::shared_ptr<TextField> name;
    TextureLoader loader;
};

}  // namespace account
