#pragma once

#include <random>
#include <span>

#include "localserver/GameTable.h"
#include "localserver/tables/PickGames.h"

namespace localserver {

/// How a slot machine is made: what stands on its reels, and what pays. The texts go to the app as they are.
struct SlotMachine {
    struct Pattern {
        int id, sign, count, coins;
    };
    struct Scatter {
        int id, sign, count, freeSpins, multiplier;
        /// −1 for none.
        int bonusGame = -1;
    };

    /// The row on each reel.
    using Line = std::array<int, 5>;
    /// What three, four and five of a sign pay, in coins; from sign 1 on.
    using Pays = std::array<int, 3>;
    /// How often each sign, 1 to 11, stands on each reel.
    using Counts = std::array<std::array<int, 11>, 5>;

    std::vector<std::string> signs;
    std::vector<Line> lines;
    std::vector<Pattern> patterns;
    std::vector<Scatter> scatters;
    std::array<std::vector<int>, 5> strips;
    int wild = 10;
    /// Written when a scatter opens it.
    PickGame (*bonusGame)(std::mt19937& chance, Chips bet) = nullptr;

    /// Without scatters.
    static SlotMachine of(std::span<const Line> lines, std::span<const Pays> pays, const Counts& counts);
    /// The house's usual machine: it gives back 95 % of what is played.
    static SlotMachine usual();
    /// The same, but two scatters open a pick game.
    static SlotMachine withBonus(PickGame (*game)(std::mt19937& chance, Chips bet));
};

/// A slot: one player, five reels of three rows.
class SlotTable : public GameTable {
public:
    using Window = std::array<int, 15>;

    explicit SlotTable(int type, SlotMachine machine = SlotMachine::usual());

    /// What the next spins show, row by row from the top, instead of what chance brings.
    void next(const Window& window) { planned.push_back(window); }

protected:
    /// An app that comes anew knows nothing of spins by themselves.
    void onEnter(Guest& guest) override;
    void show(Guest& guest) override;
    void afterShow(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;

    /// Adds to what the app is told of the table.
    virtual void describe(boost::json::object& /*tableInfo*/) const {}
    /// While it isn't, nobody is asked for a bet. `onReady` makes up for it.
    virtual bool isOpen() const { return true; }
    /// Also when a spin has won nothing.
    virtual void pay(Chips won, bool isFree);
    struct FreeSpins {
        int spins, multiplier;
        /// What else the player could have picked, where there is a choice.
        std::vector<int> spinsOffered = {}, multipliersOffered = {};
    };
    /// What so many of a sign award.
    virtual FreeSpins award(const SlotMachine::Scatter& scatter, int /*count*/) {
        return {scatter.freeSpins, scatter.multiplier};
    }
    /// What a machine adds before a spin's total; the chips that it pays. They are celebrated there.
    virtual Chips addToSpin(Guest&, const Window&, const std::vector<int>& /*lines*/, Chips /*bet*/) { return 0; }

    const int type;
    const SlotMachine machine;
    /// Stands before the window, which it turns as soon as the table is made.
    std::mt19937 chance{std::random_device()()};

private:
    struct Bet {
        std::vector<int> lines;
        Chips coin = 0;
        Chips total() const { return coin * Chips(lines.size()); }
    };

    static Bet betOf(const boost::json::object& message);
    void bet(Guest& guest, const Bet& placed);
    void goOn(Guest& guest);
    /// Once. Another request could cross the player's bet on its way.
    void askForBet(Guest& guest);
    void spin(Guest& guest, Chips stake);
    Window turnReels();
    Chips payLines(Guest& guest, const Window& window);
    Chips payScatters(Guest& guest, const Window& window);
    void sendWindow(Guest& guest, const Window& window);

    std::deque<Window> planned;
    Window shown;
    Bet last;
    int freeSpins = 0, freeSpinsSoFar = 0, autoSpins = 0;
    /// After the running spin, without those that it has won.
    int freeSpinsLeft = 0;
    /// Of what the running spin wins, and of what the free spins to come will.
    int multiplier = 1, freeMultiplier = 1;
    Chips freeWins = 0;
    /// The app still shows what the last spin brought.
    bool isShowing = false;
    /// It has told that it is ready, perhaps before its player had a seat.
    bool isStandingBy = false;
    bool isAsked = false;
};

}  // namespace localserver
