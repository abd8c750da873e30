#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "services/VozudiService.h"
#include "store/RewardPictures.h"
#include "widgets/BaseAsset.h"

namespace store {

/// A reward in the catalogue: its picture, its name and its price in points.
class RewardsStoreListItem : public BaseAsset {
public:
    static constexpr double LIST_ITEM_WIDTH = 225;

    RewardsStoreListItem(boost::json::value itemVO, std::shared_ptr<RewardPictures> pictures)
        : itemVO(std::move(itemVO)), pictures(std::move(pictures)) {}

    /// The reward as the server sent it.
    const boost::json::value itemVO;

protected:
    void build() override;

private:
    void addItemImage();
    void addBadge(const std::string& text);
    void addPrice();

    const std::shared_ptr<RewardPictures> pictures;
    std::shared_ptr<Image> card;
};

/// The catalogue of rewards. It shows one category at a time in a list that scrolls horizontally, the cheapest reward
/// first.
class RewardsStoreList : public Sprite {
public:
    /// The selected category is displayed.
    static constexpr EventType<> REWARDS_READY{"REWARDS_READY"};
    static constexpr EventType<boost::json::value> REWARDS_ITEM_SELECTED{"REWARDS_ITEM_SELECTED"};

    static constexpr const char* REWARDS_CATEGORY_FEATURED = "FEATURED";
    static constexpr const char* REWARDS_CATEGORY_FOOD = "FOOD";
    static constexpr const char* REWARDS_CATEGORY_EVENT = "EVENT";
    static constexpr const char* REWARDS_CATEGORY_STAY = "STAY";
    static constexpr const char* REWARDS_CATEGORY_COOL_STUFF = "COOL_STUFF";

    RewardsStoreList(double viewWidth, std::shared_ptr<RewardPictures> pictures)
        : viewWidth(viewWidth), pictures(std::move(pictures)) {}

    void onCategorySelected(const std::string& category);
    bool hasItems(const std::string& category) const;

protected:
    void build() override;

private:
    void onCatalogue(const std::string& text);

    const double viewWidth;
    const std::shared_ptr<RewardPictures> pictures;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<controls::ScrollContainer> container;
    std::vector<boost::json::value> rewardsArray;
};

}  // namespace store
