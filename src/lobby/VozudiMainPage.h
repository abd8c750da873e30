#pragma once

#include "lobby/PokerGameList.h"
#include "lobby/SlotTournamentGameList.h"
#include "lobby/VozudiGameLineUp.h"
#include "services/VozudiService.h"
#include "widgets/TextureButton.h"

namespace lobby {

/// The games of the lobby: one line-up of the server's tree at a time, or a list in its place, with a way back. It
/// keeps itself current, and returns to where the player was when a game closes.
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
    void onLaunchGame(const core::GameVOPtr& game);
    void onLaunchLobby(const core::GameVOPtr& list);
    void showLobby(const std::string& lobbytype);
    void hideLobby();
    void onPokerGameSelected(const GameSelection& selection);

    const std::shared_ptr<services::VozudiService> treeRequest = make<services::VozudiService>();
    boost::json::object rootCarouselData;
    /// Where the player is, also while a game covers the lobby: a line-up's name or a list's word. Empty before the
    /// first tree.
    std::string strActiveCarousel;
    /// Turns until there is something to see.
    std::shared_ptr<MovieClip> spinner;
    std::shared_ptr<Sprite> carouselContainer;
    std::shared_ptr<VozudiGameLineUp> lineUp;
    /// Lists slide in from below, in place of a line-up.
    std::shared_ptr<Sprite> gamesContainer;
    std::shared_ptr<PokerGameList> pokerGames;
    std::shared_ptr<SlotTournamentGameList> slotTournaments;
    std::shared_ptr<TextureButton> btnBack;
    std::shared_ptr<TextField> title;
};

}  // namespace lobby
