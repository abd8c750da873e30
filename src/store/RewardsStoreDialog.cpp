/*
 * Runs the store as one dialog that shows either the catalogue or a single page in its place. Once
 * the pictures are loaded, it builds the catalogue and covers it until the list reports that
 * rewards are ready. A tap on a category goes to the list, while a selected reward or the button
 * for claimed rewards creates a page. showPage makes each switch and keeps the page, the catalogue
 * and the back button in step.
 */
#include "store/RewardsStoreDialog.h"

#include "core/GlobalConfig.h"
#include "platform/display/RoundedRectangle.h"
#include "services/UserInfo.h"
#include "shell/DialogParts.h"
#include "store/RewardsMyRewards.h"
#include "store/RewardsStoreDetails.h"
#include "store/RewardsStoreList.h"
#include "widgets/QuadButton.h"

namespace store {

struct RewardsStoreDialog::Category {
    const char *name, *on, *off;
};

// The order sets the places of the toggles from left to right, and the first one starts switched
// on. Handlers use the same index for toggles and CATEGORIES, and the texture names must occur in
// PICTURES.
const RewardsStoreDialog::Category RewardsStoreDialog::CATEGORIES[] = {
    {RewardsStoreList::REWARDS_CATEGORY_FEATURED, "btnFeaturedOn", "btnFeaturedOff"},
    {RewardsStoreList::REWARDS_CATEGORY_FOOD, "btnFoodOn", "btnFoodOff"},
    {RewardsStoreList::REWARDS_CATEGORY_EVENT, "btnEventsOn", "btnEventsOff"},
    {RewardsStoreList::REWARDS_CATEGORY_STAY, "btnStayOn", "btnStayOff"},
    {RewardsStoreList::REWARDS_CATEGORY_COOL_STUFF, "btnCoolStuffOn", "btnCoolStuffOff"},
};

namespace {

/// The scale of the background, and how much narrower the catalogue is than the dialog.
constexpr double STRETCH_X = 1.35, STRETCH_Y = 1.5, SIDE_MARGINS = 170;
constexpr double BAR = 96, BAR_HEIGHT = 70, BAR_MARGINS = 176, TOGGLE_HEIGHT = 50, TOGGLE_GAP = 10;

constexpr std::pair<const char*, const char*> PICTURES[] = {
    {"imgLoading", "loading-rewards-nobutton.jpg"},
    {"imgRewardsCard", "rewards_card.png"},
    {"imgRPIcon", "icon_RP.png"},
    {"btnBack", "back_button.png"},
    {"btnConfirm", "confirm_button.png"},
    {"btnMyRewards", "myrewards_button.png"},
    {"btnNext", "next_button.png"},
    {"btnFeaturedOn", "featured_button_on.png"},
    {"btnFeaturedOff", "featured_button_off.png"},
    {"btnFoodOn", "food_button_on.png"},
    {"btnFoodOff", "food_button_off.png"},
    {"btnEventsOn", "events_button_on.png"},
    {"btnEventsOff", "events_button_off.png"},
    {"btnStayOn", "stay_button_on.png"},
    {"btnStayOff", "stay_button_off.png"},
    {"btnCoolStuffOn", "cool_button_on.png"},
    {"btnCoolStuffOff", "cool_button_off.png"},
    {"btnClose", "close_orange.png"},
};

}  // namespace

void RewardsStoreDialog::build() {
    Locations locations;
    for (const auto& [name, file] : PICTURES)
        locations.emplace_back(name, packagePicture(std::string("rewardstore/store/") + file));
    loadDialogAssets(locations);
}

void RewardsStoreDialog::onLoadComplete() {
    // The order matters here. The list and the pages need pictures, updateEdges follows the
    // scaling because buildStore places everything by the dialog's edges, and the loading picture
    // comes last to lie on top.
    pictures = make<RewardPictures>(assetManager);
    addDialogBG(800, 400, TovraVozudiDialogAssets::getGpuBG);
    spriteBG->setScaleX(STRETCH_X);
    spriteBG->setScaleY(STRETCH_Y);
    updateEdges();
    buildStore();
    addLoadingPicture();
}

void RewardsStoreDialog::buildStore() {
    addText(*this, {LEFT + 200.0, TOP + 30.0, RIGHT - LEFT - 400.0}, "REWARD STORE", titleFont(48));
    // Holds all that a page replaces, so that a single call hides it. The title and the close
    // button stay outside and remain visible.
    catalogue = add<Sprite>();
    addCategories();
    list = catalogue->add<RewardsStoreList>(RIGHT - LEFT - SIDE_MARGINS, pictures);
    list->moveTo(LEFT + SIDE_MARGINS / 2, TOP + BAR + BAR_HEIGHT + 14);
    list->on(RewardsStoreList::REWARDS_READY, this, &RewardsStoreDialog::onRewardsReady);
    list->on(RewardsStoreList::REWARDS_ITEM_SELECTED, this, &RewardsStoreDialog::onRewardSelected);

    const auto addCornerButton = [this](Sprite& to, const char* texture) {
        const auto button = to.add<TextureButton>(assetManager->texture(texture));
        // The back button and the button for claimed rewards share this corner, which works
        // because showPage never shows both at once.
        button->moveTo(LEFT + 25 + button->width() / 2, TOP + 25 + button->height() / 2);
        return button;
    };
    const auto btnMyRewards = addCornerButton(*catalogue, "btnMyRewards");
    auto& user = UserInfo::getInstance();
    // Claimed rewards need a linked card. If one is linked later, the event enables the button.
    btnMyRewards->setEnabled(!user.rewardsAccountId.empty());
    user.on(UserInfo::REWARDS_CONNECTED, btnMyRewards.get(),
            [button = btnMyRewards.get()] { button->setEnabled(true); });
    btnMyRewards->on(BaseAsset::CLICKED, this, &RewardsStoreDialog::onMyRewards);
    btnBack = addCornerButton(*this, "btnBack");
    btnBack->on(BaseAsset::CLICKED, this, [this] { showPage(nullptr); });
    btnBack->setVisible(false);
    addCloseButton(assetManager->findTexture("btnClose"))->moveTo(RIGHT - 50, TOP + 50);
}

void RewardsStoreDialog::addCategories() {
    const double width = RIGHT - LEFT - BAR_MARGINS;
    const auto bar = catalogue->add<RoundedRectangle>(width, BAR_HEIGHT, 12, TovraVozudiColors::BROWN);
    bar->moveTo(LEFT + BAR_MARGINS / 2, TOP + BAR);
    for (const Category& category : CATEGORIES) {
        const auto toggle =
            catalogue->add<ToggleButton>(assetManager->texture(category.on), assetManager->texture(category.off));
        // toggles.size() is the number of this toggle until push_back below. With five categories,
        // 2 is subtracted, so the places run from -2 to 2 around the centre. The number is
        // converted to double first because an unsigned one can't go below 0.
        const double place = double(toggles.size()) - (std::size(CATEGORIES) - 1) / 2.0;
        toggle->setScaleY(TOGGLE_HEIGHT / toggle->height());
        toggle->moveTo(CENTER_X + place * (toggle->width() + TOGGLE_GAP), TOP + BAR + BAR_HEIGHT / 2);
        toggle->setOn(toggles.empty());
        // Which categories have rewards is known only when onRewardsReady runs.
        toggle->setEnabled(false);
        toggle->on(BaseAsset::CLICKED, this, [this, number = toggles.size()] { onCategory(number); });
        toggles.push_back(toggle);
    }
}

/// Covers the dialog and blocks all touches until the catalogue is loaded. The picture's upper right corner is a close
/// button.
void RewardsStoreDialog::addLoadingPicture() {
    constexpr double CORNER = 100;
    loading = add<Sprite>();
    loading->add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK)->setAlpha(0.2);
    const auto picture = loading->add<Image>(assetManager->texture("imgLoading"));
    picture->centerPivot();
    picture->moveTo(CENTER_X, CENTER_Y);
    const auto corner = loading->add<QuadButton>(CORNER, CORNER);
    corner->button->setAlpha(0);
    // Lines up the button's right edge with the picture's: for a picture 600 wide it spans 200 to
    // 300 right of the centre.
    corner->moveTo(CENTER_X + picture->width() / 2 - CORNER, CENTER_Y - picture->height() / 2);
    corner->on(BaseAsset::CLICKED, this, [this] { close(); });
}

