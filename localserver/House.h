#pragma once

#include <ctime>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "localserver/Tournaments.h"

namespace localserver {

class PokerCalendar;
class RushPools;

/// The app's newest version, as the stores have it.
struct Release {
    std::string version, url, description, date, copyright, company;
};

/// The store that the phone's maker has for its apps.
struct Till {
    struct Order {
        std::string product, signature, note;
        /// What it brought its buyer.
        std::optional<Chips> granted;
        bool isConsumed = false;
    };
    std::map<std::string, Order> orders;
    /// What the app has asked about, with commas between.
    std::string products;
    /// Why it sells nothing: "cancelled", "deferred" or an error; "unavailable" from the app's start on. Empty while it
    /// sells.
    std::string mood;
};

/// The casino's own, which earns points there.
struct RewardsCard {
    std::string pin;
    int points = 0;
    /// Old ones are asked for these, too: "1/2/1980".
    std::string birthday, zipCode;
    /// The player's id, once it is linked.
    int owner = 0;
};

/// It grows with every spin until somebody wins it.
struct Jackpot {
    Chips start, amount = start;
    int64_t started = 1;
    /// The last time, if there was one.
    int64_t won = 0;
    Chips winAmount = 0;
    std::string winner;

    void win(std::string name, int64_t now) {
        winner = std::move(name);
        won = now;
        winAmount = std::exchange(amount, start);
    }
};

/// What the services and tables know.
struct House {
    /// With all its games.
    House();
    ~House();

    /// Where the web services answer, without a slash at its end.
    std::string url;
    int gamePort = 0;
    /// Below it lie the content network's files, at the paths of their addresses.
    std::filesystem::path content;

    /// Lets testers' devices choose a deployment.
    bool allowsEveryDevice = false;
    /// What players read while the house is closed.
    std::optional<std::string> maintenance;
    Release release;
    /// What sells chips: "1" is Google Play, anything else cards, and nothing nobody.
    std::optional<std::string> googlePlay = "1";
    /// Who signs in to the social network on the app's device, by their place in `PEOPLE`; -1 changes their mind.
    int networkPlayer = 0;
    /// Whether new players are shown around.
    bool leadsNewcomers = true;
    /// Whether the house comes up with things by itself: wheels, offers, notifications.
    bool surprises = true;

    static constexpr int64_t DAY = 24 * 60 * 60;
    /// Seconds since 1970.
    int64_t now() const { return int64_t(time) + ahead; }
    /// How far the time has jumped. What waits for its time doesn't notice.
    int64_t ahead = 0;
    /// Calls the function once, when so much time has passed. Whoever goes cancels theirs; tables do it by themselves.
    void after(double seconds, const void* owner, std::function<void()> step);
    void cancel(const void* owner);
    /// Lets time pass, and all happen that becomes due: each thing at its own time.
    void pass(double seconds);

    /// A round has ended for the player. What was won is without the stake that comes back.
    void played(Player& player, Chips stake, Chips won);

    Till till;
    /// By their numbers.
    std::map<std::string, RewardsCard> cards{{"70001980", {"1980", 6'000, "1/2/1980", "89101"}}};
    /// Rapid, super and mega.
    std::array<Jackpot, 3> jackpots{{{10'000'00}, {100'000'00}, {1'000'000'00}}};
    /// What the mail relay took, as it came.
    std::vector<std::string> mails;

private:
    struct Step {
        const void* owner;
        std::function<void()> run;
    };

    double time = double(std::time(nullptr));
    /// By the time when they are due. It outlives the tables, which cancel theirs.
    std::multimap<double, Step> steps;

public:
    Players players;
    Tables tables{*this};
    /// Its tournaments sit at the tables.
    std::unique_ptr<PokerCalendar> poker;
    std::unique_ptr<RushPools> rush;
    Tournaments tournaments{*this};
};

/// Things to come that can be called off together: what a turn brings, say.
class Agenda {
public:
    explicit Agenda(House*& house) : house(house) {}
    ~Agenda() { clear(); }

    void after(double seconds, std::function<void()> step) { house->after(seconds, this, std::move(step)); }
    void clear() {
        if (house) house->cancel(this);
    }

private:
    /// A table comes to its house only when it is opened.
    House*& house;
};

}  // namespace localserver
