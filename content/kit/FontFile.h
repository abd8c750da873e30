#pragma once

#include <filesystem>
#include <string>

namespace content {

/// The file of an installed typeface with this full name, such as "Lato Heavy".
std::filesystem::path fontFile(const std::string& fullName);

}  // namespace content
