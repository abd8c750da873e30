#pragma once

#include <string>
#include <vector>

namespace poker {

/// The faces of the classic edition's drawings.
struct PokerFonts {
    static constexpr const char* ARIAL_POKER = "ArialPoker";
    static constexpr const char* HELVETICA_POKER = "HelveticaPoker";

    std::vector<std::string> allFonts;
};

}  // namespace poker
