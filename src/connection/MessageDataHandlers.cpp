/*
 * Reads single JSON values for message fields, mapping a missing key to the empty result of each
 * type, and prepares numbers for writing.
 */
#include "connection/MessageDataHandlers.h"

#include "core/Readers.h"

namespace connection {

double getNumber(const json::value* value) { return value ? numberOrNaN(*value) : NAN; }

std::string getString(const json::value* value) { return value && !value->is_structured() ? textOf(*value) : ""; }

bool getBoolean(const json::value* value) { return value && isFlagSet(*value); }

std::optional<ChipType> getChipType(const json::value* value) {
    return value ? ChipType::fromServerObject(*value) : std::nullopt;
}

const json::array* getArray(const json::value* value) { return value ? value->if_array() : nullptr; }

json::value formatNumber(double number) {
    // 2^63 is the first value above the range of `int64_t`, where the cast would be undefined. So
    // 5.0 becomes 5, while 2.5 and 1e19 stay doubles.
    constexpr double TOO_LARGE = 0x1p63;
    if (!std::isfinite(number)) return nullptr;
    if (std::trunc(number) == number && std::abs(number) < TOO_LARGE) return int64_t(number);
    return number;
}

}  // namespace connection
