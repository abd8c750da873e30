/*
 * Drives the lobby's main page: it polls the server for the tree of carousels, shows one node of
 * it or one of the lists, and lets the old content slide out before the new content comes in.
 * `onTree` stores a valid reply and passes it on to `showLobby` or `switchCarousel`, depending on
 * whether `strActiveCarousel` names a list. Steps that wait for an animation compare that name
 * again before they act, so a later choice of the player wins. `setLobbyState` takes everything
 * off the screen but keeps the name, from which the page is restored.
 */
#include "lobby/VozudiMainPage.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/TovraVozudiColors.h"
#include "platform/event/FindIn.h"
#include "services/RestOptions.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/SceneEvents.h"

namespace lobby {

namespace {

constexpr double LINE_UP_INTERVAL = 30, MOVE_SECONDS = 0.5;
constexpr double LINE_UP_SHOWN = 70, LINE_UP_HIDDEN = 800;
/// `TITLE_X` leaves room for the back button.
constexpr double TITLE_X = 175, TITLE_SHOWN = 95, TITLE_HIDDEN = -70;
constexpr double LIST_Y = 160, LIST_HEIGHT = 350;
constexpr double BACK_SHOWN = 80, BACK_HIDDEN = -260, BACK_Y = 120;

/// The lists that can be shown in place of a carousel. Only poker lists have a `kind` and an `option`, which are
/// constants of `RestOptions`, and a `scene` that opens their games.
struct List {
    std::string_view lobbytype;
    const char* title;
    const char *kind = nullptr, *option = nullptr, *scene = nullptr;
};

constexpr List LISTS[] = {
    {"poker_games", "HOLD'EM POKER", RestOptions::CASH_GAMES, RestOptions::HOLDEM, "TovraPokerScene"},
    {"poker_sng", "SIT & GO", RestOptions::SIT_N_GO, RestOptions::ALL, "PokerTourneyLobbyScene"},
    {"poker_tournaments", "HOLD'EM POKER TOURNAMENTS", RestOptions::TOURNAMENT, RestOptions::ALL,
     "PokerTourneyLobbyScene"},
    {"slot_tournaments", "SLOT TOURNAMENTS"},
};

// Returns null for a name that is not in the table. This is how the page tells whether
// `strActiveCarousel` stands for a list or for a carousel.
const List* listFor(std::string_view lobbytype) { return findIn(LISTS, lobbytype, &List::lobbytype); }

}  // namespace

void VozudiMainPage::build() {
    gamesContainer = add<Sprite>();
    // Starts just below the stage. `showLobby` moves it up to 0, and `hideLobby` moves it back
    // here.
    gamesContainer->setY(GlobalConfig::stageHeight);
    pokerGames = gamesContainer->add<PokerGameList>();
    pokerGames->initGameList(GlobalConfig::stageWidth, LIST_HEIGHT);
    pokerGames->setY(LIST_Y);
    slotTournaments = gamesContainer->add<SlotTournamentGameList>(GlobalConfig::stageWidth, LIST_HEIGHT);
    slotTournaments->setY(LIST_Y);
    on(PokerGameList::GAME_SELECTED, this, &VozudiMainPage::onPokerGameSelected);
    spinner = add<MovieClip>(GlobalAssets::getTextureVector("loading_spinner_"));
    spinner->centerPivot();
    spinner->moveTo(GlobalConfig::stageWidth / 2, GlobalConfig::stageHeight / 2);
    spinner->setTouchable(false);
    spinner->play();
    carouselContainer = add<Sprite>();
    btnBack = add<TextureButton>("back_button");
    btnBack->moveTo(BACK_HIDDEN, BACK_Y);
    btnBack->on(BaseAsset::CLICKED, this, [this] {
        // This is also right when a carousel is shown, because the lists are then stopped and
        // off-screen already.
        hideLobby();
        switchCarousel("root");
    });
    // Twice `TITLE_X` leaves the same margin on both sides, so the field is centred on the stage.
    title = add<TextField>(GlobalConfig::stageWidth - 2 * TITLE_X, 60, "",
                           SSFonts(TTFonts::LUCKIESTGUY, 48, TovraVozudiColors::BROWN));
    title->shrinkToFit();
    title->moveTo(TITLE_X, TITLE_HIDDEN);
    title->setTouchable(false);
    treeRequest->on(VozudiService::SUCCESSFUL, this, &VozudiMainPage::onTree);
    treeRequest->on(VozudiService::FAILED, this, &VozudiMainPage::pollLater);
}

// ---------------------------------------------------------------- tree of carousels

void VozudiMainPage::requestTree() {
    // A login can request the tree while a poll is still waiting. Without this, the waiting one
    // would send a second request.
    cancelCall(this, &VozudiMainPage::requestTree);
    treeRequest->callGetLobby();
}

void VozudiMainPage::pollLater() {
    cancelCall(this, &VozudiMainPage::requestTree);
    delayedCall(LINE_UP_INTERVAL, this, &VozudiMainPage::requestTree);
}

// A valid reply doesn't schedule the next poll here. `switchCarousel` does that, so polling rests
// after a reply that finds the page hidden or showing a list.
void VozudiMainPage::onTree(const std::string& text) {
    const boost::json::value reply = parsed(text);
    const auto& root = at(reply, "payload");
    const auto* children = at(root, "children").if_array();
    // Ignore an invalid reply, and try again later.
    if (textOf(at(root, "name")) != "root" || !children || children->empty()) return pollLater();
    // The check of the name has also shown that `root` is an object, which `get_object` needs.
    rootCarouselData = root.get_object();
    Logger::log("MAIN LOBBY " + boost::json::serialize(root));
    // If a game covers the lobby, the new tree is shown when the game closes.
    if (!isVisible()) return;
    // Lists update themselves. The tree is requested again when the player returns to a carousel.
    listFor(strActiveCarousel) ? showLobby(strActiveCarousel) : switchCarousel(strActiveCarousel);
}

// Finds the root or one of its direct children, and returns null for other names. The pointer
// leads into `rootCarouselData`, so it must not be kept until the next reply, which replaces that
// tree.
const boost::json::object* VozudiMainPage::carouselNamed(const std::string& name) const {
    if (name == "root") return rootCarouselData.empty() ? nullptr : &rootCarouselData;
    const auto* children = at(rootCarouselData, "children").if_array();
    if (!children) return nullptr;
    const auto child = std::ranges::find(*children, name, [](const auto& node) { return textOf(at(node, "name")); });
    return child == children->end() ? nullptr : child->if_object();
}

// ---------------------------------------------------------------- carousels

void VozudiMainPage::switchCarousel(std::string next) {
    if (next.empty()) next = "root";
    Logger::log("SWITCHING CAROUSELS " + strActiveCarousel + " -> " + next);
    // Each switch restarts the interval, so the next poll comes 30 seconds after the latest one.
    pollLater();
    const auto* node = carouselNamed(next);
    // If the player returns to a carousel that no longer exists, show the root.
    if (!node && !lineUp) node = carouselNamed(next = "root");
    // Either no tree has arrived yet, or the node is missing while a line-up is still on screen.
    // That line-up then stays, and so does the active name.
    if (!node) return;
    // Stores the new name and compares the old one with it. If both are "root" and its line-up is
    // shown, the buttons are updated without an animation. If the line-up is gone, for example
    // after a game, it is created again below.
    if (std::exchange(strActiveCarousel, next) == next && lineUp) return lineUp->refresh(*node);
    // Wait until the previous carousel or list has left the screen.
    if (carouselContainer->childCount() == 0 && btnBack->x() == BACK_HIDDEN) return showCarousel(*node);
    hideCarousel();
    delayedCall(MOVE_SECONDS, this, [this, next] {
        // The node is looked up again by name, because a reply may have replaced the tree during
        // the wait. The test of `lineUp` keeps two waiting calls for the same name from showing it
        // twice.
        const auto* waiting = carouselNamed(next);
        if (waiting && isVisible() && strActiveCarousel == next && !lineUp) showCarousel(*waiting);
    });
}

void VozudiMainPage::showCarousel(const boost::json::object& node) {
    if (const auto turning = std::exchange(spinner, nullptr)) turning->removeFromParent(true);
    lineUp = make<VozudiGameLineUp>(node);
    lineUp->setY(LINE_UP_HIDDEN);
    lineUp->on(VozudiGameLineUp::LAUNCH_GAME, this, &VozudiMainPage::onLaunchGame);
    lineUp->on(VozudiGameLineUp::LAUNCH_CAROUSEL, this,
               [this](const GameVOPtr& carousel) { switchCarousel(carousel->name()); });
    lineUp->on(VozudiGameLineUp::LAUNCH_LOBBY, this, &VozudiMainPage::onLaunchLobby);
    carouselContainer->addChild(lineUp);
    // The root has neither a title nor a back button, as there is nothing to go back to.
    const bool isRoot = strActiveCarousel == "root";
    title->setText(isRoot ? "" : boost::to_upper_copy(lineUp->title()));
    slideControls(!isRoot);
    tween(*lineUp, MOVE_SECONDS).y(LINE_UP_SHOWN).ease(quadOut);
}

void VozudiMainPage::hideCarousel() {
    slideControls(false);
    // `lineUp` is null from here on, so the other methods treat the carousel as gone while its
    // sprite is still sliding out.
    const auto leaving = std::exchange(lineUp, nullptr);
    if (!leaving) return;
    leaving->setTouchable(false);
    tween(*leaving, MOVE_SECONDS).y(LINE_UP_HIDDEN).ease(quadIn).then(&*leaving, [line = leaving.get()] {
        line->removeFromParent(true);
    });
}

void VozudiMainPage::slideControls(bool shown) {
    tween(*title, MOVE_SECONDS).y(shown ? TITLE_SHOWN : TITLE_HIDDEN).ease(quadOut);
    tween(*btnBack, MOVE_SECONDS).x(shown ? BACK_SHOWN : BACK_HIDDEN).ease(circularInOut);
}

void VozudiMainPage::onLaunchGame(const GameVOPtr& game) {
    dispatchBubbling(SceneEvents::LAUNCH_CASINO_SCENE, {game->launchType(), game});
}

// ---------------------------------------------------------------- lists

/// A nickname is required, because other players see it.
void VozudiMainPage::onLaunchLobby(const GameVOPtr& list) {
    if (UserInfo::getInstance().nickName.empty()) {
        dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "IntroAvatar"});
        return;
    }
    // From now on the name stands for a list, so a new tree or the end of a game leads to
    // `showLobby`. It is set after the check of the nickname, so that a refused launch leaves the
    // carousel active.
    strActiveCarousel = list->text("lobbytype");
    hideCarousel();
    // Do nothing if a game has started meanwhile.
    delayedCall(MOVE_SECONDS, this, [this, lobbytype = strActiveCarousel] {
        if (isVisible() && strActiveCarousel == lobbytype) showLobby(lobbytype);
    });
}

