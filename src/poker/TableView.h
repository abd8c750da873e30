#pragma once

#include "core/SoundManager.h"
#include "platform/display/Sprite.h"
#include "poker/PokerConfig.h"
#include "poker/PokerLayout.h"

namespace poker {

// Functions and classes that the parts of the table's view share.

/// The centre of the table.
inline Point tableCentre(const PokerConfig& config) {
    return {double(config.stageWidth / 2), double(config.stageHeight / 2 + config.layout->tableOffsetY)};
}

/// The positions of a part that each player has, by screen slot.
inline TablePositions positionsOnStage(const PokerConfig& config, TablePart part) {
    TablePositions places = config.layout->positionsAround(config.numSeats, part);
    const Point centre = tableCentre(config);
    for (TablePosition& place : places) {
        place.xPos += int(centre.x);
        place.yPos += int(centre.y);
    }
    return places;
}

inline void putAt(DisplayObject& object, const TablePosition& place) { object.moveTo(place.xPos, place.yPos); }

/// Silent while the table is in the background.
inline void playSound(const PokerConfig& config, std::string_view name) {
    SoundManager::getInstance().playSound(name, config.gameVolume);
}

/// Display objects that are created once and reused for each hand.
template <class T>
class Pool {
public:
    /// Adds the objects to `manager`, invisible.
    template <class Make>
    Pool(Sprite& manager, size_t count, Make makeOne) {
        while (all.size() < count) {
            all.push_back(makeOne());
            all.back()->setVisible(false);
            manager.addChild(all.back());
        }
    }

    /// Null if all objects are in use.
    T* take() {
        const auto free =
            std::ranges::find_if(all, [&](const auto& one) { return !std::ranges::count(used, one.get()); });
        if (free == all.end()) return nullptr;
        used.push_back(free->get());
        return used.back();
    }
    /// Also cancels the tweens and delayed calls that belong to the object.
    void putBack(T* one) {
        cancelAll(one);
        one->setVisible(false);
        std::erase(used, one);
    }
    void putAllBack() {
        while (!used.empty()) putBack(used.back());
    }
    /// The objects in use, in the order in which they were taken.
    const std::vector<T*>& inUse() const { return used; }

private:
    std::vector<std::shared_ptr<T>> all;
    std::vector<T*> used;
};

}  // namespace poker
