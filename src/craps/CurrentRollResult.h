#pragma once

#include "craps/CrapsConfig.h"
#include "platform/display/Image.h"
#include "platform/display/Sprite.h"

namespace craps {

/// Shows the result of a roll in large size with its total, and plays the dealer's call.
class CurrentRollResult : public Sprite {
public:
    explicit CurrentRollResult(const CrapsConfig& config) : config(config) { setTouchable(false); }

    void showCurrentRollResult(int die1, int die2, bool isFirstLeft);
    void clearAssets() { removeChildren(true); }

    /// The name of the sound with the dealer's call.
    static const char* callFor(int die1, int die2);

private:
    const CrapsConfig& config;
};

/// The last ten rolls, the newest on top.
class RollHistory : public Sprite {
public:
    explicit RollHistory(const CrapsConfig& config) : config(config) { setTouchable(false); }

    void AddRollResults(int die1, int die2, ResultType result);

protected:
    void build() override;

private:
    struct Row {
        std::shared_ptr<Sprite> line;
        std::shared_ptr<TextField> total;
    };

    const SSFonts& fontFor(ResultType result) const;
    void arrange();

    const CrapsConfig& config;
    std::deque<Row> rows;
};

}  // namespace craps
