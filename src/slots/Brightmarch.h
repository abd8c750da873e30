#pragma once

#include "platform/display/MovieClip.h"
#include "slots/PickGame.h"
#include "widgets/QuadButton.h"

namespace slots {

/// Four rows of boxes below a jackpot. In each row, the player has one pick fewer than there are boxes to find the way
/// up.
class Brightmarch : public PickGame {
public:
    /// The number of symbols on each level.
    static const std::vector<size_t> LEVEL_SIZES;

    Brightmarch(std::shared_ptr<AssetManager> assets, PickScript script);

protected:
    void build() override;

private:
    /// The frames of a box.
    enum Face { IDLE, CLOSED, WAY_UP, OPEN };
    struct Box {
        std::shared_ptr<MovieClip> picture;
        std::shared_ptr<TextField> text;
        std::shared_ptr<QuadButton> area;
    };

    void addStart();
    void addBoard();
    void addRow(size_t level);
    void onStart() override { beginLevel(0); }
    void showMessage(const std::string& message);
    void showPicksLeft();

    void beginLevel(size_t number);
    void pick(const Box& box);
    void advance();
    void lose();
    void revealJackpot();
    void reveal(const Box& box, const std::string& symbol);
    void disableRow();

    size_t level = 0;
    int picks = 0;
    /// The boxes of each level that are still closed.
    std::array<std::vector<Box>, 4> rows;
    std::array<std::shared_ptr<Image>, 4> plates, arrows;
    std::shared_ptr<Image> jackpot;
    std::shared_ptr<TextField> labelMessage, labelJackpot;
};

}  // namespace slots
