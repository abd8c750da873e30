#pragma once

#include <map>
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
    void add(const std::string& name, const Picture& picture);
    /// A numbered sequence: `prefix` 001, 002 and so on.
    void add(const std::string& prefix, const std::vector<Picture>& pictures);

    std::vector<Sheet> pack(double scale) const;

private:
    std::map<std::string, Picture> pictures;
};

}  // namespace content
