#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "videopoker/VideoPokerMessageHandler.h"

namespace videopoker {

/// What one hand pays: its name, and an amount for each number of coins.
class PayoutRow : public Sprite {
public:
    PayoutRow(const VideoPokerConfig& config, HandRankPayout payout);

    const HandRankPayout payout;

    /// The name and the amount for so many coins stand out. With none, nothing does.
    void highlight(int coins);

private:
    const VideoPokerConfig& config;
    std::shared_ptr<TextField> payoutTitle;
    std::array<std::shared_ptr<TextField>, VideoPokerConfig::NUM_BETS> payoutBets;
};

/// What every hand pays, as the server tells it, with a light behind the column of the bet.
class PayoutManager : public Sprite {
public:
    explicit PayoutManager(const VideoPokerConfig& config) : config(config) {}

    void initRows(const std::vector<HandRankPayout>& payouts);
    /// By the number of coins.
    void selectColumn(int coins);
    void highlightWin(const std::string& rank, int coins);
    void resetWinHighlight();
    /// Null for a hand that isn't in the table.
    const HandRankPayout* find(const std::string& rank) const;

protected:
    void build() override;

private:
    void scrollTo(double position);
    void showArrows();

    const VideoPokerConfig& config;
    std::vector<std::shared_ptr<Image>> columns;
    std::shared_ptr<controls::ScrollContainer> list;
    std::vector<std::shared_ptr<PayoutRow>> rows;
    std::shared_ptr<Image> upArrow, downArrow;
};

}  // namespace videopoker
