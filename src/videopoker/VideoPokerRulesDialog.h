#pragma once

#include "platform/controls/ScrollContainer.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// The rules of the game, which cover the whole table. The scroll position is kept while the dialog is closed.
class VideoPokerRulesDialog : public Sprite {
public:
    explicit VideoPokerRulesDialog(const VideoPokerConfig& config) : config(config) {}

protected:
    void build() override;

private:
    const VideoPokerConfig& config;
};

}  // namespace videopoker
