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

    /// What the mail relay took, as it came.
    std::vector<std::string> mails;

    Players players;
    Tables tables{players};
    Tournaments tournaments{tables};

    /// With all its games.
    House();
};

}  // namespace localserver
