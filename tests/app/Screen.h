#pragma once

#include <functional>

#include "platform/display/DisplayObject.h"

namespace app {

/// What a player sees on the stage now, from the back to the front.
class Screen {
public:
    using Matches = std::function<bool(const DisplayObject&)>;

    /// The first object of that kind, or null.
    static DisplayObject* find(const Matches& matches);
    static DisplayObject* findText(std::string_view part);
    /// A picture of the app's own, by name.
    static DisplayObject* findPicture(std::string_view name);

    static std::vector<std::string> texts();
    /// Whether a finger would reach the object.
    static bool isInReach(const DisplayObject& object);

    /// In words, a line for each text and picture.
    static std::string describe();
    static std::string describe(const DisplayObject& object);
};

}  // namespace app