/// Called whenever a category is displayed.
void RewardsStoreDialog::onRewardsReady() {
    loading->setVisible(false);
    for (size_t i = 0; i < toggles.size(); ++i) toggles[i]->setEnabled(list->hasItems(CATEGORIES[i].name));
}

void RewardsStoreDialog::onCategory(size_t number) {
    // Sets each toggle, including the tapped one, so one stays on even if the same category is
    // tapped twice.
    for (size_t i = 0; i < toggles.size(); ++i) toggles[i]->setOn(i == number);
    list->onCategorySelected(CATEGORIES[number].name);
}

void RewardsStoreDialog::onMyRewards() { showPage(make<RewardsMyRewards>(pictures)); }

void RewardsStoreDialog::onRewardSelected(const boost::json::value& reward) {
    // The confirmation that dispatches the two events is added to this page later, so they reach
    // the handlers below by bubbling.
    const auto details = make<RewardsStoreDetails>(reward, pictures);
    // A player who returns to the catalogue before the reply could claim the same reward twice.
    details->on(RewardsStoreConfirmation::REWARDS_PURCHASE_SENT, this, [this] { btnBack->setVisible(false); });
    details->on(RewardsStoreConfirmation::REWARDS_PURCHASE_COMPLETE, this, [this] { showPage(nullptr); });
    showPage(details);
}

void RewardsStoreDialog::showPage(std::shared_ptr<Sprite> next) {
    // exchange stores the new page and hands back the old one, which is null while the catalogue
    // is shown. next has been moved from, so the lines below test page instead.
    if (const auto last = std::exchange(page, std::move(next))) last->removeFromParent(true);
    catalogue->setVisible(!page);
    // Opening a page also brings the button back if a sent claim has hidden it.
    btnBack->setVisible(page != nullptr);
    if (!page) return;
    page->moveTo(LEFT + 25, TOP + BAR);
    addChild(page);
}

}  // namespace store
