#pragma once

#include "shell/TemplateDialogScene.h"
#include "store/RewardPictures.h"
#include "widgets/ToggleButton.h"

namespace store {

class RewardsStoreList;

/// The store where the player spends the points of the casino's rewards card. It shows the catalogue, a single reward,
/// or the claimed rewards.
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

    /// Shows a page in place of the catalogue. Null shows the catalogue again.
    void showPage(std::shared_ptr<Sprite> page);

    std::shared_ptr<RewardPictures> pictures;
    /// The category buttons, the list of rewards, and the button that opens the claimed rewards.
    std::shared_ptr<Sprite> catalogue;
    std::vector<std::shared_ptr<ToggleButton>> toggles;
    std::shared_ptr<RewardsStoreList> list;
    std::shared_ptr<TextureButton> btnBack;
    std::shared_ptr<Sprite> loading, page;
};

}  // namespace store
