/*
 * Buffers the received bytes and cuts them into messages by their length prefix. `next` only moves
 * `position` forward, and `Feed` later removes the consumed part, so the returned views stay valid
 * in between.
 */
#include "connection/RowMessagePipelineJSON.h"

#include <charconv>

namespace connection {

namespace {

constexpr size_t HEADER = 8;

/// 0 if it isn't a number.
size_t readLength(std::string_view header) {
    // Stays 0 if no digits follow the "#". Such a header gives an empty text and is skipped.
    size_t length = 0;
    std::from_chars(header.data() + 1, header.data() + HEADER, length);
    return length;
}

}  // namespace

void RowMessagePipelineJSON::Feed(std::string_view bytes) {
    // Erasing once here, instead of after each message, avoids moving the rest of the buffer
    // repeatedly.
    received.erase(0, position);
    position = 0;
    received += bytes;
}

std::optional<std::string_view> RowMessagePipelineJSON::next() {
    // Skips to the next "#", or to the end if there is none, so that stray data is removed by the
    // next `Feed`.
    position = std::min(received.find('#', position), received.size());
    const std::string_view rest = std::string_view(received).substr(position);
    if (rest.size() < HEADER) return std::nullopt;

    const size_t length = readLength(rest);
    // `position` stays at the "#", so the same header is read again when more data has arrived.
    // With "#0000012" and 5 characters, 13 of the 20 needed bytes are there.
    if (rest.size() < HEADER + length) return std::nullopt;
    position += HEADER + length;
    return rest.substr(HEADER, length);
}

}  // namespace connection
