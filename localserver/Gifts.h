#pragma once

namespace localserver {

/// A gift that players can buy for each other at poker tables.
struct Gift {
    std::string_view name;
    /// In whole chips.
    int price;
};

/// The order matches the pictures in the gift atlas, which begins with two pictures of a cart.
constexpr std::array GIFTS = std::to_array<Gift>({
    {"Olive Martini", 250},
    {"Cherry Cocktail", 250},
    {"Blue Lagoon", 250},
    {"Lemon Drop", 250},
    {"Old Whisky", 400},
    {"Mint Julep", 300},
    {"Orange Fizz", 150},
    {"Red Wine", 350},
    {"White Wine", 350},
    {"Champagne", 1'500},
    {"Cold Beer", 100},
    {"Coffee", 50},
    {"Tea", 50},
    {"Milkshake", 120},
    {"Coconut", 180},
    {"Pink Doughnut", 60},
    {"Dark Doughnut", 60},
    {"Berry Ice Cream", 90},
    {"Toffee Ice Cream", 90},
    {"Pizza", 200},
    {"Burger", 200},
    {"Fries", 80},
    {"Popcorn", 70},
    {"Birthday Cake", 500},
    {"Cookie", 40},
    {"Strawberry", 30},
    {"Hot Chilli", 30},
    {"Peanuts", 20},
    {"Lucky Clover", 777},
    {"Horseshoe", 700},
    {"Pair of Dice", 600},
    {"Sapphire", 10'000},
    {"Ruby", 12'000},
    {"Emerald", 15'000},
    {"Golden Crown", 25'000},
    {"Heart", 300},
    {"Rubber Duck", 150},
    {"Top Hat", 900},
    {"Cool Shades", 800},
    {"Fat Cigar", 450},
    {"Rose", 250},
    {"Rocket", 5'000},
    {"Trophy", 8'000},
    {"Elephant", 2'000},
});

}  // namespace localserver
