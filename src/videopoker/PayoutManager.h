#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "videopoker/VideoPokerMessageHandler.h"

namespace videopoker {

/// A row of the pay table: the name of a hand, and its payout for each number of coins.
class PayoutRow : public Sprite {
public:
    PayoutRow(const VideoPokerConfig& config, HandRankPayout payout);

    const HandRankPayout payout;

    /// Highlights the name and the payout for this number of coins. 0 removes the highlight.
    void highlight(int coins);

private:
    const VideoPokerConfig& config;
    std::shared_ptr<TextField> payoutTitle;
    std::array<std::shared_ptr<TextField>, VideoPokerConfig::NUM_BETS> payoutBets;
};

/// The pay table that the server has sent. The column of the current bet has a different background.
class PayoutManager : public Sprite {
public:
    explicit PayoutManager(const VideoPokerConfig& config) : config(config) {}

    void initRows(const std::vector<HandRankPayout>& payouts);
    /// Marks the column for this number of coins.
    void selectColumn(int coins);
    void highlightWin(const std::string& rank, int coins);
    void resetWinHighlight();
    /// Null if the hand isn't in the pay table.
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
