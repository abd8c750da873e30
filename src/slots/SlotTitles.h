#pragma once

#include "platform/display/AssetManager.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// A slot's title: what is its own beside the content of its package.
struct SlotTitle {
    std::vector<int> gameTypes;
    /// What the names of its pictures and of its sounds begin with, and its face.
    const char *word, *sounds, *font;
    /// As the log calls it.
    const char* name = word;
    /// The game's pictures are named like those of the controls.
    bool hasPhoneNames = false;
    /// Pictures that it calls something else, or does without.
    std::map<std::string_view, std::string_view> names = {};
    /// Its sounds are taken in one by one, with a pause after each.
    double secondsBetweenSounds = 0;

    Color letters = 0xFFFF00;
    std::array<int, 5> sizes{18, 24, 36, 48, 72};
    int rulesSize = 36, payoutSize = 36, descriptionSize = 18;
    int readoutSize = 24, controlSize = 40, bigButtonSize = 64;

    SlotLayout layout = {};

    /// Null for a type that has no slot. Any other that isn't known plays the house's own.
    static const SlotTitle* of(int gameTypeID);

    SlotMachineTextureManager textures(const AssetManager& assets) const;
    SlotMachineFontManager fonts() const;
};

/// The sounds of every title: how the game calls them, and what stands behind the title's name in its package. Four
/// belong to buttons that play others.
extern const std::vector<std::pair<const char*, const char*>> SLOT_SOUNDS;

}  // namespace slots
