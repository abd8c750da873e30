#pragma once

#include "craps/ChipStacks.h"
#include "platform/display/Image.h"

namespace craps {

/// The table with its bets. Highlights the zone under the finger, and places a bet there when the finger is lifted.
class Table : public Sprite {
public:
    /// The player wants to place a bet.
    static constexpr EventType<const BetKind*> PLACE_CHIP_REQUEST{"CHIP_PLACED"};
    /// The status message has changed.
    static constexpr EventType<> UPDATE_MESSAGE{"UPDATE_MESSAGE"};

    explicit Table(CrapsConfig& config) : config(config) {}

    /// Moves the puck to the point and turns it to ON. Any other number turns it to OFF.
    void setPoint(int point);
    /// Changes the colour of a grey table.
    void showNextFeltColor();

    /// The front zone at a point in local coordinates, or null.
    static const Zone* zoneAt(const Point& point);

    std::shared_ptr<ChipStacks> stacks;

protected:
    void build() override;

private:
    void addFelt();
    void addHighlights();
    void addHighlight(std::string_view name, const Area& area);
    void onTouch(const TouchEvent& event);
    void hitHoverHandler(const Zone& zone);
    void removeAllGlows();
    void hitZoneClicked(const BetKind& bet);
    /// Updates the status message. Returns false if the bet isn't allowed in this phase of the round.
    bool checkPhase(const BetKind& zone);

    CrapsConfig& config;
    std::shared_ptr<Image> greyFelt, puckOn, puckOff;
    std::shared_ptr<Sprite> highlights;
    size_t feltColor = 0;
    /// The touch was cancelled, for example by an incoming call, so its end must not place a bet.
    bool isTouchCancelled = false;
};

}  // namespace craps
