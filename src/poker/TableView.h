#pragma once

#include "core/SoundManager.h"
#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"

namespace poker {

// What the parts of the table's view share.

/// The middle of the felt.
inline Point feltCentre(const PokerConfig& config) {
    return {double(config.stageWidth / 2), double(config.stageHeight / 2 + config.layout->tableOffsetY)};
}

/// One of the things that each player has around the table, by the seats' screen slots.
inline TablePlaces placesOnStage(const PokerConfig& config, TablePart part) {
    TablePlaces places = config.layout->placesAround(config.numSeats, part);
    const Point centre = feltCentre(config);
    for (TablePlace& place : places) {
        place.xPos += int(centre.x);
        place.yPos += int(centre.y);
    }
    return places;
}

inline void putAt(DisplayObject& object, const TablePlace& place) { object.moveTo(place.xPos, place.yPos); }

/// A table in the background isn't heard.
inline void playSound(const PokerConfig& config, std::string_view name) {
    core::SoundManager::getInstance().playSound(name, config.gameVolume);
}

/// Things that are made once, and shown whenever a hand needs them.
template <class T>
class Pool {
public:
    /// They become children of their manager, out of sight.
    template <class Make>
    Pool(Sprite& manager, size_t count, Make makeOne) {
        while (all.size() < count) {
            all.push_back(makeOne());
            all.back()->setVisible(false);
            manager.addChild(all.back());
        }
    }

    /// Null when all are on the table.
    T* take() {
        const auto free =
            std::ranges::find_if(all, [&](const auto& one) { return !std::ranges::count(used, one.get()); });
        if (free == all.end()) return nullptr;
        used.push_back(free->get());
        return used.back();
    }
    void putBack(T* one) {
        cancelAll(one);
        one->setVisible(false);
        std::erase(used, one);
    }
    void putAllBack() {
        while (!used.empty()) putBack(used.back());
    }
    /// In the order in which they were taken.
    const std::vector<T*>& onTable() const { return used; }

private:
    std::vector<std::shared_ptr<T>> all;
    std::vector<T*> used;
};

}  // namespace poker
