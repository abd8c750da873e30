#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "content/kit/Atlas.h"
#include "content/kit/Tones.h"

namespace content {

/// Folders for atlases. `LOBBY` is installed with the app. `PACKAGES` holds the downloadable packages: "dialog" or a
/// game's folder such as "games/slot/hobbleford", with the files in subfolders.
inline const std::string LOBBY = "packaged/lobby/textures/";
inline const std::string PACKAGES = "network/assets/downloadable/dynamic/vozudi_assets/";

/// A reduced resolution for pictures that fill the stage or are visible only briefly, as a share of the album's scale.
/// It uses 42 % of the memory, and the difference isn't visible.
constexpr double SOFT = 0.65;

/// Collects and writes the output of a drawing program. Paths are relative to the content folder. They begin with
/// "packaged" for files that are installed with the app, or with "network" for files that it downloads.
class Album {
public:
    /// `scale` is the number of pixels per point in atlases. `list` is the file that will contain the names of all
    /// created files.
    Album(std::filesystem::path folder, std::filesystem::path list, double scale);

    double scale() const { return pixelsPerPoint; }
    /// Returns the atlas with this path and creates it if necessary. Its images and tables are named after the path.
    /// `share` reduces the resolution of large pictures.
    Atlas& atlas(const std::string& path, double share = 1) { return atlases.try_emplace(path, share).first->second; }
    /// Writes a single picture as PNG, or as JPEG if the path ends with ".jpg". By default, the app expects two pixels
    /// per point.
    void picture(const std::string& path, const Picture& picture, double pixelsPerPoint = 2);
    /// `peak` is the highest amplitude, from 0 to 1.
    void sound(const std::string& path, const Track& track, double peak = 0.5);
    void png(const std::string& path, const Canvas& canvas);
    void file(const std::string& path, const std::string& bytes);

    /// Packs the atlases and writes the list of files.
    void finish();

private:
    std::filesystem::path reserve(const std::string& path);

    std::filesystem::path folder, list;
    double pixelsPerPoint;
    std::map<std::string, Atlas> atlases;
    std::vector<std::string> files;
};

}  // namespace content

/// Each drawing program implements this function.
void draw(content::Album& album);
