#pragma once

#include <array>
#include <string>
#include <string_view>

namespace localserver {

/// Those who play beside the house's real players.
constexpr std::array PEOPLE = std::to_array<std::string_view>(
    {"Marlowe", "TessaK", "OldHarbour", "Juniper7", "Bram", "LadyFinch", "Corwin", "Ottilie", "RiverJack", "Pippa",
     "Magnus", "Soraya", "Dell", "Wren22", "Fitzroy", "Amabel"});

/// What proves to others who somebody is in the social network.
inline std::string networkToken(const std::string& id) { return "network-" + id; }

}  // namespace localserver
