#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/AssetManager.h"
#include "services/VozudiService.h"

namespace progress {

/// A value by which players are ranked, and the look of its column.
struct LeaderCategory;

/// A row of the weekly leaderboard: medal or rank, name and value.
class LeadersListItem : public Sprite {
public:
    static constexpr double LIST_ITEM_WIDTH = 226, LIST_ITEM_HEIGHT = 40;

    LeadersListItem(const boost::json::value& itemVO, int rank, const LeaderCategory& category,
                    const AssetManager& assets);
};

class WorldRecordsListItem : public Sprite {
public:
    static constexpr double LIST_ITEM_WIDTH = 224, LIST_ITEM_HEIGHT = 38;

    WorldRecordsListItem(const boost::json::value& itemVO, int rank, const LeaderCategory& category,
                         const AssetManager& assets);
};

/// The record holder of a category, with an avatar.
class WorldRecordsTop1ListItem : public Sprite {
public:
    static constexpr double LIST_ITEM_WIDTH = 224, LIST_ITEM_HEIGHT = 192;

    WorldRecordsTop1ListItem(const boost::json::value& itemVO, const LeaderCategory& category,
                             const AssetManager& assets);
};

/// Players in three columns, one for each category. Requests its data from the web service.
class Leaderboard : public Sprite {
public:
    explicit Leaderboard(std::shared_ptr<AssetManager> assets) : assets(std::move(assets)) {}

protected:
    void build() override;
    /// `entries` are the players of one category, the best first.
    virtual void fillColumn(size_t column, const boost::json::array& entries) = 0;

    const std::shared_ptr<AssetManager> assets;
    std::shared_ptr<controls::ScrollContainer> list;

private:
    void onGetLeaderboardSuccess(const std::string& text);
    /// The key of the category's list in the reply.
    virtual const char* fieldOf(const LeaderCategory& category) const = 0;

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
};

class WeeklyLeaderboard : public Leaderboard {
public:
    using Leaderboard::Leaderboard;

protected:
    void build() override;
    void fillColumn(size_t column, const boost::json::array& entries) override;
    const char* fieldOf(const LeaderCategory& category) const override;
};

class WorldRecords : public Leaderboard {
public:
    using Leaderboard::Leaderboard;

protected:
    void build() override;
    void fillColumn(size_t column, const boost::json::array& entries) override;
    const char* fieldOf(const LeaderCategory& category) const override;
};

}  // namespace progress
