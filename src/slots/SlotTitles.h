#pragma once

#include "platform/display/AssetManager.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// The properties of a slot title that its content package doesn't contain.
struct SlotTitle {
    std::vector<int> gameTypes;
    /// The name prefixes of its textures and sounds, and its font.
    const char *texturePrefix, *sounds, *font;
    /// The name in the log.
    const char* name = texturePrefix;
    /// True if the game's textures have the same name prefix as those of the controls.
    bool hasPhoneNames = false;
    /// Textures with a different name in this title's package. An empty name means that the title has none.
    std::map<std::string_view, std::string_view> names = {};
    /// The delay after each sound that is loaded. With 0, all sounds are loaded at once.
    double secondsBetweenSounds = 0;

    Color textColor = 0xFFFF00;
    std::array<int, 5> sizes{18, 24, 36, 48, 72};
    int rulesSize = 36, payoutSize = 36, descriptionSize = 18;
    int readoutSize = 24, controlSize = 40, bigButtonSize = 64;

    SlotLayout layout = {};

    /// Returns null for a slot that this edition of the app doesn't have, and the default title for an unknown type.
    static const SlotTitle* of(int gameTypeID);

    SlotMachineTextureManager textures(const AssetManager& assets) const;
    SlotMachineFontManager fonts() const;
};

/// The sounds of every title: the name in the code, and the file name after the title's prefix. Four of them are never
/// played.
extern const std::vector<std::pair<const char*, const char*>> SLOT_SOUNDS;

}  // namespace slots
