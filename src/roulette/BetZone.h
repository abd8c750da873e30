#pragma once

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace roulette {

// Plain data without dependencies, because the program that draws the table pictures uses it, too.

/// A point in the table's picture.
struct Place {
    double x = 0, y = 0;
};

/// An area of the table that accepts a chip.
struct BetZone {
    /// Such as "hit_17", "hit_1_2" or "hit_red". The double zero is 100 here.
    std::string id;
    /// The type and the index identify the zone in server messages. The double zero is 37 there.
    std::string type;
    int serverIndexes = 0;
    /// For single numbers only: "red", "black" or "green".
    std::string color;
    Place pos;
    /// The outline, relative to the upper left corner of its bounding box. The centre of the box is at `pos`.
    std::vector<Place> points;
    /// The horizontal skew of the outline around its centre, in degrees.
    double skew = 0;
};

/// The x coordinate of a column of numbers, 0 to 11. Because of the perspective, columns are further apart at a larger
/// y.
constexpr double columnAt(double column, double y) { return 93 + column * (y + 3847) / 99; }
/// The y coordinates of the three rows, from the lowest number up, and of the lines between them.
constexpr double ROW_MIDDLES[] = {158, 94, 32}, ROW_LINES[] = {126, 63};
constexpr double DOZENS_MIDDLE = 212, CHANCES_MIDDLE = 253;

inline std::string colorOf(int number) {
    if (number == 0 || number == 37) return "green";
    for (const int red : {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36})
        if (number == red) return "red";
    return "black";
}

/// Creates the zones of a table. Where zones overlap, the later one is on top.
class BetZones {
public:
    explicit BetZones(bool isAmerican) : isAmerican(isAmerican) {
        addStraights();
        addSplits();
        addStreets("Street", 12);
        addCorners();
        addZeroZones("Five");
        addStreets("Six", 11);
        addColumnsAndDozens();
        addEvenChances();
    }

    std::vector<BetZone> list;

private:
    struct Spot {
        const char* id;
        const char* type;
        int index;
        Place pos;
        double width, height;
    };
    /// The zones between the zeros and the first street.
    static constexpr Spot EUROPEAN_ZERO_ZONES[] = {
        {"hit_0_1", "Split", 58, {73, 158}, 10, 60},   {"hit_0_2", "Split", 59, {73, 94}, 10, 55},
        {"hit_0_3", "Split", 60, {73, 32}, 10, 55},    {"hit_0_1_2", "Street", 13, {73, 126}, 15, 15},
        {"hit_0_2_3", "Street", 14, {73, 63}, 15, 15}, {"hit_0_1_2_3", "Corner", 0, {72, 194}, 15, 15},
    };
    static constexpr Spot AMERICAN_ZERO_ZONES[] = {
        {"hit_0_1", "Split", 58, {73, 160}, 10, 60},       {"hit_0_2", "Split", 59, {73, 112}, 10, 30},
        {"hit_3_100", "Split", 60, {73, 34}, 10, 55},      {"hit_2_100", "Split", 61, {73, 80}, 10, 30},
        {"hit_0_100", "Split", 62, {47, 95}, 40, 10},      {"hit_0_1_2", "Street", 13, {73, 128}, 15, 15},
        {"hit_2_3_100", "Street", 14, {73, 65}, 15, 15},   {"hit_0_2_100", "Street", 15, {73, 95}, 15, 15},
        {"hit_0_1_2_3_100", "Five", 1, {73, 194}, 15, 15},
    };

    static int columnOf(int number) { return (number - 1) / 3; }
    static int rowOf(int number) { return (number - 1) % 3; }
    /// An offset for the American table, where most zones are a little lower.
    double lower(double american) const { return isAmerican ? american : 0; }
    static std::vector<Place> box(double width, double height) {
        return {{0, 0}, {0, height}, {width, height}, {width, 0}};
    }

    void add(const std::string& id, const char* type, int index, const Place& pos, std::vector<Place> points,
             double skew = 0) {
        list.push_back({.id = "hit_" + id,
                        .type = type,
                        .serverIndexes = index,
                        .pos = {std::floor(pos.x + 0.5), pos.y},
                        .points = std::move(points),
                        .skew = skew});
    }
    void addNumbers(const std::vector<int>& numbers, const char* type, int index, const Place& pos,
                    std::vector<Place> points, double skew = 0) {
        std::string id;
        for (const int number : numbers) id += (id.empty() ? "" : "_") + std::to_string(number);
        add(id, type, index, pos, std::move(points), skew);
    }
    void addZeroZones(const std::string& type) {
        const auto addAll = [&](const auto& spots) {
            for (const Spot& spot : spots)
                if (spot.type == type) add(spot.id + 4, spot.type, spot.index, spot.pos, box(spot.width, spot.height));
        };
        isAmerican ? addAll(AMERICAN_ZERO_ZONES) : addAll(EUROPEAN_ZERO_ZONES);
    }

    void addStraights() {
        if (isAmerican)
            add("0", "Straight", 0, {39, 147}, {{0, 50}, {15, 96}, {65, 96}, {65, 0}, {18, 0}});
        else
            add("0", "Straight", 0, {37, 97}, {{0, 93}, {30, 190}, {69, 190}, {69, 0}, {32, 0}});
        for (int number = 1; number <= 36; ++number) {
            const int row = rowOf(number), column = columnOf(number);
            const double y = ROW_MIDDLES[row];
            const bool leansMore = row == 0 && column > 4;
            addNumbers({number}, "Straight", number, {columnAt(column, y), y + lower(4)}, box(36, row == 0 ? 64 : 58),
                       -0.5 * std::max(0, leansMore ? column : column - 1));
        }
        if (isAmerican) add("100", "Straight", 37, {42, 52}, {{0, 45}, {15, 90}, {60, 90}, {60, 0}, {15, 0}});
        for (BetZone& zone : list) zone.color = colorOf(zone.serverIndexes);
    }

    void addSplits() {
        int index = 0;
        for (int number = 1; number <= 36; ++number) {
            const int row = rowOf(number);
            if (row == 2) continue;
            const double y = ROW_LINES[row];
            addNumbers({number, number + 1}, "Split", ++index, {columnAt(columnOf(number), y), y + lower(2)},
                       box(35, 10));
        }
        for (int number = 1; number <= 33; ++number) {
            const int row = rowOf(number), column = columnOf(number);
            const double y = ROW_MIDDLES[row];
            addNumbers({number, number + 3}, "Split", ++index, {columnAt(column + 0.5, y), y + lower(2)},
                       box(10, row == 0 ? 60 : 55), -0.5 * column);
        }
        addZeroZones("Split");
    }

    /// Streets, or double streets ("Six"), along the lower edge of the numbers.
    void addStreets(const std::string& type, int count) {
        constexpr double EDGE = 194;
        for (int i = 0; i < count; ++i) {
            const int first = 3 * i + 1;
            if (type == "Street")
                add("street_" + std::to_string(first), "Street", i + 1, {columnAt(i, EDGE), EDGE}, box(35, 10));
            else
                addNumbers({first, first + 1, first + 2, first + 3, first + 4, first + 5}, "Six", i + 1,
                           {columnAt(i + 0.5, EDGE), EDGE}, box(15, 15));
        }
        addZeroZones(type);
    }

    void addCorners() {
        addZeroZones("Corner");
        int index = 0;
        for (int number = 1; number <= 33; ++number) {
            const int row = rowOf(number);
            if (row == 2) continue;
            const double y = ROW_LINES[row];
            addNumbers({number, number + 1, number + 3, number + 4}, "Corner", ++index,
                       {columnAt(columnOf(number) + 0.5, y) - 1, y + lower(2)}, box(15, 15));
        }
    }

    void addColumnsAndDozens() {
        constexpr double COLUMN_BETS = 12.06;
        for (int row = 0; row < 3; ++row) {
            const double y = ROW_MIDDLES[row] + 1;
            add("row" + std::to_string(3 - row) + "_2to1", "Column", row + 1, {columnAt(COLUMN_BETS, y), y + lower(3)},
                box(row == 2 ? 40 : 42, row == 0 ? 64 : 58), -5.5);
        }
        const char* const names[] = {"1st12", "2nd12", "3rd12"};
        for (int i = 0; i < 3; ++i)
            add(names[i], "Dozen", i + 1, {columnAt(4 * i + 1.5, DOZENS_MIDDLE), DOZENS_MIDDLE + lower(5)},
                box(160, 38), -1 - 2 * i);
    }

    void addEvenChances() {
        struct Chance {
            const char* id;
            const char* type;
            double skew;
        };
        int i = 0;
        for (const auto& [id, type, skew] : {Chance{"1to18", "Low", 0},
                                             {"even", "Even", -1.5},
                                             {"red", "Red", -2},
                                             {"black", "Black", -3},
                                             {"odd", "Odd", -4},
                                             {"19to36", "High", -5}})
            add(id, type, 0, {columnAt(2 * i++ + 0.5, CHANCES_MIDDLE), CHANCES_MIDDLE + lower(4)}, box(80, 36), skew);
    }

    const bool isAmerican;
};

}  // namespace roulette
