#pragma once

#include "poker/WidgetParts.h"

namespace poker {

/// Describes the statistics of a player's session. Only hold'em has statistics.
struct StatsParser {
    using Stats = std::map<std::string, std::string>;

    static std::string getAvailableSoonMessage(int gameType);
    static std::string parseStats(const Stats& stats, int gameType);
};

class StatsWidget : public Sprite {
public:
    explicit StatsWidget(PokerConfig& config) : config(config) {}

    void updateStatsTab(const StatsParser::Stats& stats);

protected:
    void build() override;

private:
    PokerConfig& config;
    std::shared_ptr<controls::ScrollContainer> page;
    std::shared_ptr<TextField> text;
};

}  // namespace poker
