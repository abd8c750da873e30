#pragma once

#include "platform/display/Sprite.h"

/// Finds visible objects on the stage. The search runs from back to front.
class Screen {
public:
    using Matches = std::function<bool(const platform::DisplayObject&)>;

    /// The first matching object, or null. Objects that are scrolled out of a list aren't visible.
    static platform::DisplayObject* find(const Matches& matches);
    /// Finds an object of this class. `number` is its index among those on the screen, or among those in `holder`.
    template <class Kind>
    static Kind* find(size_t number = 0, const platform::Sprite* holder = nullptr) {
        const auto matches = [&](const auto& object) {
            return dynamic_cast<const Kind*>(&object) && (!holder || holder->contains(&object)) &&
                   !visiblePart(object).isEmpty() && number-- == 0;
        };
        return dynamic_cast<Kind*>(find(matches));
    }
    static platform::DisplayObject* findText(std::string_view part);
    /// Finds a picture by its name in all asset managers.
    static platform::DisplayObject* findPicture(std::string_view name);

    static std::vector<std::string> texts();
    /// The part of the object that is visible, in the stage's coordinates.
    static platform::Rectangle visiblePart(const platform::DisplayObject& object);
    /// Whether a tap at the centre of the visible part would reach the object, or a transparent button that covers it.
    static bool isInReach(const platform::DisplayObject& object);

    /// Describes the screen, with a line for each text and picture.
    static std::string describe();
    static std::string describe(const platform::DisplayObject& object);
};
