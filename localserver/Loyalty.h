#pragma once

#include "localserver/Players.h"

namespace localserver {

constexpr int LEVELS = 30;

/// The points needed for a level. Each level takes 50 points more than the previous one.
constexpr int pointsFor(int level) { return 25 * level * (level - 1); }

constexpr int levelFor(int points) {
    int level = 1;
    while (level < LEVELS && pointsFor(level + 1) <= points) ++level;
    return level;
}

/// Progress to the next level in percent.
constexpr int progressFor(int points) {
    const int level = levelFor(points);
    if (level == LEVELS) return 100;
    return 100 * (points - pointsFor(level)) / (pointsFor(level + 1) - pointsFor(level));
}

/// Rewards for reaching a level: chips and reward points.
constexpr Chips chipsFor(int level) { return 1'000'00 * Chips(level); }
constexpr int rewardPointsFor(int level) { return 10 * level; }

}  // namespace localserver
