#pragma once

#include <random>

#include "localserver/GameTable.h"
#include "localserver/tables/PickGames.h"

namespace localserver {

/// The configuration of a slot machine: reels, lines and payouts. The texts in `signs` are sent to the app unchanged.
struct SlotMachine {
    struct Pattern {
        int id, sign, count, coins;
    };
    struct Scatter {
        int id, sign, count, freeSpins, multiplier;
        /// −1 if the scatter starts no bonus game.
        int bonusGame = -1;
    };

    /// The row on each reel.
    using Line = std::array<int, 5>;
    /// The payouts for three, four and five equal signs, in coins. Lists start with sign 1.
    using Pays = std::array<int, 3>;
    /// The number of each sign (1 to 11) on each reel.
    using Counts = std::array<std::array<int, 11>, 5>;

    std::vector<std::string> signs;
    std::vector<Line> lines;
    std::vector<Pattern> patterns;
    std::vector<Scatter> scatters;
    std::array<std::vector<int>, 5> strips;
    int wild = 10;
    /// Creates the bonus game when a scatter starts it.
    PickGame (*bonusGame)(std::random_device& chance, Chips bet) = nullptr;

    /// A machine without scatters.
    static SlotMachine of(std::span<const Line> lines, std::span<const Pays> pays, const Counts& counts);
    /// The default machine. It returns 95 % of the stakes.
    static SlotMachine standard();
    /// The default machine, but two paying scatters start a bonus game instead.
    static SlotMachine withBonus(PickGame (*game)(std::random_device& chance, Chips bet));
};

/// A slot for one player, with five reels and three visible rows.
class SlotTable : public GameTable {
public:
    using Window = std::array<int, 15>;

    explicit SlotTable(int type, SlotMachine machine = SlotMachine::standard());

    /// Sets the signs of the next spin, row by row from the top.
    void next(const Window& window) { planned.push_back(window); }
    void resume(const Player& player) override;

protected:
    /// Ends the running spin and the automatic spins: a newly connected app doesn't know about them.
    void onEnter(Client& client) override;
    void show(Client& client) override;
    void afterShow(Client& client) override;
    void onReady(Client& client, int seat) override;
    void onMessage(Client& client, std::string_view id, const boost::json::object& message) override;

    /// Adds fields to the table information for the app.
    virtual void describe(boost::json::object& /*tableInfo*/) const {}
    /// While the table is closed, it requests and accepts no bets. Call `onReady` when it opens.
    virtual bool isOpen() const { return true; }
    /// Called after each spin, also when it has won nothing.
    virtual void pay(Chips won, bool isFree);
    struct FreeSpins {
        int spins, multiplier;
        /// All choices that the player sees, if the free spins are picked. They include the values that were won.
        std::vector<int> spinsOffered = {}, multipliersOffered = {};
    };
    /// The free spins for this number of scatter signs.
    virtual FreeSpins award(const SlotMachine::Scatter& scatter, int /*count*/) {
        return {scatter.freeSpins, scatter.multiplier};
    }
    /// Lets a derived machine send additional wins before the spin's total. Returns the chips won; they don't count for
    /// the app's congratulation level.
    virtual Chips addToSpin(Client&, const Window&, const std::vector<int>& /*lines*/, Chips /*bet*/) { return 0; }

    const int type;
    const SlotMachine machine;
    /// Declared before `shown`, whose initialiser uses it.
    std::random_device chance;
    /// The win multiplier of the running spin. 1 unless it is a free spin.
    int multiplier = 1;
    /// True while the app shows the last spin.
    bool isShowing = false;

private:
    struct Bet {
        std::vector<int> lines;
        Chips coin = 0;
        Chips total() const { return coin * Chips(lines.size()); }
    };

    static Bet betOf(const boost::json::object& message);
    void bet(Client& client, const Bet& placed);
    void continueRound(Client& client);
    /// Sends the request for a bet only once. A second request could cross the player's bet on the way.
    void requestBet(Client& client);
    void spin(Client& client, Chips stake);
    Window spinReels();
    Chips payLines(Client& client, const Window& window);
    Chips payScatters(Client& client, const Window& window);
    void sendWindow(Client& client, const Window& window);

    std::deque<Window> planned;
    Window shown;
    Bet last;
    int freeSpins = 0, freeSpinsSoFar = 0, autoSpins = 0;
    /// The free spins after the running spin, without those that it has won.
    int freeSpinsLeft = 0;
    /// The win multiplier of the next free spins.
    int freeMultiplier = 1;
    Chips freeWins = 0;
    /// The app has reported that it is ready, possibly before its player took the seat.
    bool isStandingBy = false;
    bool isBetRequested = false;
};

}  // namespace localserver
