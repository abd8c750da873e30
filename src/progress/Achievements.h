#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/AssetManager.h"
#include "platform/display/TextField.h"
#include "services/VozudiService.h"

namespace progress {

/// One achievement of the player, earned or still locked.
class AchievementsListItem : public Sprite {
public:
    static constexpr double LIST_ITEM_WIDTH = 342, LIST_ITEM_HEIGHT = 102;

    /// `index` is the position in the two-column list. It selects the background.
    AchievementsListItem(boost::json::value itemVO, size_t index, const AssetManager& assets);

    /// Adds the achievement's picture if it is loaded.
    void updateImage(const AssetManager& assets);

private:
    const boost::json::value itemVO;
};

/// The list of the player's achievements, and how many of them are earned.
class Achievements : public Sprite {
public:
    /// All pictures are loaded or have failed.
    static constexpr EventType<> ACHIEVEMENTS_LOAD_COMPLETE{"ACHIEVEMENTS_LOAD_COMPLETE"};

    explicit Achievements(std::shared_ptr<AssetManager> assets) : assets(std::move(assets)) {}

protected:
    void build() override;

private:
    void onGetAchievementsSuccess(const std::string& text);
    void addRow(const boost::json::value& achievement);
    void onLoadProgress(double ratio);

    const std::shared_ptr<AssetManager> assets;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TextField> lblEarned;
    std::shared_ptr<controls::ScrollContainer> list;
    std::vector<std::shared_ptr<AchievementsListItem>> listRows;
};

}  // namespace progress
