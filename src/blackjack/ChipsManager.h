#pragma once

#include "blackjack/BetStack.h"
#include "blackjack/SPBlackJackAnimationQue.h"
#include "blackjack/SPBlackJackLayout.h"

namespace blackjack {

/// The bets on the three seats, in hundredths.
using Stakes = std::array<double, MAX_SEATS>;

/// The chips on the table, and the player's changes to the bets before the deal. Bets that aren't allowed are refused
/// with a dialog.
class ChipsManager : public Sprite {
public:
    ChipsManager(const SPBlackJackConfig& config, SPBlackJackAnimationQue& que) : config(config), que(que) {}

    // Before the deal. `undo` reverts one of these changes.
    void addBet(int seatID, const ChipType& chip);
    void addBetEachSeat(const ChipType& chip);
    void doubleBets();
    void undo();
    bool canUndo() const { return !undoList.empty(); }
    bool canDoubleBets() const;

    /// Can't be undone: the undo button is hidden while there are no bets.
    void clearAllBets() { setStakes({}); }
    /// Places the bets of the last deal again, multiplied by `times`. Omits bets above the table's maximum. Returns
    /// false if the player has too few chips.
    bool rebetAllSeats(int times = 1);
    bool canRebetAllSeats(int times = 1) const;
    bool lastBetExists() const { return totalOf(lastBets) > 0; }
    void clearRebetInfo();

    Stakes stakes() const;
    double getBetTotal() const { return totalOf(stakes()); }
    int getBetsCount() const;
    /// Returns the bets for the deal and stores them for `rebetAllSeats`. Empty if the table wouldn't accept them.
    std::optional<Stakes> sendAllBets();
    double getLastBet(int seatID) const { return lastBets[size_t(seatID)]; }

    // Updates from the server. They apply immediately and are not checked.
    void prepareForNewHand();
    void updateBet(const HandKey& hand, double amount);
    void addInsurance(int seatID, double amount);
    void doubleDown(const HandKey& hand);
    /// Returns the amount of the second bet.
    double splitBet(int seatID);

    /// Which bets of a hand to pay or to remove. The functions below queue their animations.
    enum Part { ALL_STAKES, MAIN_STAKE, INSURANCE };
    void win(const HandKey& hand, Part part, double amount, double before, double after = 0);
    void sweep(const HandKey& hand, Part part);
    void lose(const HandKey& hand, Part part, double after = 0);
    /// Returns half of the bet to the player.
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
    /// Temporary stacks for chips that are being paid out.
    std::vector<std::shared_ptr<BetStack>> payouts;
    /// The chips that the player got back in this hand.
    std::shared_ptr<BetStack> winnings;
    Stakes lastBets{};
    /// The bets before each change that can be undone.
    std::vector<Stakes> undoList;
};

}  // namespace blackjack
