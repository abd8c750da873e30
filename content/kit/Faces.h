#pragma once

#include <filesystem>
#include <string>

namespace content {

/// The file of an installed face, by its full name: "Lato Heavy".
std::filesystem::path faceFile(const std::string& fullName);

}  // namespace content
