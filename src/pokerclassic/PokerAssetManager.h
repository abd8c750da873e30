#pragma once

#include "pokerclassic/AssetClip.h"

namespace pokerclassic {

/// The drawings of the poker table's widgets. An edition registers them before it creates a widget:
///
///     PokerAssetManager::instance()[PokerAssetManager::PokerChat] = [] { return make<…>(); };
class PokerAssetManager {
public:
    // clang-format off
    enum Slot {
        PokerFontArial, PokerFontHelvetica, PokerTableStatusInfoUpdate, PokerTableInfo, PokerTournamentInfo,
        PokerTableInfoReversed, PokerCloseButton, PokerAudioToggle, PokerRulesButton, PokerControlPanel,
        PokerHandHoldem, PokerHandOmaha, PokerHand7Stud, PokerHandHistoryWidget, PokerHandHistory, PokerNotes,
        PokerInfo, PokerStats,
        /// Parts: the TextInput "input_txt", the TextField "chat_txt".
        PokerChat,
        PokerChatButton,
        /// The origin is its centre. Parts: "track_bg_mc", "track_mc", "slider_mc", and the clips "up_mc" and
        /// "down_mc".
        PokerScrollBar,
        PokerBetSlider,
        /// Parts, from back to front: "hitzone_mc", the clip "main_bg_btn" with a frame for each style,
        /// "emptycheck_mc", "check_mc".
        PokerOneLineCheckButton,
        PokerOneLineButton, PokerHudButton, PokerTabButton, PokerTabDown, PokerBackgrounds, PokerMuckCards,
        PokerDealerButton, PokerSeatAsset, PokerChips, PokerStack, PokerTable, PokerCards2Colour, PokerCards4Colour,
        PokerPopupMenu, PokerEmptySeat, PokerWordBubble, PokerGiftShop, PokerVirtualGoods,
        SLOTS
    };
    // clang-format on

    static PokerAssetManager& instance();

    ClipFactory& operator[](Slot slot) { return factories[slot]; }
    /// Creates a copy of the drawing. If none is registered, the copy is empty.
    std::shared_ptr<AssetClip> makeClip(Slot slot) const;

    /// Removes all drawings except the fonts and those that other tables use, too.
    static void purge();

private:
    std::array<ClipFactory, SLOTS> factories;
};

}  // namespace pokerclassic
