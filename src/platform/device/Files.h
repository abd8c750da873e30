#pragma once

#include "platform/event/Result.h"

namespace platform {

Result<std::string> readFile(const std::filesystem::path& file);
inline std::span<const uint8_t> bytesOf(std::string_view content) {
    return {reinterpret_cast<const uint8_t*>(content.data()), content.size()};
}

/// Writes a file that only this user can read. The file is replaced as a whole: after a crash, it has either its old or
/// its new content.
Result<void> replaceFile(const std::filesystem::path& file, std::string_view content);

}  // namespace platform
