#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "content/kit/Canvas.h"

namespace content {

/// An image with many pictures, and the table rows with their positions in pixels.
struct Sheet {
    Canvas canvas;
    std::string rows;
};

/// Pictures that are packed into common images and found by name.
class Atlas {
public:
    /// `share` is the resolution as a share of the album's scale.
    explicit Atlas(double share = 1) : pixelShare(share) {}
    double share() const { return pixelShare; }

    void add(const std::string& name, const Picture& picture);
    /// Adds a numbered sequence: the prefix and 001, 002 and so on.
    void add(const std::string& prefix, const std::vector<Picture>& pictures);
    /// Adds a sequence in which pictures can occur several times. `order` contains their indices. The index −1 leaves a
    /// number out, because another atlas has its picture. Each picture is stored only once.
    void add(const std::string& prefix, const std::vector<Picture>& pictures, const std::vector<int>& order) {
        add(pictures, {{prefix, order}});
    }
    /// Adds several sequences that share pictures.
    void add(const std::vector<Picture>& pictures, const std::map<std::string, std::vector<int>>& sequences);

    std::vector<Sheet> pack(double scale) const;

private:
    struct Named {
        Picture picture;
        std::vector<std::string> names;
    };
    void reserve(const std::string& name);

    double pixelShare;
    std::vector<Named> pictures;
    std::set<std::string> names;
};

}  // namespace content
