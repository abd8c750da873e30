#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace localserver {

/// Hundredths of a play chip.
using Chips = int64_t;

/// As tables write it.
boost::json::object toJson(Chips chips, std::string_view currency = "PLAY");
/// As a player reads it, in whole chips: 20,000.
std::string toText(Chips chips);
/// Of whole chips, as an app writes them. No house has as many as a text may tell.
Chips toChips(const std::string& text);

/// What the house has offered a player, and what became of it.
struct Dealings {
    /// How many times a pack's chips an open offer brings, by its id.
    std::map<std::string, double> offers;
    /// Offers, campaigns and codes that count no more.
    std::set<std::string> used;
    int logins = 0;
};

/// A puzzle that a player has started.
struct Collection {
    /// Its place in `PUZZLES`.
    size_t puzzle = 0;
    /// Of this attempt.
    int id = 0;
    /// In seconds of the house's clock.
    int64_t ends = 0;
    /// Which of its pieces are there, from 0.
    std::set<int> found;
    /// After how many of the player's rounds the next one comes.
    int nextPiece = 0;
};

/// How far a player has come, and what the house gave for it.
struct Progress {
    int sessions = 0, rounds = 0;
    /// On which day the wheel was last spun, and on how many one after the other.
    int64_t wheelDay = 0;
    int wheelDays = 0, freeSpins = 0;
    int finishedPuzzles = 0;
    /// By the names of their pictures.
    std::set<std::string> badges;
    std::optional<Collection> puzzle;
    /// Puzzles that have ended, oldest first, as apps list them.
    boost::json::array puzzles;
};

struct Player {
    int id = 0;
    /// What others see.
    std::string name;
    /// What an app shows instead of the player's password, once it is signed in.
    std::string session;
    int avatar = 1;
    Chips balance = 0;

    /// What a player signs in with: an address and a password, a device, or the social network.
    std::string email, password, device, networkId;
    /// Where the session was opened from.
    std::string address;
    std::string status = "ACTIVE";
    /// Chosen by the player; until then nobody is asked for it.
    std::string nickname;
    bool isNew = true, hasOptedIn = false;

    /// On which day the player last sent chips to a friend, by the friend's id in the social network.
    std::map<std::string, int64_t> gifts;

    struct Note {
        std::string colour, text;
    };
    /// What the player has noted about others at the poker tables, by their names.
    std::map<std::string, Note> notes;

    /// Game types, the latest first.
    std::vector<int> lastPlayed;

    int rewardPoints = 0, loyaltyPoints = 0;
    /// What the app keeps here: switches and bet shortcuts.
    boost::json::object settings;
    /// What the app is told at its next question, oldest first.
    boost::json::array notifications;
    /// When the next bonus is due, in seconds of the house's clock, and which one that is.
    int64_t bonusDue = 0;
    int bonusId = 1;

    /// For poker tournaments: the series that each is good for, by the ticket's number.
    std::map<int, int> tickets;

    Dealings dealings;
    Progress progress;
    /// The number of the casino's rewards card, and what it was spent on, oldest first.
    std::string rewardsCard;
    boost::json::array rewards;

    Chips mostChips = 0, biggestWin = 0;
    int wins = 0;
};

class Players {
public:
    /// Somebody who is signed in already.
    Player& add(std::string name, Chips balance);
    /// With the chips that the house gives to a newcomer.
    Player& welcome();
    /// Above 0 they find games open that others have to reach first.
    int newcomersLoyalty = 0;
    /// Ends the player's session, if there is one, and begins another.
    void openSession(Player& player, std::string address);

    static std::string newToken();

    Player* find(const std::function<bool(const Player&)>& matches);
    /// Nobody has an empty one.
    Player* findBySession(std::string_view session);

    /// Chips that a player won or was given, told by a notification if there is one.
    static void grant(Player& player, Chips chips);
    static void grantTicket(Player& player, int series);
    static void notify(Player& player, boost::json::object notification);

private:
    /// Tables and services point at players, so nobody ever moves.
    std::deque<Player> players;
};

}  // namespace localserver
