#pragma once

#include "platform/display/MovieClip.h"
#include "slots/PickGame.h"

namespace slots {

/// Four places on a miner's way, each with five things to choose from. One of them may end the way.
class Cinderpath : public PickGame {
public:
    /// The symbols of its levels.
    static const std::vector<size_t> SIZES;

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
    /// Of the level: what is tapped, and what it turns out to be.
    std::shared_ptr<Sprite> spots;
    std::vector<std::shared_ptr<TextField>> labels;
};

}  // namespace slots
