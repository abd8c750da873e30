#pragma once

namespace core {

/// The data for launching something from the lobby: a game, a row of a list or a tournament. The record is shared by
/// all code between the lobby and the game, so changes are visible to all of it.
class GameVO {
public:
    explicit GameVO(boost::json::object data = {}) : data(std::move(data)) {}

    /// For example "381". The server sends a number or a text.
    std::string id() const { return text("id"); }
    std::string name() const { return text("name"); }
    /// The app uses this type to find the scene.
    std::string launchType() const { return text("launchType"); }

    bool has(std::string_view key) const { return data.contains(key); }
    /// Numbers are converted to text. Returns an empty string if there is no value.
    std::string text(std::string_view key) const;
    /// Returns 0 if there is no value or it isn't a number.
    double number(std::string_view key) const;

    boost::json::object data;
};

using GameVOPtr = std::shared_ptr<GameVO>;

}  // namespace core
