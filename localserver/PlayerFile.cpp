#include "localserver/PlayerFile.h"

#include <SQLiteCpp/Transaction.h>
#include <sqlite3.h>

#include "localserver/poker/PokerCalendar.h"

namespace localserver {

namespace fs = std::filesystem;

using boost::json::value;

namespace {

/// Members that are missing in the file keep their default values, because an earlier version may have written it.
template <class T>
void readMembers(const value& from, T& to) {
    using Members = boost::describe::describe_members<T, boost::describe::mod_public>;
    boost::mp11::mp_for_each<Members>([&](auto member) {
        using Type = std::remove_reference_t<decltype(to.*member.pointer)>;
        if (const value* const found = from.as_object().if_contains(member.name))
            to.*member.pointer = value_to<Type>(*found);
    });
}

/// Accepts invalid UTF-8 and deeply nested settings, because players can send both. A single record that can't be
/// parsed would cost all players their accounts.
value parseRecord(const std::string& record) {
    return boost::json::parse(record, {}, {.max_depth = 64, .allow_invalid_utf8 = true});
}

/// The player's data as if all tables and tournaments had closed.
Player recordOf(const House& house, const Player& player) {
    Player record = player;
    record.balance += house.tables.chipsOf(player);
    house.tournaments.refundUnfinished(player, record);
    return record;
}

/// Whether the content of the file caused the error, and not a full disk or missing permissions, for example.
bool isDamage(const std::exception& error) {
    const auto* const fromDatabase = dynamic_cast<const SQLite::Exception*>(&error);
    if (!fromDatabase) return true;
    return fromDatabase->getErrorCode() == SQLITE_NOTADB || fromDatabase->getErrorCode() == SQLITE_CORRUPT;
}

}  // namespace

/// Makes `value_to` use `readMembers` for all structures with a description.
template <class T, class = boost::describe::describe_members<T, boost::describe::mod_public>>
T tag_invoke(boost::json::value_to_tag<T>, const value& from) {
    T to;
    readMembers(from, to);
    return to;
}

std::unique_ptr<PlayerFile> PlayerFile::open(House& house, const fs::path& path) {
    std::error_code error;
    fs::create_directories(path.parent_path(), error);
    try {
        return std::make_unique<PlayerFile>(house, path);
    } catch (const std::exception& reason) {
        if (isDamage(reason)) {
            const fs::path renamed = path.string() + ".damaged";
            fs::rename(path, renamed, error);
            if (!error)
                std::clog << "The players can't be read (" << reason.what() << "). Their file is now " << renamed
                          << std::endl;
        }
    }
    try {
        return std::make_unique<PlayerFile>(house, path);
    } catch (const std::exception& reason) {
        std::clog << "The players can't be saved in " << path << ": " << reason.what() << std::endl;
        return nullptr;
    }
}

PlayerFile::PlayerFile(House& house, const fs::path& path)
    : house(house), database(path, SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE) {
    // Others must not read it, because it contains email addresses.
    std::error_code ignored;
    fs::permissions(path, fs::perms::owner_read | fs::perms::owner_write, ignored);
    // Don't wait for the disk at each save, because a busy disk would block the game tables.
    database.exec("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    database.exec("CREATE TABLE IF NOT EXISTS records (id INTEGER PRIMARY KEY, data TEXT NOT NULL)");
    SQLite::Statement rows(database, "SELECT data FROM records ORDER BY id");
    while (rows.executeStep()) records.push_back(rows.getColumn(0));
    if (records.empty()) return;

    std::vector<Player> players;
    for (const std::string& record : std::span(records).subspan(1))
        players.push_back(value_to<Player>(parseRecord(record)));
    readMembers(parseRecord(records.front()), house);
    // The schedule of the tournaments depends on `founded`, which has just changed.
    house.poker = std::make_unique<PokerCalendar>(house);
    for (Player& player : players) house.tournaments.restore(house.players.restore(std::move(player)));
}

void PlayerFile::save() try {
    write();
    hasFailed = false;
} catch (const std::exception& error) {
    // Try again after the next change, but don't repeat the message.
    if (!std::exchange(hasFailed, true)) std::clog << "The players can't be saved: " << error.what() << std::endl;
}

void PlayerFile::write() {
    std::vector<std::string> current{serialize(boost::json::value_from(house))};
    for (const Player& player : house.players.all())
        current.push_back(serialize(boost::json::value_from(recordOf(house, player))));

    SQLite::Transaction transaction(database);
    for (size_t id = 0; id < current.size(); ++id) {
        if (id < records.size() && records[id] == current[id]) continue;
        SQLite::Statement row(database, "REPLACE INTO records VALUES (?, ?)");
        row.bind(1, int64_t(id));
        row.bind(2, current[id]);
        row.exec();
    }
    transaction.commit();
    records = std::move(current);
}

}  // namespace localserver
