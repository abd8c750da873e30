/*
 * Draws a friend as a row with picture, name and a two-state background, whose on/off state is the
 * selection itself. A tap doesn't select the row by itself: the owner listens for the click and
 * calls setSelected.
 */
#include "account/FacebookFriendsGiftListItem.h"

#include "core/Readers.h"

namespace account {

namespace {

constexpr Color UNSELECTED_BROWN = 0x513915, SELECTED_BLUE = 0x142C4C;

}  // namespace

FacebookFriendsGiftListItem::FacebookFriendsGiftListItem(boost::json::object friendRecord, const AssetManager& assets)
    : itemVO(std::move(friendRecord)),
      background(make<ToggleButton>(assets.texture("cellBGOn"), assets.texture("cellBGOff"))) {}

void FacebookFriendsGiftListItem::build() {
    addChild(background);
    background->moveTo(LIST_ITEM_WIDTH / 2, LIST_ITEM_HEIGHT / 2);
    // Without its own listeners the toggle changes through setSelected, which keeps the name's
    // colour in step.
    background->destroyListeners();
    // Otherwise only the picture and the name could be tapped, but not the tick box.
    background->setTouchable(true);

    picture = add<RoundedRectangle>(43, 43, 8);
    picture->moveTo(13, 10);
    // Shown until the photo is loaded, and for good if the record marks the picture as a
    // silhouette.
    picture->setTexture(GlobalAssets::getTexture("facebook_silhouette"));
    const auto& shown = at(itemVO, "picture", "data");
    if (!isFlagSet(at(shown, "is_silhouette")))
        loader.load(textOf(at(shown, "url")),
                    {this, [this](const TexturePtr& texture) { picture->setTexture(texture); }});

    name = add<TextField>(300, 30, textOf(at(itemVO, "name")), SSFonts(TTFonts::LATO, 18, UNSELECTED_BROWN));
    name->setAlign(HorizontalAlign::LEFT);
    name->setAutoScale(true);
    name->moveTo(75, 18);
    // Needs `name`, whose colour it sets.
    setSelected(false);
    addListeners();
}

void FacebookFriendsGiftListItem::setSelected(bool value) {
    background->setOn(value);
    name->setColor(value ? SELECTED_BLUE : UNSELECTED_BROWN);
}

}  // namespace account
