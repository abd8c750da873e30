#pragma once

namespace localserver {

/// Names of the simulated players.
constexpr std::array PLAYER_NAMES = std::to_array<std::string_view>(
    {"Marlowe", "TessaK", "OldHarbour", "Juniper7", "Bram", "LadyFinch", "Corwin", "Ottilie", "RiverJack", "Pippa",
     "Magnus", "Soraya", "Dell", "Wren22", "Fitzroy", "Amabel"});

/// A simulated poker player as shown by the apps.
struct BotProfile {
    int number;
    std::string_view name;
    int avatar;
};

/// They play only hold'em. Slots and the social network use `PLAYER_NAMES`.
constexpr std::array BOT_PROFILES = std::to_array<BotProfile>({
    {9001, "Marguerite", 7},   {9002, "SlowRollSam", 12},   {9003, "Quentin", 3},      {9004, "Delphine", 21},
    {9005, "OneEyedJack", 30}, {9006, "Thaddeus", 16},      {9007, "Zuleika", 9},      {9008, "RiverRat", 41},
    {9009, "Ambrose", 5},      {9010, "Coralie", 27},       {9011, "Kettlebell", 33},  {9012, "Ignatius", 18},
    {9013, "Rosalind", 11},    {9014, "TwoPairTed", 38},    {9015, "Evander", 2},      {9016, "Seraphina", 24},
    {9017, "Mortimer", 45},    {9018, "Lark", 14},          {9019, "BigBlindBea", 36}, {9020, "Casimir", 8},
    {9021, "Odalys", 19},      {9022, "Hollis", 29},        {9023, "GutshotGus", 47},  {9024, "Vesper", 6},
    {9025, "Barnaby", 22},     {9026, "Tamsin", 31},        {9027, "Leopold", 13},     {9028, "NightOwl", 40},
    {9029, "Philippa", 4},     {9030, "Crispin", 25},       {9031, "Jubilee", 34},     {9032, "Osgood", 17},
    {9033, "Winifred", 10},    {9034, "CheckRaiseRae", 42}, {9035, "Florian", 1},      {9036, "Isolde", 28},
    {9037, "Peregrine", 37},   {9038, "Mabel", 15},         {9039, "Lucian", 23},      {9040, "Dottie", 46},
});

/// Apps recognise their own player by the name, so players must not share a name with simulated ones.
constexpr bool isSimulatedPlayer(std::string_view name) {
    return std::ranges::count(PLAYER_NAMES, name) > 0 || std::ranges::count(BOT_PROFILES, name, &BotProfile::name) > 0;
}

/// The access token that identifies a user of the social network.
inline std::string networkToken(const std::string& id) { return "network-" + id; }

}  // namespace localserver
