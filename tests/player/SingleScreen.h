#pragma once

#include "platform/display/AssetManager.h"
#include "tests/TestFolder.h"
#include "tests/player/Player.h"

/// An empty stage, and a player before it.
class EmptyStage : public Player {
public:
    EmptyStage();

    /// Puts a scene or a widget on the stage, and hands it back.
    template <class T, class... Args>
    std::shared_ptr<T> show(Args&&... args) {
        const auto shown = stage().add<T>(std::forward<Args>(args)...);
        pass(1.0 / 60);
        return shown;
    }
    platform::Sprite& stage() const { return *platform::Display::instance().root(); }

    TestFolder storage;
};

/// One screen or widget by itself, with the house's pictures, fonts and look, for what the app can't reach yet:
///
///     struct Paytable : SingleScreen {};
///
///     TEST_F(Paytable, TurnsItsPages) {
///         const auto table = show<SlotPaytable>(loadPackage("games/slot/hobbleford"));
///         tap(waitFor("next_button"));
///         EXPECT_TRUE(waitForText("PAGE 2"));
///         takePicture("paytable");
///     }
///
/// `Player.h` tells what else a player can do. What needs the servers is tested in `app::RunningApp`.
class SingleScreen : public EmptyStage {
public:
    SingleScreen();

    /// Takes more of the app's own pictures in: "games/poker/textures".
    void loadPackaged(const std::string& folder);
    /// The pictures of a package that the content network serves, as a game has them.
    std::shared_ptr<platform::AssetManager> loadPackage(const std::string& folder);

private:
    void load(platform::AssetManager& assets, const std::filesystem::path& folder);
};
