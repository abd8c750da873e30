#pragma once

#include "widgets/TextureButton.h"

namespace poker {

struct PokerLayout;

/// What a player can do with somebody else's seat.
class PokerSeatPopup : public Sprite {
public:
    explicit PokerSeatPopup(const PokerLayout& layout);

    /// Of the seat at this place on the screen.
    void show(int slot);
    void hide();

private:
    void addButton(const char* texture, const Point& place, const EventType<int>& event);

    int visualID = 0;
};

}  // namespace poker