void VozudiMainPage::showLobby(const std::string& lobbytype) {
    Logger::log("showLobby " + lobbytype);
    const List* const list = listFor(lobbytype);
    // A `kind` marks a poker list: "poker_sng" shows `pokerGames`, and "slot_tournaments" shows
    // the other one.
    pokerGames->setVisible(list && list->kind);
    slotTournaments->setVisible(list && !list->kind);
    if (list) title->setText(list->title);
    // `pokerGames` is visible only if `list` was found, so `list` needs no further test here.
    if (pokerGames->isVisible()) pokerGames->requestFullGameList(RestOptions::POKER, list->kind, list->option);
    if (slotTournaments->isVisible()) slotTournaments->requestFullSlotTournamentList();
    tween(*gamesContainer, MOVE_SECONDS).y(0).ease(circularInOut);
    slideControls(true);
}

// Handles both lists, so callers don't need to know which one is shown, if any.
// `strActiveCarousel` is left alone, so that the list can return.
void VozudiMainPage::hideLobby() {
    pokerGames->stopUpdateGameList();
    pokerGames->clearList();
    slotTournaments->stopUpdateGameList();
    slotTournaments->clearList();
    tween(*gamesContainer, MOVE_SECONDS).y(GlobalConfig::stageHeight).ease(circularInOut);
}

