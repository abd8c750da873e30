/*
 * Checks how textures are found by name and how they are loaded from single files. The lookups go
 * through the global GlobalAssets, which searches the manager set with setAssets() as well as
 * folders that someone holds open. Loading only advances while the event loop runs, so the tests
 * start a load, run some passes and then look at what the callbacks have recorded.
 */
#include <gtest/gtest.h>

#include "core/Logger.h"
#include "tests/TestFolder.h"
#include "widgets/GlobalAssets.h"
#include "widgets/TextureLoader.h"

namespace widgets {

namespace {

// Makes a row of opaque white pixels, four bytes each. The width is what tells one picture from
// another.
Picture dots(int count) { return {count, 1, std::vector<uint8_t>(size_t(4 * count), 255)}; }

TEST(GlobalAssetsTest, ReportMissingTextures) {
    Logger::enableLogging(true);
    std::vector<std::string> missing;
    AssetManager::setMissingListener([&](std::string_view name) { missing.emplace_back(name); });
    // No manager has been set by this test yet, and the lookup must still report the name.
    EXPECT_EQ(GlobalAssets::getTexture("icon"), nullptr);
    const auto assets = make<AssetManager>();
    GlobalAssets::setAssets(assets);
    EXPECT_EQ(GlobalAssets::getTexture("icon"), nullptr);
    assets->addTexture("icon", Texture::fromPicture(dots(1)));
    const TexturePtr icon = GlobalAssets::getTexture("icon");
    EXPECT_EQ(icon, assets->texture("icon"));
    // A second texture under a used name does not replace the first, so pointers handed out
    // earlier still match the lookup.
    assets->addTexture("icon", Texture::fromPicture(dots(2)));
    EXPECT_EQ(GlobalAssets::getTexture("icon"), icon);

    EXPECT_TRUE(GlobalAssets::getTextureVector("frame_").empty());
    // The listener refers to the local `missing` and would outlive it if it stayed registered.
    AssetManager::setMissingListener(nullptr);
    // One entry per failed lookup, repeats included. The successful ones add nothing.
    EXPECT_EQ(missing, (std::vector<std::string>{"icon", "icon", "frame_"}));
    const std::string log = Logger::getLogs();
    EXPECT_NE(log.find("Texture Not Found in AssetManager [ icon ] "), std::string::npos);
    EXPECT_NE(log.find("Vector Textures Not Found in AssetManager [ frame_ ] "), std::string::npos);
}

TEST(GlobalAssetsTest, FindTexturesOfOpenFolders) {
    GlobalAssets::setAssets(make<AssetManager>());
    EXPECT_TRUE(GlobalAssets::getTextureVector("Poker_Cards_2_Colour_").empty());
    Owner tables[2];
    std::vector<std::string> ready;
    std::shared_ptr<AssetManager> held[2];
    for (const size_t table : {0, 1}) {
        held[table] = GlobalAssets::open("games/poker/textures");
        // `table` is captured by value because the callback runs after the loop has ended. A share
        // of 1 marks the end of the loading.
        held[table]->loadQueue(&tables[table], [&, table](double share) {
            if (share == 1) ready.push_back("table " + std::to_string(table));
        });
    }
    // Opening the same folder twice yields one shared manager, yet both owners are told when it is
    // ready.
    EXPECT_EQ(held[0], held[1]);
    // Stops as soon as both have reported; the limit keeps a failed load from hanging the test.
    for (int i = 0; i < 200 && ready.size() < 2; ++i) Loop::instance().pass();
    EXPECT_EQ(ready, (std::vector<std::string>{"table 0", "table 1"}));

    held[0].reset();
    EXPECT_EQ(GlobalAssets::getTextureVector("Poker_Cards_2_Colour_").size(), 53);
    // A weak pointer, so that the test itself does not keep the texture alive.
    const std::weak_ptr<const Texture> card = GlobalAssets::getTextureVector("Poker_Cards_2_Colour_")[1];
    // This was the last holder. GlobalAssets does not own opened folders, so the textures go with
    // it.
    held[1].reset();
    EXPECT_TRUE(card.expired());
    EXPECT_TRUE(GlobalAssets::getTextureVector("Poker_Cards_2_Colour_").empty());
}

struct TextureLoaderTest : testing::Test, Owner {
    // The stream is a temporary, so the file is closed and complete before its path is returned.
    std::string save(const std::string& name, const std::vector<uint8_t>& bytes) {
        const std::filesystem::path file = folder / name;
        std::ofstream(file, std::ios::binary)
            .write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
        return file;
    }
    void passes() {
        for (int i = 0; i < 20; ++i) Loop::instance().pass();
    }

    // Must be declared before the paths below, whose initializers save files into it.
    const TestFolder folder;
    const std::string two = save("two.png", dots(4).encodePng()), three = save("three.png", dots(6).encodePng());
    const std::string broken = save("broken.png", {1, 2, 3});
    TextureLoader loader;
    std::string received;
};

TEST_F(TextureLoaderTest, AdaptsToTheCallbacksParameters) {
    loader.load(two, {this, [&] { received += "nothing "; }});
    passes();
    // The texture's width is half the picture's: 6 pixels are reported as 3.
    loader.load(fileUrl(three),
                {this, [&](const TexturePtr& texture) { received += std::to_string(texture->width()); }});
    passes();
    loader.load(two, {this, [&](const TexturePtr& texture, TextureLoader* from) {
                          // The result is already stored in the loader when the callback runs.
                          if (from == &loader && from->resultTexture == texture) received += " both";
                      }});
    passes();
    EXPECT_EQ(received, "nothing 3.000000 both");
}

TEST_F(TextureLoaderTest, ReportsFailuresAndKeepsTheTexture) {
    loader.load(two, {});
    passes();
    const TexturePtr before = loader.resultTexture;
    ASSERT_TRUE(before);
    const auto complete = [&] { received += "loaded "; };
    // This file exists but its three bytes are no picture, whereas the next load names a file that
    // does not exist. Both end in the failure callback.
    loader.load(broken, {this, complete}, {this, [&](const HttpFailure& failure) {
                                               if (!failure.text.empty()) received += "broken ";
                                           }});
    passes();
    loader.load(two + "x", {this, complete}, {this, [&] { received += "missing "; }});
    passes();
    // Without a failure callback the error passes silently, and `complete` must not run either.
    loader.load(broken, {this, complete});
    passes();
    EXPECT_EQ(received, "broken missing ");
    EXPECT_EQ(loader.resultTexture, before);
}

TEST_F(TextureLoaderTest, ReportsOnlyTheLastLoad) {
    loader.load(two, {this, [&] { received += "first "; }});
    // Replaces the load above before the loop has run, so the first callback is dropped.
    loader.load(three, {this, [&] { received += "second "; }});
    passes();
    EXPECT_EQ(received, "second ");
    loader.load(two, {this, [&] { received += "late "; }});
    // Cancels the pending load and also clears the texture and path of the earlier one.
    loader.dispose();
    passes();
    EXPECT_EQ(received, "second ");
    EXPECT_EQ(loader.resultTexture, nullptr);
    EXPECT_EQ(loader.filePath, "");
}

}  // namespace

}  // namespace widgets
