/*
 * Loads the reward catalogue from the server and shows one category of it as a horizontal strip of
 * cards. Building the list sends the request; the reply is sorted by price and kept in
 * `rewardsArray`, and the featured category appears once the thumbnails are loaded. Choosing
 * another category filters the same array and rebuilds the cards, without a new request. A tapped
 * card sends its reward up the display tree as `REWARDS_ITEM_SELECTED`.
 */
#include "store/RewardsStoreList.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "platform/event/FindIn.h"
#include "shell/DialogParts.h"

namespace store {

using boost::json::value;

namespace {

constexpr double GAP = 3, STRIP_HEIGHT = 380, IMAGE_HEIGHT = 212;

constexpr std::pair<std::string_view, const char*> BADGES[] = {{"LIMITED_QUANTITY", "Limited Quantity"},
                                                               {"SOLD_OUT", "Sold Out"}};

// "FEATURED" is matched against a flag of the reward, not its category, so a reward can be listed
// both there and under its own category.
bool belongsTo(const value& reward, const std::string& category) {
    if (category == RewardsStoreList::REWARDS_CATEGORY_FEATURED) return isFlagSet(at(reward, "featured"));
    return textOf(at(reward, "category")) == category;
}

}  // namespace

// ---------------------------------------------------------------- reward

void RewardsStoreListItem::build() {
    card = add<Image>(pictures->texture("imgRewardsCard"));
    const auto name = addText(*this, {5, 14, LIST_ITEM_WIDTH - 10, HorizontalAlign::CENTER, 70},
                              textOf(at(itemVO, "displayTitle")), plainFont(16, TovraVozudiColors::LIGHT_BROWN));
    // The name gets half of the height that its text leaves free above the picture. On a card 380
    // high that band is (380 - 212) / 2 = 84, so a text 40 high starts at 22.
    name->setY(((card->height() - IMAGE_HEIGHT) / 2 - name->textBounds().height) / 2);
    addItemImage();
    // Added after the picture, so that the badge lies in front of it. Rewards with a status that
    // isn't in `BADGES` get none.
    if (const auto* badge = findIn(BADGES, textOf(at(itemVO, "rewardStatus")))) addBadge(badge->second);
    addPrice();
    addTouchListeners(CLICK_LISTENERS);
}

void RewardsStoreListItem::addBadge(const std::string& text) {
    constexpr double HEIGHT = 26, PADDING = 6;
    const auto badge = add<Sprite>();
    const auto background = badge->add<Quad>(10, HEIGHT, 0xFF0000);
    const auto label = badge->add<TextField>(10, HEIGHT, text, plainFont(16, WHITE));
    label->setAutoSize(AutoSize::HORIZONTAL);
    label->setX(PADDING);
    // The label sizes itself to its text first; the background then follows with the padding on
    // both sides, so a label of 80 gives 92.
    background->setWidth(label->width() + 2 * PADDING);
    badge->moveTo(LIST_ITEM_WIDTH - 5 - background->width(), card->height() / 2 + IMAGE_HEIGHT / 2 - HEIGHT - 6);
}

void RewardsStoreListItem::addPrice() {
    constexpr double MAX_WIDTH = 168;
    const auto icon = add<Image>(pictures->texture("imgRPIcon"));
    const auto price = add<TextField>(10, 10, StringUtil::injectCommas(std::trunc(numberOf(at(itemVO, "pointsPrice")))),
                                      titleFont(36, WHITE));
    price->setAutoSize(AutoSize::BOTH);
    // Shrinks long prices only: a width of 210 gives a scale of 0.8. This must precede the
    // measurements below, which centre the icon and the price as one group.
    price->setScale(std::min(1.0, MAX_WIDTH / price->width()));
    const double width = icon->width() + 8 + price->width(), y = card->height() - 20 - price->height();
    icon->moveTo((LIST_ITEM_WIDTH - width) / 2, y + (price->height() - icon->height()) / 2);
    price->moveTo(icon->x() + icon->width() + 8, y);
}

void RewardsStoreListItem::addItemImage() {
    const TexturePtr texture = pictures->find(textOf(at(itemVO, "thumbnailImage")));
    if (!texture) return;
    const auto image = add<Image>(texture);
    image->setSize(card->width() - 9, IMAGE_HEIGHT);
    image->moveTo(4.5, (card->height() - IMAGE_HEIGHT) / 2);
}

// ---------------------------------------------------------------- catalogue

void RewardsStoreList::build() {
    container = add<controls::ScrollContainer>(controls::ScrollContainer::Axis::HORIZONTAL);
    container->setSize(viewWidth, STRIP_HEIGHT);
    container->setCulling(true);
    service->on(VozudiService::SUCCESSFUL, this, &RewardsStoreList::onCatalogue);
    service->callGetRewardStoreItems();
}

/// If the reply contains no catalogue, `REWARDS_READY` is never dispatched.
void RewardsStoreList::onCatalogue(const std::string& text) {
    const value reply = parsed(text);
    const auto* const rewards = at(reply, "payload").if_array();
    if (!rewards) return;
    rewardsArray.assign(rewards->begin(), rewards->end());
    // Stable, so rewards with equal prices stay in the server's order.
    std::ranges::stable_sort(rewardsArray, {}, [](const value& reward) { return numberOf(at(reward, "pointsPrice")); });
    std::vector<std::string> files;
    for (const value& reward : rewardsArray) files.push_back(textOf(at(reward, "thumbnailImage")));
    // The cards look up their pictures while they are built, so the first category waits for this
    // callback.
    pictures->load(files, this, [this] { onCategorySelected(REWARDS_CATEGORY_FEATURED); });
}

bool RewardsStoreList::hasItems(const std::string& category) const {
    return std::ranges::any_of(rewardsArray, [&](const value& reward) { return belongsTo(reward, category); });
}

void RewardsStoreList::onCategorySelected(const std::string& category) {
    container->page().removeChildren(true);
    container->setScrollPosition(0);
    double x = 0;
    for (const value& reward : rewardsArray) {
        if (!belongsTo(reward, category)) continue;
        const auto item = container->page().add<RewardsStoreListItem>(reward, pictures);
        item->setX(x);
        // The handler keeps its own copy of the reward and doesn't depend on `rewardsArray`. A tap
        // while the strip is scrolling selects nothing.
        item->on(BaseAsset::CLICKED, this, [this, reward] {
            if (!container->isScrolling()) dispatchBubbling(REWARDS_ITEM_SELECTED, reward);
        });
        x += RewardsStoreListItem::LIST_ITEM_WIDTH + GAP;
    }
    container->readjustLayout();
    dispatch(REWARDS_READY);
}

}  // namespace store
