#pragma once

#include <ctime>

#include "localserver/Tournaments.h"

namespace localserver {

class PokerCalendar;
class RushPools;

/// The newest version of the app in the stores.
struct Release {
    std::string version, url, description, date, copyright, company;
};

/// The in-app purchases of the device's store.
struct AppStore {
    struct Order {
        std::string product, signature, note;
        /// The chips that the order brought; not set until they are granted.
        std::optional<Chips> granted;
        bool isConsumed = false;
    };
    std::map<std::string, Order> orders;
    /// The product ids of the app's last query, separated by commas. Only these can be bought.
    std::string products;
    /// Empty if purchases succeed; otherwise the reason why they fail: "cancelled", "deferred" or an error text.
    /// "unavailable" disables the store if it is set before the app starts.
    std::string failure;
};
BOOST_DESCRIBE_STRUCT(AppStore::Order, (), (product, signature, note, granted, isConsumed))
BOOST_DESCRIBE_STRUCT(AppStore, (), (orders))

/// A rewards card of the partner casino. Its points can be used in the app.
struct RewardsCard {
    std::string pin;
    int points = 0;
    /// Old cards can be linked only with these, too. Empty for new cards. Format of the birthday: "1/2/1980".
    std::string birthday, zipCode;
    /// The id of the player who linked the card, or 0.
    int owner = 0;
};
BOOST_DESCRIBE_STRUCT(RewardsCard, (), (pin, points, birthday, zipCode, owner))

/// A progressive jackpot. Grows with every spin until a player wins it.
struct Jackpot {
    Chips start, amount = start;
    int64_t started = 1;
    /// Time of the last win, or 0.
    int64_t won = 0;
    Chips winAmount = 0;
    std::string winner;

    void win(std::string name, int64_t now) {
        winner = std::move(name);
        won = now;
        winAmount = std::exchange(amount, start);
    }
};
BOOST_DESCRIBE_STRUCT(Jackpot, (), (start, amount, started, won, winAmount, winner))

/// The shared state of all services and tables.
struct House {
    /// Registers all games.
    House();
    ~House();

    /// Base URL of the web services, without a trailing slash.
    std::string url;
    int gamePort = 0;
    /// Root folder of the files that the content network serves.
    std::filesystem::path content;

    /// Lets any device choose a deployment, as testers' devices can.
    bool allowsEveryDevice = false;
    /// The message that players read during maintenance. Not set during normal operation.
    std::optional<std::string> maintenance;
    Release release;
    /// The payment method for chips: "1" is Google Play, any other value is cards. If not set, no chips are sold.
    std::optional<std::string> googlePlay = "1";
    /// Index in `PLAYER_NAMES` of the player who signs in to the social network on this device. −1 if the player
    /// cancels the sign-in.
    int networkPlayer = 0;
    /// Whether new players get the tutorial.
    bool hasTutorial = true;
    /// Whether unsolicited content appears, such as the daily wheel, offers and notifications.
    bool hasPromotions = true;

    static constexpr int64_t DAY = 24 * 60 * 60, WEEK = 7 * DAY;
    /// Seconds since 1970.
    int64_t now() const { return int64_t(time) + ahead; }
    /// The same on a clock in the local time zone. Daily rewards depend on it: for players, a day ends at their
    /// midnight.
    int64_t localTime() const;
    /// The number of the current week, and the seconds since it began. As the app says, weeks begin on Sunday at
    /// midnight Pacific Time.
    int64_t week() const { return sinceFirstSunday() / WEEK; }
    int64_t secondOfWeek() const { return sinceFirstSunday() % WEEK; }
    /// Seconds that the wall clock has jumped ahead. Scheduled functions aren't affected.
    int64_t ahead = 0;
    /// Calls the function once after the given time. The owner must call `cancel` before it is destroyed; tables do so
    /// in their destructor.
    void after(double seconds, const void* owner, std::function<void()> step);
    void cancel(const void* owner);
    /// Advances the time and runs all scheduled functions that become due, in order and each at its own time.
    void pass(double seconds);

    /// Updates the player's statistics and rewards after a round. `won` is the win that the game shows, or 0 if
    /// blackjack brought no profit. In poker, it excludes the player's own bets.
    void recordRound(Player& player, Chips stake, Chips won);
    /// Pays the prize of a tournament. It counts as a win.
    void payPrize(Player& player, Chips prize);

    /// The time of the first start. A later run of the server continues the schedule of the poker tournaments.
    int64_t founded = 0;
    AppStore appStore;
    /// The key is the card number.
    std::map<std::string, RewardsCard> cards{{"70001980", {"1980", 6'000, "1/2/1980", "89101"}}};
    /// The rapid, super and mega jackpots.
    std::array<Jackpot, 3> jackpots{{{10'000'00}, {100'000'00}, {1'000'000'00}}};
    /// The raw text of each mail that the relay received.
    std::vector<std::string> mails;

private:
    struct Step {
        const void* owner;
        std::function<void()> run;
    };

    /// The seconds since Sunday, 28 December 1969, midnight Pacific Time.
    int64_t sinceFirstSunday() const { return now() - 8 * 60 * 60 + 4 * DAY; }

    double time = double(std::time(nullptr));
    /// Sorted by due time. Declared before the tables, because their destructors cancel their steps.
    std::multimap<double, Step> steps;

public:
    Players players;
    Tables tables{*this};
    /// Declared after `tables`, because the tournaments use them.
    std::unique_ptr<PokerCalendar> poker;
    std::unique_ptr<RushPools> rush;
    Tournaments tournaments{*this};
};
BOOST_DESCRIBE_STRUCT(House, (), (founded, appStore, cards, jackpots))

/// A group of scheduled functions that can be cancelled together, such as those of one player's turn.
class Timers {
public:
    explicit Timers(House*& house) : house(house) {}
    ~Timers() { clear(); }

    void after(double seconds, std::function<void()> step) { house->after(seconds, this, std::move(step)); }
    void clear() {
        if (house) house->cancel(this);
    }

private:
    /// A reference, because a table's house is set only when the table is opened.
    House*& house;
};

}  // namespace localserver
