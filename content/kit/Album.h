#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "content/kit/Atlas.h"
#include "content/kit/Tones.h"

namespace content {

/// What all screens share is installed with the app; games' and dialogs' packages are fetched from here. A package is
/// "dialog" or a game's folder such as "games/slot/hobbleford", and files lie in folders below it.
inline const std::string LOBBY = "packaged/lobby/textures/";
inline const std::string PACKAGES = "network/assets/downloadable/dynamic/vozudi_assets/";

/// Enough pixels a point, as a share of the album's, for what fills the stage or flashes by. It takes two fifths of the
/// memory, and no player sees it.
constexpr double SOFT = 0.65;

/// Where a drawing program puts what it makes. Paths are relative to the content folder, and begin with
/// "packaged" for what is installed with the app, or "network" for what it downloads.
class Album {
public:
    /// `scale` is how many pixels a point has in atlases. What was made is written into the list.
    Album(std::filesystem::path folder, std::filesystem::path list, double scale);

    double scale() const { return pixelsPerPoint; }
    /// The sheets and their tables are named after `path`. Large pictures may do with a share of the pixels.
    Atlas& atlas(const std::string& path, double share = 1) { return atlases.try_emplace(path, share).first->second; }
    /// A picture in a file of its own, as PNG, or as JPEG where the name says so. The app
    /// takes two pixels a point for granted there.
    void picture(const std::string& path, const Picture& picture, double pixelsPerPoint = 2);
    /// As loud at its loudest as `peak` says: 1 is all that there is.
    void sound(const std::string& path, const Track& track, double peak = 0.5);
    void png(const std::string& path, const Canvas& canvas);
    void file(const std::string& path, const std::string& bytes);

    /// Packs the atlases and writes the list.
    void finish();

private:
    std::filesystem::path reserve(const std::string& path);

    std::filesystem::path folder, list;
    double pixelsPerPoint;
    std::map<std::string, Atlas> atlases;
    std::vector<std::string> files;
};

}  // namespace content

/// What a drawing program consists of.
void draw(content::Album& album);
