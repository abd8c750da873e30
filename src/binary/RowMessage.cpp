/*
 * Splits a received frame into its ID, length and body, then reads the body in sequence. Reads go
 * through take(), which throws EndOfData instead of passing the end. A body that arrives in pieces
 * must be completed with AddChunk() first.
 */
#include "binary/RowMessage.h"

#include "binary/Inflate.h"
#include "core/Logger.h"
#include "core/NumberToString.h"

namespace binary {

size_t toCount(double number) { return number > 0 ? size_t(std::min(number, 1e9)) : 0; }
// The text is cut at an exponent, so "1e9" counts as 1.
size_t leadingCount(std::string_view text) { return toCount(leadingNumber(text.substr(0, text.find_first_of("eE")))); }

RowMessage::RowMessage(std::string_view bytes) {
    if (bytes.size() < HEADER_SIZE) {
        Logger::log("A frame without a whole header", Logger::NETWORK_LOG);
        return;
    }
    header = "!" + std::string(bytes.substr(0, HEADER_SIZE));
    name = bytes.substr(0, 4);
    len = leadingCount(bytes.substr(4, 7));
    if (bytes.size() - HEADER_SIZE >= len) data = bytes.substr(HEADER_SIZE, len);
}

const std::string& RowMessage::toString() {
    if (!dataAsString) dataAsString = data;
    return *dataAsString;
}

void RowMessage::AddChunk(std::string_view bytes) { data += bytes.substr(0, getLeft()); }

std::string_view RowMessage::take(size_t bytes) {
    // The inner minimum keeps the subtraction from wrapping around if `position` is beyond a short
    // body.
    if (bytes > data.size() - std::min(position, data.size())) throw EndOfData();
    position += bytes;
    return std::string_view(data).substr(position - bytes, bytes);
}

RowMessage RowMessage::ExtractRowMessage() {
    const size_t whole = readLength();
    take(1);
    // The length includes the byte skipped above, so 20 leaves 19 to take. The maximum keeps a
    // length of 0 from wrapping around.
    return RowMessage(take(std::max<size_t>(whole, 1) - 1));
}

bool RowMessage::Decompress() {
    if (decompressed) return false;
    position = 4;  // the position of the flag, whatever was read before
    const char flag = take(1)[0];
    if (flag != 'Z') return flag == 'R';
    auto records = inflate(std::string_view(data).substr(5));
    if (!records) throw EndOfData();
    data = std::move(*records);
    position = 0;
    return decompressed = true;
}

}  // namespace binary
