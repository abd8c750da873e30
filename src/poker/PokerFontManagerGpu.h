#pragma once

#include "widgets/FontFactory.h"

namespace poker {

/// The fonts for the texts of a poker table.
struct PokerFontManagerGpu {
    /// Uses `face` for all texts. If it is empty, each text has a bitmap font of its size.
    explicit PokerFontManagerGpu(std::string face = "") : face(std::move(face)) {}

    const std::string face;
    SSFonts fontBetSlider = in(16), fontActionButton = in(16);
    SSFonts fontTableInfo = in(16, 0xCCCCCC);
    SSFonts fontHandRankInfo = in(14), fontWinLose = in(16), fontSideOptions = in(16);
    SSFonts fontWaitList = in(14), fontStatusWindow = in(14);
    SSFonts fontPokerChips = in(12, BLACK), fontPokerStack = in(14);
    SSFonts fontSeatUserName = in(16), fontSeatBalance = in(16, 0x33CC00), fontSeatAction = in(16, 0xF7F10B);
    SSFonts fontTotalPot = in(18);
    SSFonts fontChatButton = in(14), fontWidget = in(14, BLACK), fontWidgetButtons = in(12);
    SSFonts fontHandHistoryLink = in(12, 0x0000FF), fontHandHistoryItem = in(12, BLACK),
            fontHandHistoryBody = in(14, BLACK), fontHandHistoryTitle = in(32);

private:
    SSFonts in(int size, Color color = WHITE) const {
        return face.empty() ? FontFactory::getFont("HelveticaNeueBold" + std::to_string(size), color)
                            : SSFonts(face, size, color);
    }
};

/// The edition for phones uses the title font for all texts.
struct TovraVozudiPokerFontManager : PokerFontManagerGpu {
    TovraVozudiPokerFontManager() : PokerFontManagerGpu(TTFonts::LUCKIESTGUY) {
        fontTableInfo.color = 0x905C3B;
        fontTotalPot.size = 16;
    }
};

}  // namespace poker
