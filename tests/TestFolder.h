#pragma once

#include <cstdlib>
#include <filesystem>

#include "platform/device/Application.h"

/// An empty folder that lasts as long as the test, and holds what the app stores meanwhile.
class TestFolder {
public:
    TestFolder() {
        std::string pattern = std::filesystem::temp_directory_path() / "testXXXXXX";
        folder = mkdtemp(pattern.data());
        platform::Application::instance().setStorageFolder(folder);
    }
    ~TestFolder() {
        // Processes of the browser engine outlive its pages by a moment, and write on meanwhile.
        std::error_code error;
        do std::filesystem::remove_all(folder, error);
        while (error == std::errc::directory_not_empty);
    }

    std::filesystem::path operator/(const std::filesystem::path& name) const { return folder / name; }
    const std::filesystem::path& path() const { return folder; }

private:
    std::filesystem::path folder;
};
