#pragma once

namespace connection {

/// Splits the received data into messages, however it is fragmented. Each message is "#", its length in seven digits,
/// and its text. Any other data between messages is skipped.
class RowMessagePipelineJSON {
public:
    void Feed(std::string_view bytes);

    /// The next complete text, if there is one. Valid until the next `Feed`.
    std::optional<std::string_view> next();

private:
    std::string received;
    size_t position = 0;
};

}  // namespace connection
