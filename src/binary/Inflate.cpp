/*
 * Decompresses into a buffer that grows until the result fits, because its size isn't known
 * beforehand.
 */
#include "binary/Inflate.h"

#include <zlib.h>

namespace binary {

std::optional<std::string> inflate(std::string_view compressed) {
    constexpr size_t MAX_BYTES = 64 << 20;
    std::string plain;
    // Six attempts, from 64 KB to exactly 64 MB.
    for (size_t size = 1 << 16; size <= MAX_BYTES; size *= 4) {
        plain.resize(size);
        uLongf length = size;
        const int result = uncompress(reinterpret_cast<Bytef*>(plain.data()), &length,
                                      reinterpret_cast<const Bytef*>(compressed.data()), compressed.size());
        plain.resize(length);
        if (result == Z_OK) return plain;
        // After other errors, a larger buffer wouldn't help.
        if (result != Z_BUF_ERROR) return std::nullopt;
    }
    return std::nullopt;
}

}  // namespace binary
