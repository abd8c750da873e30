#pragma once

#include "core/GameVO.h"

namespace services {

/// Maps a key of a row to a field of the item.
struct ListField {
    enum Type { NUMBER, TEXT, FLAG, LIST, ANY };

    std::string_view key, name;
    Type type;
    /// The value if the row lacks the key. If empty, the field stays unchanged.
    std::string_view defaultValue = {};
};

/// A row of a lobby list. Its fields are in `data`, by the names in the tables of the source file, and are used for
/// sorting and for launching games.
class ListItemVO : public GameVO {
public:
    virtual ~ListItemVO() = default;

    /// Fields that the row lacks stay unchanged.
    virtual void update(const boost::json::value& row);

    /// The row as the server sent it, with the server's keys.
    const boost::json::value& value() const;

protected:
    explicit ListItemVO(std::span<const ListField> fields);

    void readField(const ListField& field);
    /// Updates the limit, if the row has one. Returns the row's limit or an empty text.
    std::string readLimit();

private:
    const std::span<const ListField> fields;
};

// Each constructor takes an object with `id` and `value`, such as a row or the `data` of another item.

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
