#pragma once

#include "platform/display/AssetManager.h"
#include "tests/TestFolder.h"
#include "tests/player/Player.h"

/// An empty stage with a simulated player.
class EmptyStage : public Player {
public:
    EmptyStage();

    /// Adds a scene or a widget to the stage and returns it.
    template <class T, class... Args>
    std::shared_ptr<T> show(Args&&... args) {
        const auto shown = stage().add<T>(std::forward<Args>(args)...);
        pass(1.0 / 60);
        return shown;
    }
    platform::Sprite& stage() const { return *platform::Display::instance().root(); }

    TestFolder storage;
};

/// Tests a single screen or widget with the app's pictures, fonts and theme. Use it for widgets, and for states that
/// are hard to reach in the running app:
///
///     struct RouletteViews : SingleScreen {};
///
///     TEST_F(RouletteViews, KeepTheLastNumbers) {
///         RouletteConfig config;
///         config.assetMgr = loadPackage("games/roulette/american/textures");
///         show<HistoryPanel>(config)->addResult(7);
///         EXPECT_TRUE(waitForText("7"));
///         takePicture("numbers");
///     }
///
/// See `Player.h` for further functions. Tests that need the servers use `app::RunningApp`.
class SingleScreen : public EmptyStage {
public:
    SingleScreen();

    /// Loads more of the pictures that are installed with the app, such as "games/poker/textures".
    void loadPackaged(const std::string& folder);
    /// Loads the pictures of a package that games normally download from the content network.
    std::shared_ptr<platform::AssetManager> loadPackage(const std::string& folder);

private:
    void load(platform::AssetManager& assets, const std::filesystem::path& folder);
};
