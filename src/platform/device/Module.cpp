#include "platform/device/Module.h"

#include <SDL.h>

#include <memory>

namespace platform {

namespace {

namespace fs = std::filesystem;

fs::path programFolder() {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
    std::error_code unknown;
    return fs::canonical(folder ? folder.get() : "", unknown);
}

}  // namespace

bool Module::isOwn(const fs::path& file) {
    std::error_code unknown;
    const fs::path folder = programFolder(), way = weakly_canonical(folder / file, unknown).lexically_relative(folder);
    return !folder.empty() && !way.empty() && *way.begin() != "..";
}

Result<Module> Module::open(const fs::path& file) {
    if (!isOwn(file)) return Error{file.string() + " doesn't belong to the app"};
    void* const library = SDL_LoadObject((programFolder() / file).c_str());
    if (!library) return Error{SDL_GetError()};
    return Module(library);
}

}  // namespace platform
