#include "platform/device/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

namespace platform {

namespace {

Error failure(const std::filesystem::path& file) { return {file.string() + ": " + std::strerror(errno)}; }

bool writeAndSync(const std::filesystem::path& file, std::string_view content) {
    const int descriptor = ::open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    std::FILE* const stream = descriptor < 0 ? nullptr : ::fdopen(descriptor, "wb");
    if (!stream) return false;
    // An empty `string_view` may have a null pointer, which `fwrite` doesn't allow.
    const bool isAccepted = content.empty() || std::fwrite(content.data(), 1, content.size(), stream) == content.size();
    const bool isWritten = isAccepted && std::fflush(stream) == 0 && ::fsync(descriptor) == 0;
    return std::fclose(stream) == 0 && isWritten;
}

}  // namespace

Result<std::string> readFile(const std::filesystem::path& file) {
    // Fails for a folder, which a stream would open.
    std::error_code unreadable;
    const auto size = std::filesystem::file_size(file, unreadable);
    if (unreadable) return Error{file.string() + ": " + unreadable.message()};
    std::string content(size, '\0');
    if (!std::ifstream(file, std::ios::binary).read(content.data(), std::streamsize(size))) return failure(file);
    return content;
}

Result<void> replaceFile(const std::filesystem::path& file, std::string_view content) {
    const std::filesystem::path temporary = file.string() + ".new";
    if (writeAndSync(temporary, content) && std::rename(temporary.c_str(), file.c_str()) == 0) return {};
    const Error error = failure(file);
    std::remove(temporary.c_str());
    return error;
}

}  // namespace platform
