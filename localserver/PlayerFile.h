#pragma once

#include <SQLiteCpp/Database.h>

#include "localserver/House.h"

namespace localserver {

/// Keeps the players between two runs of the server, in an SQLite file. Its first record contains the described members
/// of the house, and each other record a player.
class PlayerFile {
public:
    /// Adds the players of the file to the house, or creates the file. A damaged file is renamed, and a new one is
    /// created. Returns null if the file can't be used, for example because the disk is full.
    static std::unique_ptr<PlayerFile> open(House& house, const std::filesystem::path& path);

    PlayerFile(House& house, const std::filesystem::path& path);

    /// Writes the changed records.
    void save();

private:
    void write();

    House& house;
    SQLite::Database database;
    /// The records in the file.
    std::vector<std::string> records;
    bool hasFailed = false;
};

}  // namespace localserver
