#pragma once

#include <SDL_loadso.h>

#include <filesystem>
#include <string>

#include "platform/event/Result.h"

namespace platform {

/// A library that the app opens while it runs. It stays until the app ends: nobody knows what is still made of it.
class Module {
public:
    /// Whether a path, told from the program's folder, stays in it. What lies elsewhere may be anybody's.
    static bool isOwn(const std::filesystem::path& file);
    /// Opens only the app's own.
    static Result<Module> open(const std::filesystem::path& file);

    /// Null when it has none of that name.
    template <class Function>
    Function* function(const char* name) const {
        return reinterpret_cast<Function*>(SDL_LoadFunction(library, name));
    }

private:
    explicit Module(void* library) : library(library) {}

    void* library;
};

}  // namespace platform
