#pragma once

#include <functional>

#include "platform/display/DisplayObject.h"

/// What a player sees on the stage now, from the back to the front.
class Screen {
public:
    using Matches = std::function<bool(const platform::DisplayObject&)>;

    /// The first object of that kind, or null. What is scrolled out of a list isn't seen.
    static platform::DisplayObject* find(const Matches& matches);
    /// The so-manieth of a class, counted from 0.
    template <class Kind>
    static Kind* find(size_t number = 0) {
        const auto matches = [&](const auto& object) {
            return dynamic_cast<const Kind*>(&object) && !visiblePart(object).isEmpty() && number-- == 0;
        };
        return dynamic_cast<Kind*>(find(matches));
    }
    static platform::DisplayObject* findText(std::string_view part);
    /// A picture by its name, whichever asset manager has it.
    static platform::DisplayObject* findPicture(std::string_view name);

    static std::vector<std::string> texts();
    /// The part of the stage where it can be seen.
    static platform::Rectangle visiblePart(const platform::DisplayObject& object);
    /// Whether a finger would reach the object.
    static bool isInReach(const platform::DisplayObject& object);

    /// In words, a line for each text and picture.
    static std::string describe();
    static std::string describe(const platform::DisplayObject& object);
};
