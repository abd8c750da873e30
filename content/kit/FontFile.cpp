#include "content/kit/FontFile.h"

#include <fontconfig/fontconfig.h>

#include <stdexcept>

namespace content {

std::filesystem::path fontFile(const std::string& fullName) {
    const auto name = reinterpret_cast<const FcChar8*>(fullName.c_str());
    const auto wanted = FcPatternBuild(nullptr, FC_FULLNAME, FcTypeString, name, nullptr);
    const auto details = FcObjectSetBuild(FC_FILE, nullptr);
    const auto found = FcFontList(nullptr, wanted, details);

    std::filesystem::path file;
    for (int i = 0; i < found->nfont; ++i) {
        FcChar8* path = nullptr;
        FcPatternGetString(found->fonts[i], FC_FILE, 0, &path);
        // A typeface may be installed twice, in any order. Take the first file by name, so that the result is always
        // the same.
        const std::filesystem::path candidate(reinterpret_cast<const char*>(path));
        if (file.empty() || candidate < file) file = candidate;
    }
    FcFontSetDestroy(found);
    FcObjectSetDestroy(details);
    FcPatternDestroy(wanted);
    if (file.empty()) throw std::runtime_error("The face \"" + fullName + "\" is not installed.");
    return file;
}

}  // namespace content
