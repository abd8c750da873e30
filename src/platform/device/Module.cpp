#include "platform/device/Module.h"

#include <SDL.h>

namespace platform {

namespace {

namespace fs = std::filesystem;

fs::path programFolder() {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
    std::error_code ignored;
    return fs::canonical(folder ? folder.get() : "", ignored);
}

}  // namespace

bool Module::isInProgramFolder(const fs::path& file) {
    std::error_code ignored;
    const fs::path folder = programFolder(),
                   relative = weakly_canonical(folder / file, ignored).lexically_relative(folder);
    return !folder.empty() && !relative.empty() && *relative.begin() != "..";
}

Result<Module> Module::open(const fs::path& file) {
    if (!isInProgramFolder(file)) return Error{file.string() + " doesn't belong to the app"};
    void* const library = SDL_LoadObject((programFolder() / file).c_str());
    if (!library) return Error{SDL_GetError()};
    return Module(library);
}

}  // namespace platform
