#pragma once

#include "platform/display/MovieClip.h"
#include "slots/PickGame.h"

namespace slots {

/// Four levels with five objects each, of which the player picks one. One of the objects may end the game.
class Cinderpath : public PickGame {
public:
    /// The number of symbols on each level.
    static const std::vector<size_t> LEVEL_SIZES;

    Cinderpath(std::shared_ptr<AssetManager> assets, PickScript script);

protected:
    void build() override;

private:
    void addStart();
    void addBoard();
    void onStart() override { beginLevel(0); }

    void beginLevel(size_t number);
    void pick(size_t spot);
    void lose(size_t spot);
    void reveal(size_t spot, const std::string& symbol);

    size_t level = 0;
    std::shared_ptr<MovieClip> scene, map;
    std::shared_ptr<Image> miner;
    std::shared_ptr<TextField> labelPrompt;
    /// The clickable areas of the current level, and the labels that show what was found.
    std::shared_ptr<Sprite> spots;
    std::vector<std::shared_ptr<TextField>> labels;
};

}  // namespace slots
