#pragma once

namespace platform {

/// The first row of a table whose `key` has this value, or null:
///
///     if (const auto* badge = findIn(BADGES, modifier, &Badge::modifier)) show(badge->texture);
template <class Table, class Value, class Key>
auto* findIn(Table& table, const Value& value, Key key) {
    const auto row = std::ranges::find(table, value, key);
    return row == std::end(table) ? nullptr : &*row;
}

/// For a table of pairs, whose first values are the keys.
template <class Table, class Value>
auto* findIn(Table& table, const Value& value) {
    return findIn(table, value, [](const auto& row) { return row.first; });
}

}  // namespace platform
