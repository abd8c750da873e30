#pragma once

#include <ctime>
#include <filesystem>
#include <optional>
#include <string>

#include "localserver/Tournaments.h"

namespace localserver {

/// The app's newest version, as the stores have it.
struct Release {
    std::string version, url, description, date, copyright, company;
};

/// The store that the phone's maker has for its apps.
struct Till {
    struct Order {
        std::string product, signature;
        bool isGranted = false, isConsumed = false;
    };
    std::map<std::string, Order> orders;
    /// What the app has asked about, with commas between.
    std::string products;
    /// Why it sells nothing: "cancelled", "deferred" or an error. Empty while it sells.
    std::string mood;
};

/// It grows with every spin until somebody wins it.
struct Jackpot {
    Chips amount;
    int64_t started = 1;
    /// The last time, if there was one.
    int64_t won = 0;
    Chips winAmount = 0;
    std::string winner;

    void win(std::string name, int64_t now) {
        winner = std::move(name);
        won = now;
        winAmount = amount;
    }
};

/// What the services and tables know.
struct House {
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
    /// Who signs in to the social network on the app's device, by their place in `PEOPLE`; -1 changes their mind.
    int networkPlayer = 0;
    /// Whether new players are shown around.
    bool leadsNewcomers = true;

    /// Seconds since 1970. Tests move it with the app's time.
    int64_t now() const { return std::time(nullptr) + ahead; }
    int64_t ahead = 0;

    Till till;
    /// Rapid, super and mega.
    std::array<Jackpot, 3> jackpots{{{1'000'00}, {5'000'00}, {25'000'00}}};
    /// What the mail relay took, as it came.
    std::vector<std::string> mails;

    Players players;
    Tables tables{players};
    Tournaments tournaments{tables};

    /// With all its games.
    House();
};

}  // namespace localserver
