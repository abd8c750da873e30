#pragma once

#include "platform/controls/ScrollContainer.h"
#include "progress/CollectablesDialog.h"
#include "services/VozudiService.h"
#include "shell/Dialog.h"

namespace progress {

/// A row of the list: one puzzle with its buttons.
class CollectablesListItem : public BaseAsset {
public:
    /// The data is the record that `CollectablesPuzzleDialog` needs, or the game code. Both events bubble.
    static constexpr EventType<boost::json::value> PLAY_CLICKED{"PLAY_CLICKED"};
    static constexpr EventType<std::string> CANCEL_CLICKED{"CANCEL_CLICKED"};

    static constexpr double WIDTH = 730, HEIGHT = 110;

    CollectablesListItem(boost::json::object game, size_t index, std::shared_ptr<AssetManager> assets,
                         std::string activeCustomerGameCode)
        : game(std::move(game)),
          index(index),
          assets(std::move(assets)),
          activeCustomerGameCode(std::move(activeCustomerGameCode)) {}

protected:
    void build() override;

private:
    void addTexts();
    void addButtons();
    void addButton(const char* picture, double x, void (CollectablesListItem::*onClick)());
    std::string piecesFound() const;
    boost::json::value launchRecord() const;
    void play();
    void view();
    void askToEnd();

    const boost::json::object game;
    const size_t index;
    const std::shared_ptr<AssetManager> assets;
    const std::string activeCustomerGameCode;
    TextureLoader iconLoader;
    OwnedDialog question;
};

/// The list of all puzzles. The one that the player has started comes first.
class CurrentView : public Sprite {
public:
    explicit CurrentView(std::shared_ptr<AssetManager> assets) : assets(std::move(assets)) {}

protected:
    void build() override;

private:
    using Service = std::shared_ptr<VozudiService>;

    void initData() { startedService->callCustomerStartedCollectibleGames(); }
    void onStartedGames(const std::string& text);
    void onAllGames(const std::string& text);
    void showGames();
    void reload();

    const std::shared_ptr<AssetManager> assets;
    const Service startedService = make<VozudiService>(), allService = make<VozudiService>(),
                  startService = make<VozudiService>(), cancelService = make<VozudiService>();
    /// Not touchable while a puzzle is being started or cancelled: another request would discard the pending reply.
    std::shared_ptr<controls::ScrollContainer> list;
    boost::json::array allGames;
    boost::json::value startedGame;
};

/// Lets the player start, view and cancel puzzles.
class CollectablesGamesDialog : public CollectablesDialog {
public:
    CollectablesGamesDialog()
        : CollectablesDialog({"COLLECTIBLES",
                              "These are the currently available collectible games.",
                              "collectables/collectables_games/",
                              "CollectablesGamesDialog",
                              {"tan_lrgcell_bg", "darktan_lrgcell_bg", "end_button", "view_button", "play_button"}}) {}

protected:
    std::shared_ptr<Sprite> makeView() override { return make<CurrentView>(assetManager); }
};

}  // namespace progress