// The scene depends on the list that is open, not on the selected game: in "poker_sng", a game
// opens "PokerTourneyLobbyScene".
void VozudiMainPage::onPokerGameSelected(const GameSelection& selection) {
    const List* const list = listFor(strActiveCarousel);
    if (!selection.launch || !list || UserInfo::getInstance().userStatus != "ACTIVE") return;
    if (selection.gameVO)
        dispatchBubbling(SceneEvents::LAUNCH_POKER_SCENE, {.scene = list->scene, .gameVO = selection.gameVO});
    else
        DialogManager::getInstance().showGpuMessageDialog({.text = "No game selected!"});
}

// ---------------------------------------------------------------- showing and hiding

void VozudiMainPage::setLobbyState(bool visible) {
    // A call that changes nothing is ignored, except while no carousel has been chosen yet. A page
    // that is already visible must still get past this line then, to show the root.
    if (visible == isVisible() && !(visible && strActiveCarousel.empty())) return;
    setVisible(visible);
    if (visible) return listFor(strActiveCarousel) ? showLobby(strActiveCarousel) : switchCarousel(strActiveCarousel);
    // Stops polling during a game. A reply that is already on its way is still stored by `onTree`,
    // but not shown.
    cancelCall(this, &VozudiMainPage::requestTree);
    hideLobby();
    hideCarousel();
}

// Unlike hiding, this also stops a running request. The name is kept, so the first tree after the
// next login opens the same carousel or list again.
void VozudiMainPage::onLogoutComplete() {
    cancelCall(this, &VozudiMainPage::requestTree);
    treeRequest->stopRequest();
    hideLobby();
    hideCarousel();
}

}  // namespace lobby
