/*
 * Checks how a game's package is compared with the network, downloaded, repaired and launched. A
 * test puts files and a descriptor under "network", calls check() to compare descriptors and
 * update() to run the downloader, then looks at what arrived under "assets". Both helpers register
 * callbacks and let test time pass until an event ends the wait. ContentManager is shared by the
 * tests, while the folder and the clock belong to one test.
 */
#include "core/ContentManager.h"

#include <gmock/gmock.h>

#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "tests/TestFolder.h"
#include "tests/TestTime.h"

namespace core {

namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;

constexpr int GAME = 381;
const fs::path PACKAGE = "games/slot/hobbleford";

/// Uses a folder with one game's package as the content network.
struct ContentManagerTest : testing::Test {
    // Both settings together make up the address of the remote files, so they have to point into
    // this test's own folder before anything is checked or downloaded.
    ContentManagerTest() {
        ApplicationConfig::instance().setValue("cdnURL", fileUrl(folder.path()));
        ApplicationConfig::instance().setValue("remoteAssetFolder", "network");
        offer("textures/reels.png", "reels 1");
        offer("textures/symbols.png", "symbols 1");
        offer("fonts/win.fnt", "win 1");
        describe("1", "1");
    }

    void offer(const fs::path& file, std::string_view content) { write("network" / PACKAGE / file, content); }
    /// Writes the package descriptor with these versions of its two folders.
    void describe(const std::string& textures, const std::string& fonts) {
        // Each folder has its own version, so a test can change one and leave the other current.
        // The estimated sizes are the lengths of the first contents, such as 7 for "reels 1".
        offer("descriptor.xml", "<package><folder path='games/slot/hobbleford/fonts' version='" + fonts +
                                    "'><BinaryDataLoader url='win.fnt' estimatedBytes='5'/></folder>"
                                    "<folder path='games/slot/hobbleford/textures' version='" +
                                    textures +
                                    "'><BinaryDataLoader url='reels.png' estimatedBytes='7'/>"
                                    "<BinaryDataLoader url='symbols.png' estimatedBytes='9'/></folder></package>");
    }
    void write(const fs::path& file, std::string_view content) {
        // An output stream doesn't create folders. The temporary stream below is closed at the end
        // of its statement, so the content is on disk when this method returns.
        fs::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << content;
    }
    fs::path local(const fs::path& file) { return folder / ("assets" / PACKAGE / file); }
    static std::string read(const fs::path& file) {
        const Result<std::string> content = readFile(file);
        // A file that can't be read gives "nothing", which keeps it apart from an empty file.
        return content ? *content : "nothing";
    }
    std::string stored(const fs::path& file) { return read(local(file)); }

    /// Checks the descriptors, as the app does at its start, and returns the package's status.
    std::string_view check() {
        bool isDone = false;
        auto& manager = ContentManager::instance();
        // A callback from an earlier check refers to that call's isDone, which no longer exists,
        // so it has to be removed before the next event.
        manager.off(&listener);
        // The callback is registered before init() because the event can be sent during that call,
        // as it is for an empty list of games.
        manager.on(ContentManager::DESCRIPTOR_CHECK_COMPLETE, &listener, [&] { isDone = true; });
        ContentManager::init({GAME});
        passUntil([&] { return isDone; });
        return ContentManager::getDescriptorStatus(GAME);
    }

    /// Runs an update and returns how it ended.
    std::string update() {
        // Results are appended, not assigned, so a second final event would show up as
        // "completecomplete" and fail the comparison.
        std::string end;
        ContentDownloader& downloader = *ContentManager::getContentDownloader(GAME);
        downloader.off(&listener);
        downloader.on(ContentDownloader::CONTENT_DOWNLOAD_PROGRESS, &listener,
                      [&](const std::string& share) { progress = share; });
        downloader.on(ContentDownloader::CONTENT_DOWNLOAD_COMPLETE, &listener, [&] { end += "complete"; });
        downloader.on(ContentDownloader::ERROR_MISSING_FILES, &listener,
                      [&](int count) { end += std::to_string(count) + " missing"; });
        downloader.on(ContentDownloader::ERROR_INSUFFICIENT_SPACE, &listener,
                      [&](const ContentDownloader::Space& space) {
                          // Reports only the shortfall, which ReportsAFullDevice reads back as a
                          // number.
                          end += std::to_string(space.requiredBytes - space.availableBytes) + " bytes short";
                      });
        downloader.beginUpdate();
        passUntil([&] { return !end.empty(); });
        // Lets three more seconds pass after the result, so that a late or repeated event is still
        // caught.
        for (int i = 0; i < 30; ++i) time.pass(0.1);
        downloader.off(&listener);
        return end;
    }

