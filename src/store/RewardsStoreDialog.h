#pragma once

#include "shell/TemplateDialogScene.h"
#include "store/RewardPictures.h"
#include "widgets/ToggleButton.h"

namespace store {

class RewardsStoreList;

/// The store in which the points of the casino's rewards card are spent. It shows the catalogue, one reward, or what
/// the player has claimed.
class RewardsStoreDialog : public TemplateDialogScene {
protected:
    void build() override;
    void onLoadComplete() override;

private:
    struct Category;
    static const Category CATEGORIES[];

    void buildStore();
    void addCategories();
    void addLoadingPicture();
    void onRewardsReady();
    void onCategory(size_t number);
    void onMyRewards();
    void onRewardSelected(const boost::json::value& reward);

    /// The page in front of the catalogue; without one the catalogue shows.
    void showPage(std::shared_ptr<Sprite> page);

    std::shared_ptr<RewardPictures> pictures;
    /// The categories' bar, the catalogue and the way to the player's own rewards.
    std::shared_ptr<Sprite> catalogue;
    std::vector<std::shared_ptr<ToggleButton>> toggles;
    std::shared_ptr<RewardsStoreList> list;
    std::shared_ptr<TextureButton> btnBack;
    std::shared_ptr<Sprite> loading, page;
};

}  // namespace store
