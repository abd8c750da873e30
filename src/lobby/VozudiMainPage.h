#pragma once

#include "lobby/PokerGameList.h"
#include "lobby/SlotTournamentGameList.h"
#include "lobby/VozudiGameLineUp.h"
#include "services/VozudiService.h"
#include "widgets/TextureButton.h"

namespace lobby {

/// The games of the lobby: shows a carousel of the server's tree, or a list, with a back button. It updates itself, and
/// shows the same carousel or list again when a game closes.
class VozudiMainPage : public Sprite {
public:
    void setLobbyState(bool visible);
    void onLoginComplete() { requestTree(); }
    void onLogoutComplete();

protected:
    void build() override;

private:
    void requestTree();
    void pollLater();
    void onTree(const std::string& text);
    const boost::json::object* carouselNamed(const std::string& name) const;

    void switchCarousel(std::string next);
    void showCarousel(const boost::json::object& node);
    void hideCarousel();
    void slideControls(bool shown);
    void onLaunchGame(const GameVOPtr& game);
    void onLaunchLobby(const GameVOPtr& list);
    void showLobby(const std::string& lobbytype);
    void hideLobby();
    void onPokerGameSelected(const GameSelection& selection);

    const std::shared_ptr<VozudiService> treeRequest = make<VozudiService>();
    boost::json::object rootCarouselData;
    /// The name of the current carousel, or the `lobbytype` of the current list. Kept while a game covers the lobby.
    /// Empty until the first tree is received.
    std::string strActiveCarousel;
    /// Shown until the first carousel is available.
    std::shared_ptr<MovieClip> spinner;
    std::shared_ptr<Sprite> carouselContainer;
    std::shared_ptr<VozudiGameLineUp> lineUp;
    /// Contains the lists, which slide in from below.
    std::shared_ptr<Sprite> gamesContainer;
    std::shared_ptr<PokerGameList> pokerGames;
    std::shared_ptr<SlotTournamentGameList> slotTournaments;
    std::shared_ptr<TextureButton> btnBack;
    std::shared_ptr<TextField> title;
};

}  // namespace lobby
