#pragma once

namespace poker {

/// The font faces in the drawings of the classic edition.
struct PokerFonts {
    static constexpr const char* ARIAL_POKER = "ArialPoker";
    static constexpr const char* HELVETICA_POKER = "HelveticaPoker";

    std::vector<std::string> allFonts;
};

}  // namespace poker
