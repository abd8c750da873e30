/*
 * Checks how the application reads its version, describes the device, opens addresses and starts
 * programs. Files and scripts lie in temporary folders. Two tests use setBrowser() to put a
 * function of their own in place of the real browser, and startProgram() goes through that
 * function too. The last test lets a real process start, which it finds through PATH.
 */
#include "platform/device/Application.h"

#include <gmock/gmock.h>

#include "platform/device/Files.h"
#include "tests/TestFolder.h"

namespace platform {

namespace {

Application& app() { return Application::instance(); }

TEST(ApplicationTest, ReadsItsVersion) {
    const TestFolder folder;
    const std::string whole = "<application><id>app</id><versionNumber>2.10.3</versionNumber></application>";
    setenv("APP_PACKAGED_FOLDER", (folder / "packaged").c_str(), true);
    EXPECT_THROW(app().version(), std::runtime_error);
    // The first 50 letters end inside the closing tag of the version, right after a complete
    // "2.10.3". A number from a file that was cut off must still be refused. The error has to name
    // the file, and a failed attempt must not spoil the later one.
    for (const std::string& broken :
         {std::string(), whole.substr(0, 50), std::string("<application><id>app</id></application>")}) {
        ASSERT_TRUE(replaceFile(folder / "application.xml", broken));
        try {
            app().version();
            ADD_FAILURE() << broken;
        } catch (const std::runtime_error& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr("application.xml")) << broken;
        }
    }
    ASSERT_TRUE(replaceFile(folder / "application.xml", whole));
    EXPECT_EQ(app().version(), "2.10.3");
}

TEST(ApplicationTest, DetectsTheDevice) {
    const Capabilities& device = app().capabilities();
    EXPECT_TRUE(device.os.starts_with("Linux ")) << device.os;
    EXPECT_FALSE(device.manufacturer.empty());
    EXPECT_GT(device.screenWidth, device.screenHeight);
    EXPECT_GT(device.screenHeight, 0);
}

TEST(ApplicationTest, OpensOnlyAllowedAddresses) {
    std::vector<std::string> opened;
    app().setBrowser([&](const std::string& url) { return opened.push_back(url), true; });
    for (const char* url :
         {"https://play.example/a?b=c&d=%20", "HTTP://x", "mailto:help@play.example", "market://details"})
        EXPECT_TRUE(app().openUrl(url)) << url;
    for (const char* url : {"file:///etc/passwd", "javascript:alert(1)", "--help", "https", "", " https://x"})
        EXPECT_FALSE(app().openUrl(url)) << url;
    // Letters that aren't allowed in an address are escaped byte by byte, so "ü" becomes %C3%BC.
    // The existing %20 in the first address stays as it is and doesn't become %2520.
    EXPECT_TRUE(app().openUrl("https://x/\"a b\"\n\xC3\xBC"));
    EXPECT_THAT(opened, testing::ElementsAre("https://play.example/a?b=c&d=%20", "HTTP://x", "mailto:help@play.example",
                                             "market://details", "https://x/%22a%20b%22%0A%C3%BC"));
}

TEST(ApplicationTest, StartsProgramsInTheirFolder) {
    const TestFolder folder;
    const auto before = std::filesystem::current_path();
    std::filesystem::path during;
    // Notes the working folder during the call and reports a failure, because the old folder must
    // come back even if the program doesn't start.
    app().setBrowser([&](const std::string&) { return during = std::filesystem::current_path(), false; });
    EXPECT_FALSE(app().startProgram(folder / "setup.exe"));
    EXPECT_EQ(during, std::filesystem::canonical(folder.path()));
    EXPECT_EQ(std::filesystem::current_path(), before);
}

TEST(ApplicationTest, OpensTheBrowserWithoutAShell) {
    const TestFolder folder;
    // The script writes each argument with a "|" behind it, so a single "|" at the end proves that
    // the address arrived as one argument. It renames the finished file, so the loop below can't
    // read half of it.
    std::ofstream(folder / "xdg-open") << "#!/bin/sh\nprintf '%s|' \"$@\" > " << (folder / "new").string() << "\nmv "
                                       << (folder / "new").string() << " " << (folder / "arguments").string() << "\n";
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    setenv("PATH", (folder.path().string() + ":" + std::getenv("PATH")).c_str(), true);

    ASSERT_TRUE(app().openUrl("https://x/$(touch${IFS}hacked);a&b"));
    // openUrl() doesn't wait for the script, so this waits up to five seconds for its result.
    for (int i = 0; i < 500 && !std::filesystem::exists(folder / "arguments"); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(readFile(folder / "arguments").value(), "https://x/$(touch$%7BIFS%7Dhacked);a&b|");
}

}  // namespace

}  // namespace platform
