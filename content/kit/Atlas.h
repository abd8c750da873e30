#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "content/kit/Canvas.h"

namespace content {

/// One picture with many on it, and a table that tells where, in pixels.
struct Sheet {
    Canvas canvas;
    std::string rows;
};

/// Pictures that are packed onto common sheets, and found by their names.
class Atlas {
public:
    /// With so many of the album's pixels a point.
    explicit Atlas(double share = 1) : pixelShare(share) {}
    double share() const { return pixelShare; }

    void add(const std::string& name, const Picture& picture);
    /// A numbered sequence: `prefix` 001, 002 and so on.
    void add(const std::string& prefix, const std::vector<Picture>& pictures);
    /// A sequence that shows some pictures more than once, in this order from 0. Each lies on its sheet once.
    /// Where the order says -1, another atlas has the picture.
    void add(const std::string& prefix, const std::vector<Picture>& pictures, const std::vector<int>& order) {
        add(pictures, {{prefix, order}});
    }
    /// Several, which share pictures.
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
