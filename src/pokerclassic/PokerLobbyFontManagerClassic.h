#pragma once

#include "platform/display/TextField.h"

namespace pokerclassic {

/// The fonts and text colours of the tournament lobby in the classic edition.
struct PokerLobbyFontManagerClassic {
    static constexpr const char* LOBBY_HEADER_FONT = "LobbyHeaderFont";
    static constexpr const char* LOBBY_ITEM_FONT = "LobbyItemFont";

    static void embedFont(TextField& text, const FontDescriptor& font) { text.setFont(font); }

    std::vector<std::string> allFonts;
    Color colorFontHeader = WHITE, colorFontListItem = BLACK, colorFontSelected = BLACK;
};

}  // namespace pokerclassic
