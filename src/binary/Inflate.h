#pragma once

#include <optional>
#include <string>

namespace binary {

/// What a zlib stream holds; bytes behind its end don't matter. Nothing when it is damaged or beyond all measure.
std::optional<std::string> inflate(std::string_view compressed);

}  // namespace binary
