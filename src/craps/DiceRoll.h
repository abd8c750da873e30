#pragma once

#include "craps/CrapsConfig.h"
#include "platform/display/Sprite.h"

namespace craps {

/// Two dice that roll across the table, and stay there until they are removed.
class DiceRoll : public Sprite {
public:
    explicit DiceRoll(const CrapsConfig& config) : config(config) {}

    /// Whether the first die has stopped to the left of the second.
    bool isFirstLeft() const;

protected:
    void build() override;

private:
    class Die;

    const CrapsConfig& config;
    std::shared_ptr<Die> dieA, dieB;
};

}  // namespace craps
