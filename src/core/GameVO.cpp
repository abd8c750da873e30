#include "core/GameVO.h"

#include "core/Readers.h"

namespace core {

std::string GameVO::text(std::string_view key) const {
    const boost::json::value* value = data.if_contains(key);
    return value ? textOf(*value) : "";
}

double GameVO::number(std::string_view key) const {
    const boost::json::value* value = data.if_contains(key);
    return value ? numberOf(*value) : 0;
}

}  // namespace core
