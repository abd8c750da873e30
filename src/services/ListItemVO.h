#pragma once

#include <span>

#include "core/GameVO.h"

namespace services {

/// Where a row of a lobby list has what the item has.
struct ListField {
    enum Type { NUMBER, TEXT, FLAG, LIST, ANY };

    std::string_view key, name;
    Type type;
    /// What a row without the key means. Most often it means that nothing has changed.
    std::string_view unlessGiven = {};
};

/// A row of one of the lobby's lists. Its fields lie in `data`, by the names in the source file's tables: lists sort by
/// them, and games are launched with them.
class ListItemVO : public core::GameVO {
public:
    virtual ~ListItemVO() = default;

    /// What the row doesn't tell stays as it was.
    virtual void update(const boost::json::value& row);

    /// All that the server sent, under its own names.
    const boost::json::value& value() const;

protected:
    explicit ListItemVO(std::span<const ListField> fields);

    void take(const ListField& field);
    /// Of a game for chips, which tells its limit now and then. Answers the one that the row tells.
    std::string takeLimit();

private:
    const std::span<const ListField> fields;
};

// A row is an object of `id` and `value`; another item's `data` is one, too.

class PokerRingGameVO : public ListItemVO {
public:
    explicit PokerRingGameVO(const boost::json::value& row);
    void update(const boost::json::value& row) final;
};

class PokerFastTovraGameVO : public ListItemVO {
public:
    explicit PokerFastTovraGameVO(const boost::json::value& row);
    void update(const boost::json::value& row) final;
};

class PokerTournamentVO : public ListItemVO {
public:
    explicit PokerTournamentVO(const boost::json::value& row);
    void update(const boost::json::value& row) final;
};

using PokerSnGVO = PokerTournamentVO;

/// A slot tournament.
class CasinoGameVO : public ListItemVO {
public:
    explicit CasinoGameVO(const boost::json::value& row);
};

}  // namespace services
