#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

#include "platform/event/Result.h"

namespace platform {

Result<std::string> readFile(const std::filesystem::path& file);
inline std::span<const uint8_t> bytesOf(std::string_view content) {
    return {reinterpret_cast<const uint8_t*>(content.data()), content.size()};
}

/// Writes a file as a whole, for this user alone. Whatever happens meanwhile, a crash included, the file
/// holds either what it held before or all of the new content.
Result<void> replaceFile(const std::filesystem::path& file, std::string_view content);

}  // namespace platform
