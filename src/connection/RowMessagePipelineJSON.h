#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace connection {

/// Cuts what comes in into the texts of its messages, wherever the pieces begin and end. Each text
/// follows a "#" and its length in seven digits; whatever else stands between two of them is skipped.
class RowMessagePipelineJSON {
public:
    void Feed(std::string_view bytes);

    /// The next text, once all of it is there. It lasts until more is fed.
    std::optional<std::string_view> next();

private:
    std::string received;
    size_t position = 0;
};

}  // namespace connection
