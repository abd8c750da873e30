#pragma once

#include "blackjack/BetStack.h"
#include "blackjack/SPBlackJackAnimationQue.h"
#include "blackjack/SPBlackJackLayout.h"

namespace blackjack {

/// What is on the three seats, in hundredths.
using Stakes = std::array<double, MAX_SEATS>;

/// The chips on the table, and all that the player can do with them before the cards come. A bet that can't be is
/// refused in a dialog.
class ChipsManager : public Sprite {
public:
    ChipsManager(const SPBlackJackConfig& config, SPBlackJackAnimationQue& que) : config(config), que(que) {}

    // Before the deal. Each step can be taken back.
    void addBet(int seatID, const ChipType& chip);
    void addBetEachSeat(const ChipType& chip);
    void doubleBets();
    void undo();
    bool canUndo() const { return !undoList.empty(); }
    bool canDoubleBets() const;

    /// No step: the ones before it can't be taken back either, unless there are chips again.
    void clearAllBets() { setStakes({}); }
    /// What was out last, or `times` as much.
    bool rebetAllSeats(int times = 1);
    bool canRebetAllSeats(int times = 1) const;
    bool lastBetExists() const { return totalOf(lastBets) > 0; }
    void clearRebetInfo();

    Stakes stakes() const;
    double getBetTotal() const { return totalOf(stakes()); }
    int getBetsCount() const;
    /// What goes out at the deal; nothing when the table wouldn't take it.
    std::optional<Stakes> sendAllBets();
    double getLastBet(int seatID) const { return lastBets[size_t(seatID)]; }

    // As the server tells it, at once and unchecked.
    void prepareForNewHand();
    void updateBet(const HandKey& hand, double amount);
    void addInsurance(int seatID, double amount);
    void doubleDown(const HandKey& hand);
    /// Answers what that has cost.
    double splitBet(int seatID);

    /// How a hand's stakes end. It takes its place in the queue.
    enum Part { ALL_STAKES, MAIN_STAKE, INSURANCE };
    void win(const HandKey& hand, Part part, double amount, double before, double after = 0);
    void sweep(const HandKey& hand, Part part);
    void lose(const HandKey& hand, Part part, double after = 0);
    /// One half comes back.
    void surrender(const HandKey& hand);

protected:
    void build() override;

private:
    struct StakeKey {
        HandKey hand;
        bool isInsurance = false;
        auto operator<=>(const StakeKey&) const = default;
    };
    using Stacks = std::vector<std::pair<StakeKey, std::shared_ptr<BetStack>>>;

    static double totalOf(const Stakes& stakes);
    bool refuse(const char* reason, const std::string& fill = "") const;
    bool canAddBet(const ChipType& chip) const;
    void setStakes(const Stakes& stakes);

    BetStack& stackAt(const StakeKey& key);
    Stacks stacksOf(const HandKey& hand, Part part) const;
    void remove(const StakeKey& key);
    void flyTo(BetStack& stack, const Point& place, double seconds);
    void payOut(const HandKey& hand, Part part, double amount);
    BetStack& addPayout(const Point& place, const ChipType& amount);
    void removePayouts();
    void collect(const BetStack& stack);
    void resetWinnings();

    const SPBlackJackConfig& config;
    SPBlackJackAnimationQue& que;
    std::map<StakeKey, std::shared_ptr<BetStack>> stacks;
    /// In the air.
    std::vector<std::shared_ptr<BetStack>> payouts;
    /// What has come back in this hand.
    std::shared_ptr<BetStack> winnings;
    Stakes lastBets{};
    /// How the stakes stood before each step.
    std::vector<Stakes> undoList;
};

}  // namespace blackjack
