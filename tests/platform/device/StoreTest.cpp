/*
 * Checks that stored values and secrets survive failed writes, damaged files and swapped files.
 * The tests go through real files in a temporary folder, and the helpers open a new LocalStore for
 * each access, so a value that is read back has come from the disk. A limit on the file size
 * stands in for a full disk.
 */
#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

#include "platform/device/Files.h"
#include "platform/device/LocalStore.h"
#include "platform/device/SecureStore.h"
#include "tests/TestFolder.h"

namespace platform {

namespace {

namespace fs = std::filesystem;

/// Simulates a full disk: while this object exists, no file can grow beyond this size.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes) {
        // Without this, the signal sent at the limit would end the process. Ignored, it lets the
        // write fail with an error that the store can report.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        // Only the soft limit is lowered. A process without special rights couldn't raise a
        // lowered hard limit again, and the destructor would fail to restore it. The limit holds
        // for the whole process, so it should last no longer than needed.
        const rlimit small{bytes, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }

private:
    rlimit before;
};

struct StoreTest : testing::Test {
    void rememberPlayer(const std::string& name) {
        LocalStore store("player");
        store.set("loginName", name);
        ASSERT_TRUE(store.flush());
    }
    boost::json::value rememberedPlayer() { return LocalStore("player").get("loginName"); }
    std::string text(const fs::path& name) { return readFile(folder / name).value(); }

    TestFolder folder;
};

TEST_F(StoreTest, KeepsItsValuesOnAFullDisk) {
    rememberPlayer("ann");
    {
        const FullDisk disk(10);
        // The store is declared after the disk and so is destroyed first, while the limit still
        // holds. Nothing it does at its end can write the new name.
        LocalStore store("player");
        store.set("loginName", "bartholomew");
        EXPECT_FALSE(store.flush());
        EXPECT_FALSE(SecureStore::set("password", "secret"));
    }
    EXPECT_EQ(rememberedPlayer(), "ann");
    rememberPlayer("bartholomew");
    EXPECT_EQ(rememberedPlayer(), "bartholomew");
}

TEST_F(StoreTest, ReplacesADamagedFile) {
    rememberPlayer("ann");
    // The first text is cut off, and the last is valid JSON but not an object. Reading must give
    // null, and the next write must work again.
    for (const std::string half : {"{\"loginName\":\"a", "", "[1]"}) {
        ASSERT_TRUE(replaceFile(folder / "player.json", half));
        EXPECT_EQ(rememberedPlayer(), nullptr);
        rememberPlayer("bob");
        EXPECT_EQ(rememberedPlayer(), "bob");
    }
    // Damaged files are kept under rising numbers, so a later one doesn't overwrite the first.
    EXPECT_EQ(text("player.json.damaged1"), "{\"loginName\":\"a");
    EXPECT_EQ(text("player.json.damaged3"), "[1]");
}

// On Linux a folder can be opened like a file, and only reading from it fails.
TEST_F(StoreTest, FailsToReadAFolder) { EXPECT_FALSE(readFile(folder.path())); }

TEST_F(StoreTest, EncryptsSecrets) {
    ASSERT_TRUE(SecureStore::set("password", "open sesame"));
    ASSERT_TRUE(SecureStore::set("other", "something else"));
    EXPECT_EQ(SecureStore::get("password"), "open sesame");

    for (const auto& entry : fs::recursive_directory_iterator(folder.path())) {
        if (!entry.is_regular_file()) continue;
        EXPECT_EQ(readFile(entry.path()).value().find("sesame"), std::string::npos) << entry.path();
        EXPECT_EQ(entry.status().permissions(), fs::perms::owner_read | fs::perms::owner_write) << entry.path();
    }

    // Both files are intact and use the same key, so a secret must also be tied to its own name.
    fs::copy_file(folder / "secure/other.secret", folder / "secure/password.secret",
                  fs::copy_options::overwrite_existing);
    EXPECT_FALSE(SecureStore::get("password")) << "the file contains another secret";

    // Once the key is lost, the old secret can't be read any more, but storing a new one must
    // work.
    ASSERT_TRUE(replaceFile(folder / "secure/key", {}));
    EXPECT_FALSE(SecureStore::get("other"));
    ASSERT_TRUE(SecureStore::set("other", "new"));
    EXPECT_EQ(SecureStore::get("other"), "new");
    SecureStore::remove("other");
    EXPECT_FALSE(SecureStore::get("other"));
}

}  // namespace

}  // namespace platform
