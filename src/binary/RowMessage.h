#pragma once

#include <stdexcept>

namespace binary {

/// Thrown if a frame ends before its last field.
struct EndOfData : std::runtime_error {
    EndOfData() : std::runtime_error("End of data") {}
};

/// Converts a received number to a count. 0 if it is negative or NaN.
size_t toCount(double number);
/// The same for the number at the start of a text.
size_t leadingCount(std::string_view text);

/// A received frame without its "!", which is read sequentially.
class RowMessage {
public:
    static constexpr size_t HEADER_SIZE = 11;

    /// `bytes` starts with the header. If the body after it is incomplete, it is ignored, and must be added by
    /// `AddChunk`.
    explicit RowMessage(std::string_view bytes);
    void AddChunk(std::string_view bytes);
    size_t getLeft() const { return len - data.size(); }

    const std::string& id() const { return name; }
    size_t length() const { return len; }
    const std::string& headerString() const { return header; }
    /// The body at the time of the first call.
    const std::string& toString();

    void rewind() { position = 0; }
    bool eof() const { return position >= data.size(); }
    void skip(size_t bytes) { take(bytes); }
    std::string ExtractString(size_t bytes) { return std::string(take(bytes)); }
    /// Reads a text with a length prefix.
    std::string DecodeString() { return ExtractString(readLength()); }
    RowMessage ExtractRowMessage();
    /// Reads a big-endian number.
    template <class Number>
    Number read() {
        std::array<char, sizeof(Number)> bytes;
        std::ranges::copy(take(sizeof(Number)), bytes.rbegin());
        return std::bit_cast<Number>(bytes);
    }

    /// Moves to the typed records, and decompresses them if necessary. False if that was done before, or if their flag
    /// is missing.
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
