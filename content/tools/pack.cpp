#include <glib.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "content/kit/Album.h"

namespace fs = std::filesystem;
using content::PACKAGES;

namespace {

using Files = std::set<fs::path>;

Files readLists(char** first, char** last) {
    std::map<fs::path, fs::path> makers;
    for (; first != last; ++first) {
        std::ifstream list(*first);
        for (std::string path; std::getline(list, path);) {
            const auto [known, isNew] = makers.emplace(path, *first);
            if (isNew) continue;
            // One of the programs has overwritten the other's file. Without their lists, the build runs both again.
            for (const fs::path& maker : {known->second, fs::path(*first)}) fs::remove(maker);
            throw std::runtime_error(path + " is made by " + known->second.stem().string() + " and by " +
                                     fs::path(*first).stem().string() + ".");
        }
    }
    Files files;
    for (const auto& [file, maker] : makers) files.insert(file);
    return files;
}

/// Deletes files that no program creates any more, and the folders that this leaves empty.
void deleteOldFiles(const fs::path& content, const Files& files) {
    for (const char* part : {"packaged", "network"}) {
        if (!exists(content / part)) continue;
        Files old;
        for (const auto& entry : fs::recursive_directory_iterator(content / part))
            if (entry.is_regular_file() && !files.contains(entry.path().lexically_relative(content)))
                old.insert(entry.path());
        for (const fs::path& file : old) {
            fs::remove(file);
            for (fs::path folder = file.parent_path(); fs::is_empty(folder); folder = folder.parent_path())
                fs::remove(folder);
        }
    }
}

/// Files that a dialog downloads only when it opens.
bool isFetchedLater(const fs::path& file) {
    return std::ranges::any_of(std::array{"dialog/buychips/", "dialog/friends/connect/", "dialog/friends/invite/"},
                               [&](const char* folder) { return file.string().starts_with(folder); });
}

/// Returns "dialog", or a game's folder such as "games/slot/hobbleford".
fs::path packageOf(const fs::path& file) {
    auto part = file.begin();
    fs::path package = *part++;
    if (package == "games")
        for (int i = 0; i < 2; ++i) package /= *part++;
    return package;
}

std::string read(const fs::path& file) {
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    return bytes.str();
}

/// Writes a folder's entry in the descriptor. The version depends on the contents of the files; the app downloads a
/// folder again when its version has changed.
void describe(std::ostream& descriptor, const fs::path& root, const fs::path& folder, const Files& names) {
    std::ostringstream rows;
    const auto sum = g_checksum_new(G_CHECKSUM_SHA256);
    for (const fs::path& name : names) {
        const std::string bytes = read(root / folder / name), text = name.string();
        g_checksum_update(sum, reinterpret_cast<const guchar*>(text.c_str()), gssize(text.size() + 1));
        g_checksum_update(sum, reinterpret_cast<const guchar*>(bytes.data()), gssize(bytes.size()));
        rows << "    <BinaryDataLoader name=\"" << text << "\" url=\"" << text << "\" estimatedBytes=\"" << bytes.size()
             << "\"/>\n";
    }
    descriptor << "  <folder path=\"" << folder.string() << "\" version=\""
               << std::string(g_checksum_get_string(sum)).substr(0, 12) << "\">\n"
               << rows.str() << "  </folder>\n";
    g_checksum_free(sum);
}

void writeDescriptors(const fs::path& content, const Files& files) {
    std::map<fs::path, std::map<fs::path, Files>> packages;
    for (const fs::path& file : files) {
        const fs::path inside = file.lexically_relative(PACKAGES);
        if (*inside.begin() != ".." && !isFetchedLater(inside))
            packages[packageOf(inside)][inside.parent_path()].insert(inside.filename());
    }

    for (const auto& [package, folders] : packages) {
        std::ofstream descriptor(content / PACKAGES / package / "descriptor.xml");
        descriptor << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<package>\n";
        for (const auto& [folder, names] : folders) {
            // The app deletes a folder with all its contents before it downloads it again, so folders must not be
            // nested.
            for (const auto& [other, ignored] : folders)
                if (folder == package || (other != folder && *other.lexically_relative(folder).begin() != ".."))
                    throw std::runtime_error(folder.string() + " may hold files or folders, not both.");
            describe(descriptor, content / PACKAGES, folder, names);
        }
        if (!(descriptor << "</package>\n").flush())
            throw std::runtime_error("Can't write the descriptor of " + package.string());
    }
}

}  // namespace

/// Arguments: CONTENT LIST... Deletes files that aren't in the lists, and writes the descriptors of the packages.
int main(int count, char** arguments) try {
    if (count < 2) throw std::invalid_argument("Expected arguments: CONTENT LIST...");
    const Files files = readLists(arguments + 2, arguments + count);
    deleteOldFiles(arguments[1], files);
    writeDescriptors(arguments[1], files);
} catch (const std::exception& error) {
    std::cerr << arguments[0] << ": " << error.what() << '\n';
    return EXIT_FAILURE;
}
