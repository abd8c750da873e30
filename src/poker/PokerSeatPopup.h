#pragma once

#include "widgets/TextureButton.h"

namespace poker {

struct PokerLayout;

/// The buttons for another player's seat.
class PokerSeatPopup : public Sprite {
public:
    explicit PokerSeatPopup(const PokerLayout& layout);

    /// `slot` is the screen slot of the seat.
    void show(int slot);
    void hide();

private:
    void addButton(const char* texture, const Point& place, const EventType<int>& event);

    int visualID = 0;
};

}  // namespace poker
