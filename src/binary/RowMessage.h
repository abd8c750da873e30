#pragma once

#include <optional>
#include <stdexcept>
#include <string>

namespace binary {

/// A frame ended before its fields did.
struct EndOfData : std::runtime_error {
    EndOfData() : std::runtime_error("End of data") {}
};

/// How many a received number counts: whole ones, and none for what is no number or below 0.
size_t asCount(double number);
/// The same for the digits that a text begins with.
size_t leadingCount(std::string_view text);

/// One received frame without its "!", read front to back.
class RowMessage {
public:
    static constexpr size_t HEADER_SIZE = 11;

    /// The header, and the body if it is there as a whole. Otherwise it comes in chunks, from its start.
    explicit RowMessage(std::string_view bytes);
    void AddChunk(std::string_view bytes);
    size_t getLeft() const { return len - data.size(); }

    const std::string& id() const { return name; }
    size_t length() const { return len; }
    const std::string& headerString() const { return header; }
    /// The body as it was when this was first asked.
    const std::string& toString();

    void rewind() { position = 0; }
    bool eof() const { return position >= data.size(); }
    void skip(size_t bytes) { take(bytes); }
    std::string ExtractString(size_t bytes) { return std::string(take(bytes)); }
    /// A text with its length in front.
    std::string DecodeString() { return ExtractString(readLength()); }
    RowMessage ExtractRowMessage();
    /// Big-endian.
    template <class Number>
    Number read() {
        std::array<char, sizeof(Number)> bytes;
        std::ranges::copy(take(sizeof(Number)), bytes.rbegin());
        return std::bit_cast<Number>(bytes);
    }

    /// Goes to the typed records, and inflates compressed ones. False when that was done before, or no mark is there.
    bool Decompress();

private:
    std::string_view take(size_t bytes);
    size_t readLength() { return leadingCount(take(4)); }

    std::string name, header;
    size_t len = 0;
    std::string data;
    std::optional<std::string> dataAsString;
    size_t position = 0;
    bool decompressed = false;
};

}  // namespace binary
