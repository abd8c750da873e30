#pragma once

#include <boost/describe/class.hpp>

namespace localserver {

/// An amount of play chips in hundredths.
using Chips = int64_t;

/// Players see and bet whole chips only, so tables don't pay fractions.
constexpr Chips wholeChips(Chips amount) { return amount / 1'00 * 1'00; }

/// The JSON representation in table messages.
boost::json::object toJson(Chips chips, std::string_view currency = "PLAY");
/// In whole chips with thousands separators: "20,000".
std::string toText(Chips chips);
/// Parses an amount in whole chips from an app's request. Limited to 10^12 chips, to avoid an overflow.
Chips toChips(const std::string& text);

/// Offers and promotions of a player.
struct Promotions {
    /// Offers by id. The value is the factor for the chips of a purchase.
    std::map<std::string, double> offers;
    /// Ids of offers, campaigns and codes that are used up.
    std::set<std::string> used;
    int logins = 0;
    int64_t lastLoginDay = 0;
};
BOOST_DESCRIBE_STRUCT(Promotions, (), (offers, used, logins, lastLoginDay))

/// A puzzle that the player has started.
struct StartedPuzzle {
    /// Index in `PUZZLES`.
    size_t puzzle = 0;
    /// Id of this attempt.
    int id = 0;
    /// End time in seconds since 1970, by the house's clock.
    int64_t ends = 0;
    /// Indices of the pieces that were found.
    std::set<int> found;
    /// The value of `Progress::rounds` at which the next piece is found.
    int nextPiece = 0;
};
BOOST_DESCRIBE_STRUCT(StartedPuzzle, (), (puzzle, id, ends, found, nextPiece))

/// The free spins that a player has left in a slot, and the bet that they are played with.
struct FreeSpinSeries {
    int left = 0, multiplier = 1;
    std::vector<int> lines;
    Chips coin = 0;
};
BOOST_DESCRIBE_STRUCT(FreeSpinSeries, (), (left, multiplier, lines, coin))

/// A player's progress and the rewards for it.
struct Progress {
    int sessions = 0, rounds = 0;
    /// The day of the last daily wheel spin, and the number of consecutive days with a spin.
    int64_t lastWheelDay = 0;
    int wheelStreak = 0, freeSpins = 0;
    int finishedPuzzles = 0;
    /// Picture names of the achievements.
    std::set<std::string> badges;
    std::optional<StartedPuzzle> puzzle;
    /// Finished and expired puzzles, oldest first, in the format of the apps.
    boost::json::array puzzles;
};
BOOST_DESCRIBE_STRUCT(Progress, (),
                      (sessions, rounds, lastWheelDay, wheelStreak, freeSpins, finishedPuzzles, badges, puzzle,
                       puzzles))

/// A player's results in one week, for the weekly leaderboards.
struct Week {
    int64_t number = 0;
    int rounds = 0;
    Chips highestBalance = 0, biggestWin = 0;
};
BOOST_DESCRIBE_STRUCT(Week, (), (number, rounds, highestBalance, biggestWin))

/// `PlayerFile` saves the members that are listed in `BOOST_DESCRIBE_STRUCT`.
struct Player {
    int id = 0;
    /// The name that other players see.
    std::string name;
    /// The session token. Sent with every request after the login.
    std::string session;
    int avatar = 1;
    Chips balance = 0;

    /// Login methods: email and password, device id, or social network id. Only a hash of the password is kept.
    std::string email, passwordHash, device, networkId;
    /// The IP address from which the session was opened.
    std::string address;
    std::string status = "ACTIVE";
    /// Empty until the player chooses one.
    std::string nickname;
    bool isNew = true, hasOptedIn = false;

    /// The day of the last gift to each friend, by the friend's id in the social network.
    std::map<std::string, int64_t> gifts;

    struct Note {
        std::string colour, text;
    };
    /// Notes about other poker players, by player name.
    std::map<std::string, Note> notes;

    /// Game types, most recent first.
    std::vector<int> lastPlayed;
    /// By the type of the slot.
    std::map<int, FreeSpinSeries> freeSpins;

    int rewardPoints = 0, loyaltyPoints = 0;
    /// Settings that the app stores on the server: switches and bet shortcuts.
    boost::json::object settings;
    /// Notifications for the app's next poll, oldest first.
    boost::json::array notifications;
    /// The time from which they are sent. Apps show the result of a round later than the server knows it, and a badge
    /// for a win must not reveal it.
    int64_t notificationsDue = 0;
    /// Time of the next bonus in seconds since 1970, by the house's clock, and its id.
    int64_t bonusDue = 0;
    int bonusId = 1;

    /// Tickets for poker tournaments: the tournament series by ticket number.
    std::map<int, int> tickets;
    /// The tournaments that the player was in when the server ended, with the price that was returned. Empty when the
    /// app has been told.
    std::map<int, Chips> refunds;

    Promotions promotions;
    Progress progress;
    /// The number of the linked rewards card, and the purchases with its points, oldest first.
    std::string rewardsCard;
    boost::json::array rewards;

    Chips highestBalance = 0, biggestWin = 0;
    int wins = 0;
    /// The week of the last round.
    Week week;
};
BOOST_DESCRIBE_STRUCT(Player::Note, (), (colour, text))
BOOST_DESCRIBE_STRUCT(Player, (),
                      (id, name, avatar, balance, email, passwordHash, device, networkId, status, nickname, isNew,
                       hasOptedIn, gifts, notes, lastPlayed, freeSpins, rewardPoints, loyaltyPoints, settings,
                       notifications, bonusDue, bonusId, tickets, refunds, promotions, progress, rewardsCard, rewards,
                       highestBalance, biggestWin, wins, week))

class Players {
public:
    /// Adds a player who has a valid session.
    Player& add(std::string name, Chips balance);
    /// Adds a player of an earlier run.
    Player& restore(Player player) { return players.emplace_back(std::move(player)); }
    /// Adds a new player with the starting balance, without a session.
    Player& welcome();
    /// Loyalty points of new players. Values above 0 unlock games from the start.
    int startingLoyaltyPoints = 0;
    /// Replaces the player's session token.
    void openSession(Player& player, std::string address);

    static std::string newToken();
    static void setPassword(Player& player, const std::string& password);
    static bool hasPassword(const Player& player, const std::string& password);

    /// In the order of their ids.
    const std::deque<Player>& all() const { return players; }
    Player* find(const std::function<bool(const Player&)>& matches);
    /// The player who signs in with this address. Guests can give the same one for offers. Ignores the case, because
    /// on-screen keyboards begin with a capital letter.
    Player* findByEmail(const std::string& email);
    /// Null for an empty token.
    Player* findBySession(std::string_view session);

    /// Adds chips to the balance and updates the player's highest balances.
    static void grant(Player& player, Chips chips);
    static void grantTicket(Player& player, int series);
    static void notify(Player& player, boost::json::object notification);

private:
    /// A deque, because tables and services keep pointers to players.
    std::deque<Player> players;
};

}  // namespace localserver
