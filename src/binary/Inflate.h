#pragma once

namespace binary {

/// Decompresses a zlib stream. Bytes after its end are ignored. Unset if the stream is damaged or exceeds 64 MB.
std::optional<std::string> inflate(std::string_view compressed);

}  // namespace binary
