#pragma once

#include "platform/controls/ScrollContainer.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// How the game is played, over the whole table. It stands where the player has left it.
class VideoPokerRulesDialog : public Sprite {
public:
    explicit VideoPokerRulesDialog(const VideoPokerConfig& config) : config(config) {}

protected:
    void build() override;

private:
    const VideoPokerConfig& config;
};

}  // namespace videopoker
