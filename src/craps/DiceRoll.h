#pragma once

#include "craps/CrapsConfig.h"
#include "platform/display/Sprite.h"

namespace craps {

/// Two dice that fly across the felt, and lie there until they are removed.
class DiceRoll : public Sprite {
public:
    /// From the throw until both lie still.
    static constexpr double SECONDS = 1.8;

    explicit DiceRoll(const CrapsConfig& config) : config(config) {}

    /// Whether the first die came to rest further to the left.
    bool isFirstLeft() const;

protected:
    void build() override;

private:
    class Die;

    const CrapsConfig& config;
    std::shared_ptr<Die> dieA, dieB;
};

}  // namespace craps
