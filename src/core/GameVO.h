#pragma once

#include <boost/json.hpp>
#include <memory>
#include <string>
#include <string_view>

namespace core {

/// What a tap in the lobby launches: a game of the line-up, a row of a list, a tournament that starts. It is one
/// shared record, read by everybody from the line-up to the game; what one of them adds, all see.
class GameVO {
public:
    explicit GameVO(boost::json::object data = {}) : data(std::move(data)) {}

    /// "381", whether the server sent a number or a text.
    std::string id() const { return text("id"); }
    std::string name() const { return text("name"); }
    /// One of the launch types, by which the main class finds the scene.
    std::string launchType() const { return text("launchType"); }

    bool has(std::string_view key) const { return data.contains(key); }
    /// A number is written as the server meant it. Without a value it is empty.
    std::string text(std::string_view key) const;
    /// 0 without a value that can be read as one.
    double number(std::string_view key) const;

    boost::json::object data;
};

using GameVOPtr = std::shared_ptr<GameVO>;

}  // namespace core