    bool canLaunch() {
        bool gameFound = false;
        ContentDownloader& downloader = *ContentManager::getContentDownloader(GAME);
        downloader.on(ContentDownloader::LAUNCH_GAME_COMPLETE, &listener, [&](bool found) { gameFound = found; });
        // The result must arrive during this call, since the listener is removed right after it
        // and no time passes. Without an event the answer is false.
        downloader.beginLaunchGame();
        downloader.off(&listener);
        return gameFound;
    }

    void passUntil(const std::function<bool()>& condition) {
        // Waits for at most 100 steps of 0.1 seconds, which is ten seconds of test time. The
        // assertion below leaves only this method, so after a timeout the caller goes on in a test
        // that has already failed.
        for (int i = 0; i < 100 && !condition(); ++i) time.pass(0.1);
        ASSERT_TRUE(condition());
    }

    TestFolder folder;
    TestTime time;
    // The callbacks are registered under this object's address, so one off() call removes them
    // together.
    EventDispatcher listener;
    std::string progress;
};

TEST_F(ContentManagerTest, DownloadsOnlyChangedFolders) {
    EXPECT_EQ(check(), ContentDescriptor::STATUS_OUT_OF_DATE);
    EXPECT_FALSE(canLaunch());
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(progress, "100%");
    EXPECT_TRUE(canLaunch());
    EXPECT_EQ(stored("textures/reels.png"), "reels 1");
    // The descriptor names fonts before textures, but the list has to start with textures.
    EXPECT_THAT(ContentManager::getContentDescriptor(GAME)->assetFolderList(),
                ElementsAre(local("textures"), local("fonts")));

    EXPECT_EQ(check(), ContentDescriptor::STATUS_VERIFIED);
    offer("textures/reels.png", "reels 2");
    // This file changes too, but its folder keeps version 1. The old content must remain, which
    // shows that the version decides and not the content.
    offer("fonts/win.fnt", "win 2");
    describe("2", "1");
    // The new descriptor doesn't list this file, so replacing the textures folder has to remove
    // it.
    write("assets" / PACKAGE / "textures/old.png", "of version 1");
    EXPECT_EQ(check(), ContentDescriptor::STATUS_OUT_OF_DATE);
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(stored("textures/reels.png"), "reels 2");
    EXPECT_EQ(stored("textures/old.png"), "nothing");
    EXPECT_EQ(stored("fonts/win.fnt"), "win 1");
}

TEST_F(ContentManagerTest, LaunchesDownloadedGamesOffline) {
    check();
    ASSERT_EQ(update(), "complete");
    // From here on no descriptor can be fetched, so launching depends on the files on the device
    // alone.
    fs::remove_all(folder / "network");
    EXPECT_EQ(check(), ContentDescriptor::STATUS_UNAVAILABLE);
    EXPECT_TRUE(canLaunch());
    EXPECT_THAT(ContentManager::getContentDescriptor(GAME)->assetFolderList(),
                ElementsAre(local("textures"), local("fonts")));

    // With a listed file gone the copy is incomplete, and that has to be noticed although there is
    // no remote descriptor to compare with.
    fs::remove(local("textures/reels.png"));
    check();
    EXPECT_FALSE(ContentManager::isContentDescriptorUpToDate(GAME)) << "the player must be able to complete it";
}

TEST_F(ContentManagerTest, DownloadsAPackageOnceItsDescriptorIsAvailable) {
    fs::rename(folder / "network", folder / "away");
    EXPECT_EQ(check(), ContentDescriptor::STATUS_UNAVAILABLE);
    EXPECT_FALSE(ContentManager::isContentDescriptorUpToDate(GAME)) << "nothing was downloaded yet";
    EXPECT_FALSE(canLaunch());
    fs::rename(folder / "away", folder / "network");
    // No check runs after the network is back, so the update has to fetch the descriptor itself.
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(stored("textures/reels.png"), "reels 1");
}

TEST_F(ContentManagerTest, KeepsCurrentFoldersInsideAChangedOne) {
    // The first folder encloses the fonts folder, which has its own version and is written with a
    // trailing slash. The shared folder lies outside the package's own. Replacing the outer folder
    // must therefore spare what belongs to the inner one.
    const auto describeNested = [&](const std::string& version) {
        offer("descriptor.xml", "<package><folder path='games/slot/hobbleford' version='" + version +
                                    "'><BinaryDataLoader url='table.xml'/></folder>"
                                    "<folder path='games/slot/hobbleford/fonts/' version='1'>"
                                    "<BinaryDataLoader url='win.fnt'/></folder>"
                                    "<folder path='shared' version='1'><BinaryDataLoader url='coin.png'/></folder>"
                                    "</package>");
    };
    offer("table.xml", "table 1");
    write("network/shared/coin.png", "coin 1");
    describeNested("1");
    EXPECT_EQ(check(), ContentDescriptor::STATUS_OUT_OF_DATE);
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(read(folder / "assets/shared/coin.png"), "coin 1");

    // The outer folder gets version 2 while its only file is gone from the network, so the update
    // clears the folder and then fails with one missing file.
    fs::remove(folder / ("network" / PACKAGE / "table.xml"));
    const std::string before = stored("descriptor.xml");
    describeNested("2");
    write("assets" / PACKAGE / "old/reels.png", "of version 1");
    EXPECT_EQ(check(), ContentDescriptor::STATUS_OUT_OF_DATE);
    EXPECT_EQ(update(), "1 missing");
    EXPECT_EQ(stored("old/reels.png"), "nothing");
    EXPECT_EQ(stored("fonts/win.fnt"), "win 1");
    EXPECT_EQ(stored("descriptor.xml"), before) << "the next update continues from the old descriptor";
}

TEST_F(ContentManagerTest, ResumesAFailedUpdate) {
    const fs::path reels = folder / ("network" / PACKAGE / "textures/reels.png");
    fs::remove(reels);
    check();
    // Asks for the update again while it is running. If each request were reported separately, the
    // result would read "1 missing1 missing".
    delayedCall(0.3, &listener, [] { ContentManager::getContentDownloader(GAME)->beginUpdate(); });
    EXPECT_EQ(update(), "1 missing") << "also reported to a second caller during the update";
    EXPECT_EQ(stored("textures/symbols.png"), "symbols 1");
    // The descriptor is not stored while a file is missing, so a partial package can't pass for a
    // complete one.
    EXPECT_EQ(stored("descriptor.xml"), "nothing");
    EXPECT_FALSE(canLaunch());

    offer("textures/reels.png", "reels 1");
    // The content changes under the same version. The copy from the failed update is already
    // there, so it must not be fetched again.
    offer("textures/symbols.png", "symbols 2");
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(stored("textures/symbols.png"), "symbols 1") << "only missing files are downloaded";
    EXPECT_TRUE(canLaunch());

    // A file that was deleted from the device later is downloaded again. The first failure is retried, not reported.
    EXPECT_EQ(check(), ContentDescriptor::STATUS_VERIFIED);
    fs::remove(local("textures/reels.png"));
    EXPECT_FALSE(canLaunch());
    fs::remove(reels);
    // The file appears after one second, when the first request has failed. Its 4 bytes are
    // accepted although the descriptor estimates 7, so the estimate isn't used to verify a file.
    delayedCall(1, &listener, [&] { offer("textures/reels.png", "late"); });
    EXPECT_EQ(update(), "complete");
    EXPECT_EQ(stored("textures/reels.png"), "late");
}

TEST_F(ContentManagerTest, ReportsAFullDevice) {
    check();
    Application::instance().setFreeSpace(10);
    const std::string end = update();
    ASSERT_THAT(end, testing::EndsWith(" bytes short"));

    // stoul reads the number at the start of the message. The 10 free bytes plus the shortfall are
    // exactly the space required, so the size check passes from here on.
    Application::instance().setFreeSpace(10 + std::stoul(end));
    // A plain file with the name of the root folder prevents any folder from being created below
    // it. All three files then count as missing, although the network has them.
    write("assets", "in the way of every folder");
    EXPECT_EQ(update(), "3 missing");
    fs::remove(folder / "assets");
    EXPECT_EQ(update(), "complete");
}

TEST_F(ContentManagerTest, RejectsDamagedDescriptors) {
    check();
    ASSERT_EQ(update(), "complete");
    write("assets/dialog/frame.png", "another package's");
    const std::string validDescriptor = stored("descriptor.xml");

    // In turn: XML that is cut off, an empty path, a folder above the package's own, a path that
    // climbs out of "assets", an absolute path, and a file outside its folder. In the last one,
    // four steps up from games/slot/hobbleford/textures lead to "assets", so the name would hit
    // dialog/frame.png there. Each descriptor must be refused as a whole, before anything on the
    // device is replaced.
    for (const char* damaged : {
             "<package><folder path='games/slot/hobbleford/textures' version='2'>",
             "<package><folder path='' version='2'/></package>",
             "<package><folder path='games' version='2'/></package>",
             "<package><folder path='games/slot/hobbleford/../../../../dialog' version='2'/></package>",
             "<package><folder path='/tmp' version='2'/></package>",
             "<package><folder path='games/slot/hobbleford/textures' version='2'>"
             "<BinaryDataLoader url='../../../../dialog/frame.png'/></folder></package>",
         }) {
        offer("descriptor.xml", damaged);
        EXPECT_EQ(check(), ContentDescriptor::STATUS_UNAVAILABLE) << damaged;
        EXPECT_TRUE(canLaunch());
        EXPECT_EQ(stored("descriptor.xml"), validDescriptor);
    }
    EXPECT_EQ(read(folder / "assets/dialog/frame.png"), "another package's");

    // If the descriptor on the device is damaged, the whole package is downloaded again.
    describe("1", "1");
    // Cutting five characters leaves "</pac" at the end, so the stored descriptor can no longer be
    // parsed.
    write("assets" / PACKAGE / "descriptor.xml", validDescriptor.substr(0, validDescriptor.size() - 5));
    EXPECT_EQ(check(), ContentDescriptor::STATUS_OUT_OF_DATE);
    EXPECT_EQ(update(), "complete");
}

TEST_F(ContentManagerTest, IgnoresUnknownPackages) {
    int completions = 0;
    ContentManager::instance().on(ContentManager::DESCRIPTOR_CHECK_COMPLETE, &listener, [&] { ++completions; });
    ContentManager::init({});
    ContentManager::init({-1, 4711});
    // Both calls finish inside init(), with no time passing, because there is nothing to fetch.
    EXPECT_EQ(completions, 2);
    // A game without a package counts as up to date, so nothing has to wait for it.
    EXPECT_TRUE(ContentManager::isContentDescriptorUpToDate(4711));
    EXPECT_EQ(ContentManager::getDescriptorStatus(4711), "");
    EXPECT_EQ(ContentManager::getContentDownloader(4711), nullptr);

    ContentManager::init({353, 453, 353, 0});
    EXPECT_EQ(ContentManager::getUnknownStatusCount(), 3);
    // This check needs time to pass before it completes. Until then the count stays above zero.
    passUntil([&] { return completions == 3; });
    EXPECT_EQ(ContentManager::getUnknownStatusCount(), 0);
}

}  // namespace

}  // namespace core
