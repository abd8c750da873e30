#pragma once

#include "craps/ChipStacks.h"
#include "platform/display/Image.h"

namespace craps {

/// The felt. The zone under a finger lights up, and a finger that is lifted there bets on it.
class Table : public Sprite {
public:
    /// The player wants to bet here.
    static constexpr EventType<const DropZone*> PLACE_CHIP_REQUEST{"CHIP_PLACED"};
    /// There is something to be read.
    static constexpr EventType<> UPDATE_MESSAGE{"UPDATE_MESSAGE"};

    explicit Table(CrapsConfig& config) : config(config) {}

    /// None, or the number that the ON side of the puck shows.
    void setPoint(int point);
    /// Dyes a felt that takes colours.
    void showNextFeltColor();

    /// What lies at a point of the felt.
    static const Zone* zoneAt(const Point& point);

    std::shared_ptr<ChipStacks> stacks;

protected:
    void build() override;

private:
    void addFelt();
    void addLights();
    void addLight(std::string_view name, const Area& area);
    void onTouch(const TouchEvent& event);
    void hitHoverHandler(const Zone& zone);
    void removeAllGlows();
    void hitZoneClicked(const DropZone& bet);
    /// False for bets that the felt itself knows to be out of time.
    bool isInTime(const DropZone& zone);

    CrapsConfig& config;
    std::shared_ptr<Image> greyFelt, pointMarkOn, pointMarkOff;
    std::shared_ptr<Sprite> lights;
    size_t feltColor = 0;
    /// The finger didn't end its touch itself, as when a call comes in.
    bool isTouchTaken = false;
};

}  // namespace craps
