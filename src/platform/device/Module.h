#pragma once

#include <SDL_loadso.h>

#include "platform/event/Result.h"

namespace platform {

/// A dynamic library. It is never unloaded, because objects created by it may still exist.
class Module {
public:
    /// Whether a path, relative to the program's folder, is inside that folder. Libraries elsewhere can't be trusted.
    static bool isInProgramFolder(const std::filesystem::path& file);
    /// Opens a library in the program's folder only.
    static Result<Module> open(const std::filesystem::path& file);

    /// Returns null if there is no such function.
    template <class Function>
    Function* function(const char* name) const {
        return reinterpret_cast<Function*>(SDL_LoadFunction(library, name));
    }

private:
    explicit Module(void* library) : library(library) {}

    void* library;
};

}  // namespace platform
