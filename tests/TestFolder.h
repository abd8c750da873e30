#pragma once

#include <cstdlib>

#include "platform/device/Application.h"

/// An empty temporary folder in which the app stores its data during the test.
class TestFolder {
public:
    TestFolder() {
        std::string pattern = std::filesystem::temp_directory_path() / "testXXXXXX";
        folder = mkdtemp(pattern.data());
        platform::Application::instance().setStorageFolder(folder);
    }
    ~TestFolder() {
        // Processes of the browser engine run slightly longer than its pages and may still write files, so try again.
        std::error_code error;
        do std::filesystem::remove_all(folder, error);
        while (error == std::errc::directory_not_empty);
    }

    std::filesystem::path operator/(const std::filesystem::path& name) const { return folder / name; }
    const std::filesystem::path& path() const { return folder; }

private:
    std::filesystem::path folder;
};
