/*
 * Turns one carousel node of the server's JSON into a grid of buttons and keeps that grid in step
 * with newer versions of the node. `refresh` does the main work: it reads the children, matches
 * them by ID with the buttons already shown, creates or removes the rest, then places them and
 * queues their pictures. `build` creates the container first and then calls `refresh` with the
 * stored node, so `refresh` must not run on an unbuilt line-up. A tap leaves as one of the launch
 * events together with the item's data, and the listener decides what to open.
 */
#include "lobby/VozudiGameLineUp.h"

#include <boost/algorithm/string.hpp>

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/FindIn.h"
#include "widgets/GlobalAssets.h"

namespace lobby {

using boost::to_lower_copy;

namespace {

constexpr double CONTAINER_HEIGHT = 540;
constexpr Point FIRST{149, 175}, STEP{210, 180};
constexpr size_t BUTTONS_PER_SCREEN = 10, BUTTONS_PER_ROW = 5;

struct Kind {
    std::string_view type;
    const EventType<GameVOPtr>& launch;
    const char* tapped;
};

constexpr Kind KINDS[] = {
    {"game", VozudiGameLineUp::LAUNCH_GAME, "onGameButtonClicked"},
    {"carousel", VozudiGameLineUp::LAUNCH_CAROUSEL, "onCarouselButtonClicked"},
    {"lobby", VozudiGameLineUp::LAUNCH_LOBBY, "onLobbyButtonClicked"},
};

// Up to ten items use rows of five. More items are split over two rows, rounded up, so the grid
// grows to the right: 13 items give 7 per row, with 7 above and 6 below.
size_t buttonsPerRow(size_t count) { return count > BUTTONS_PER_SCREEN ? (count + 1) / 2 : BUTTONS_PER_ROW; }

/// The key by which `refresh` finds the existing button of an item.
std::string buttonID(const GameVO& gameVO) {
    const std::string type = to_lower_copy(gameVO.text("type"));
    // A game with the `gameTypeId` 12, no `type_modifier` and the vendor "Abc" gets the ID
    // "game_12_abc".
    std::string id = type + "_" +
                     (type == "game"    ? gameVO.text("gameTypeId")
                      : type == "lobby" ? to_lower_copy(gameVO.text("lobbytype"))
                                        : to_lower_copy(gameVO.text("name")));
    for (const char* key : {"type_modifier", "vendor"})
        if (const std::string text = gameVO.text(key); !text.empty()) id += "_" + to_lower_copy(text);
    return id;
}

std::string iconUrl(const GameVO& gameVO) {
    const std::string type = gameVO.text("type"), path = gameVO.text("assetpath");
    const std::string base = ApplicationConfig::instance().value("cdnURL") + "/assets/vozudi/";
    // `loadIcons` skips an item whose URL is empty.
    if (path.empty()) return "";
    if (type == "game") return base + "games_small/" + path;
    if (type == "carousel") return base + "lobby_small/" + path;
    return type == "lobby" ? base + "lobby_small/" + boost::replace_first_copy(path, "placeholders", "carousels") : "";
}

/// The items of a carousel. Games are sorted by unlock level, which is 1 if it is missing. "root" and "Last Played"
/// keep the server's order.
std::vector<GameVOPtr> childrenOf(const boost::json::object& carousel) {
    std::vector<GameVOPtr> games;
    const auto* children = at(carousel, "children").if_array();
    if (!children) return games;
    for (const auto& child : *children) {
        if (!child.is_object()) continue;
        games.push_back(std::make_shared<GameVO>(child.get_object()));
        // The default is written into the item's data, because the sort below reads the level from
        // there.
        if (games.back()->text("unlock_level").empty()) games.back()->data["unlock_level"] = 1;
    }
    const std::string name = textOf(at(carousel, "name"));
    if (name != "root" && name != "Last Played")
        std::ranges::stable_sort(games, {}, [](const GameVOPtr& game) { return game->number("unlock_level"); });
    return games;
}

}  // namespace

std::string VozudiGameLineUp::title() const { return textOf(at(carousel, "name")); }

void VozudiGameLineUp::build() {
    container = add<controls::ScrollContainer>(controls::ScrollContainer::Axis::HORIZONTAL);
    container->setSize(GlobalConfig::stageWidth, CONTAINER_HEIGHT);
    container->setBar(controls::ScrollContainer::Bar::NONE);
    container->setFastDeceleration(true);
    refresh(carousel);
}

void VozudiGameLineUp::refresh(const boost::json::object& newer) {
    carousel = newer;
    Logger::log("    UPDATING CAROUSEL   [" + title() + "]");
    const std::vector<GameVOPtr> games = childrenOf(carousel);
    if (games.empty()) return;

    // `buttons` is rebuilt from the new items, while `before` keeps the old buttons alive until
    // they are reused or removed.
    auto before = std::exchange(buttons, {});
    std::vector<VozudiCasinoButton*> inOrder;
    for (const GameVOPtr& game : games) {
        const std::string id = buttonID(*game);
        // A second item with the same ID finds the first one's button here and updates it instead
        // of creating another.
        auto& button = buttons[id];
        // For a new item, `before[id]` adds an empty entry, so the removal loop below has to test
        // `button` before using it.
        if (!button) button = before[id];
        if (button)
            button->refreshGameVO(game);
        else
            button = makeButton(id, game);
        if (button) inOrder.push_back(button.get());
    }
    for (const auto& [id, button] : before)
        if (button && !buttons.contains(id)) {
            Logger::log("        REMOVE BUTTON   [" + id + "]");
            button->removeFromParent(true);
        }
    placeButtons(inOrder);
    loadIcons(games);
}

// Returns null for a type that is not in `KINDS`. `refresh` then leaves the item out of the grid,
// but its empty entry stays in `buttons`.
std::shared_ptr<VozudiCasinoButton> VozudiGameLineUp::makeButton(const std::string& id, const GameVOPtr& gameVO) {
    const Kind* kind = findIn(KINDS, gameVO->text("type"), &Kind::type);
    if (!kind) return nullptr;
    Logger::log("        NEW BUTTON      [" + id + "]");
    std::shared_ptr<VozudiCasinoButton> button;
    if (kind->type == "game")
        button = container->page().add<VozudiCasinoGameButton>(id, gameVO);
    else
        button = container->page().add<VozudiCasinoButton>(id, gameVO);
    // The listener can keep `kind`, which points into the constant table. It holds the button as a
    // raw pointer, because a shared one would make the button own itself.
    button->on(BaseAsset::CLICKED, this, [this, kind, button = button.get()] {
        // Read at the time of the tap, because `refresh` may have given the button newer data
        // since it was created.
        const auto& tapped = button->gameVO;
        // Ignore the end of a swipe.
        if (container->isScrolling() || (kind->type == "carousel" && !tapped->data.contains("children"))) return;
        Logger::log(std::string(kind->tapped) + " btn.gameVO = " + boost::json::serialize(tapped->data));
        dispatch(kind->launch, tapped);
    });
    return button;
}

void VozudiGameLineUp::placeButtons(const std::vector<VozudiCasinoButton*>& inOrder) {
    const size_t perRow = buttonsPerRow(inOrder.size());
    for (size_t i = 0; i < inOrder.size(); ++i) {
        inOrder[i]->setScale(0.5, 0.45);
        // With five per row, the item at index 7 is in column 2 of row 1, at x = 149 + 2 * 210 =
        // 569 and y = 175 + 180 = 355.
        inOrder[i]->moveTo(FIRST.x + STEP.x * double(i % perRow), FIRST.y + STEP.y * double(i / perRow));
    }
    container->readjustLayout();
}

void VozudiGameLineUp::loadIcons(const std::vector<GameVOPtr>& games) {
    const auto& assets = GlobalAssets::assets();
    if (!assets) return;
    const auto enqueue = [&](const GameVO& game) {
        const std::string url = iconUrl(game);
        // A URL that ends in "/games_small/abc.png" gives the name "abc". For an empty URL,
        // `rfind` returns `npos`, and adding 1 wraps to 0, so the name is empty too.
        const std::string file = url.substr(url.rfind('/') + 1), name = file.substr(0, file.find('.'));
        // The insertion into `requested` lets items that share a picture queue it once, and keeps
        // a further `refresh` from queuing it again while it loads.
        if (!name.empty() && !assets->findTexture(name) && requested.insert(name).second) assets->enqueue(url, name);
    };
    // The old size shows below whether anything was queued. With 12 items in rows of 6, the order
    // of loading is 0, 6, 1, 7 and so on.
    const size_t before = requested.size(), perRow = buttonsPerRow(games.size());
    // Load the columns from left to right, because the player sees the left ones first.
    for (size_t column = 0; column < perRow; ++column)
        for (size_t i = column; i < games.size(); i += perRow) enqueue(*games[i]);
    // Pictures that are loaded already don't have to wait for the queue.
    updateImages();
    if (requested.size() == before) return;
    // Show each picture at once, because a slow one can delay the end of the queue by half a minute.
    assets->loadQueue(this, [this](double ratio) {
        if (ratio == 1) requested.clear();
        updateImages();
    });
}

void VozudiGameLineUp::updateImages() {
    for (const auto& [id, button] : buttons)
        if (button) button->updateImage();
}

}  // namespace lobby
