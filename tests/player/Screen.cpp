/*
 * Searches the tree of display objects for what a player could see, and judges whether a finger
 * could reach it. The searches share one depth-first walk that skips hidden branches and asks a
 * matcher about each remaining object. Matchers recognize objects by class, text or texture.
 * Functions that collect texts or descriptions use the same walk with a matcher that always
 * refuses, so that it visits the whole screen.
 */
#include "tests/player/Screen.h"

#include <sstream>

#include "platform/controls/Control.h"
#include "platform/display/AssetManager.h"
#include "platform/display/Display.h"
#include "platform/display/Image.h"
#include "platform/display/NineSliceImage.h"
#include "platform/display/TextField.h"
#include "widgets/BaseAsset.h"
#include "widgets/QuadButton.h"

using namespace widgets;

namespace {

// Needs an open display, since the stage is dereferenced without a check.
Stage& stage() { return *Display::instance().stage(); }

bool isOnScreen(const DisplayObject& object) { return !Screen::visiblePart(object).isEmpty(); }

DisplayObject* findIn(DisplayObject& object, const Screen::Matches& matches) {
    // A hidden object hides its children too, so the whole branch is skipped.
    if (!object.isVisible() || object.alpha() == 0) return nullptr;
    // The matcher is also asked about objects outside the screen. One that counts or collects
    // therefore has to check the visible part itself.
    if (matches(object) && isOnScreen(object)) return &object;
    if (const auto* sprite = dynamic_cast<Sprite*>(&object))
        for (size_t i = 0; i < sprite->childCount(); ++i)
            if (DisplayObject* found = findIn(*sprite->childAt(i), matches)) return found;
    return nullptr;
}

std::string textOf(const DisplayObject& object) {
    const auto* field = dynamic_cast<const TextField*>(&object);
    return field ? field->text() : "";
}

TexturePtr textureOf(const DisplayObject& object) {
    if (const auto* image = dynamic_cast<const Image*>(&object)) return image->texture();
    const auto* frame = dynamic_cast<const NineSliceImage*>(&object);
    return frame ? frame->texture() : nullptr;
}

// A texture may be known to several managers; the first one with a name for it decides.
std::string_view pictureOf(const DisplayObject& object) {
    const TexturePtr texture = textureOf(object);
    if (!texture) return "";
    for (const AssetManager* assets : AssetManager::all())
        if (const std::string_view name = assets->textureName(texture); !name.empty()) return name;
    return "";
}

/// The widget that reacts to a tap on the object, or null.
const Sprite* widgetOf(const DisplayObject& object) {
    const DisplayObject* widget = &object;
    // The search starts with the object itself. If no holder is a widget, it ends with null, and
    // the cast below passes that on.
    while (widget && !dynamic_cast<const BaseAsset*>(widget) && !dynamic_cast<const controls::Control*>(widget))
        widget = widget->parent();
    return dynamic_cast<const Sprite*>(widget);
}

/// Whether the touched object is a transparent button, and `object` is one of the pictures or texts beside it.
bool isCoveredBy(const DisplayObject& touched, const DisplayObject& object) {
    // The pictures and the button share a holder, so the holder is asked whether it contains the
    // object.
    const auto* button = dynamic_cast<const QuadButton*>(touched.parent());
    return button && button->button->alpha() < 1 && button->parent()->contains(&object);
}

}  // namespace

DisplayObject* Screen::find(const Matches& matches) { return findIn(stage(), matches); }

// `part` shouldn't be empty: objects without text count as "", so an empty part would match the
// first visible object of any kind.
DisplayObject* Screen::findText(std::string_view part) {
    return find([&](const DisplayObject& object) { return textOf(object).find(part) != std::string::npos; });
}

DisplayObject* Screen::findPicture(std::string_view name) {
    Textures textures;
    // Several managers can have a texture of this name, and any of them may be the one on the
    // screen. Null has to stay out of the list, because `textureOf` returns null for objects
    // without a picture, and they would all match.
    for (const AssetManager* assets : AssetManager::all())
        if (const TexturePtr texture = assets->findTexture(name)) textures.push_back(texture);
    return find(
        [&](const DisplayObject& object) { return std::ranges::find(textures, textureOf(object)) != textures.end(); });
}

std::vector<std::string> Screen::texts() {
    std::vector<std::string> found;
    find([&](const DisplayObject& object) {
        if (const std::string text = textOf(object); !text.empty() && isOnScreen(object)) found.push_back(text);
        return false;
    });
    return found;
}

Rectangle Screen::visiblePart(const DisplayObject& object) {
    Rectangle part = object.bounds(&stage()).intersected({0, 0, stage().stageWidth(), stage().stageHeight()});
    // Each clipping holder cuts the part further: an object from x = 50 to 150 in a list clipped
    // at 100 keeps 50 to 100, with its centre at 75. Objects in front aren't considered here, but
    // in `isInReach`.
    for (const Sprite* holder = object.parent(); holder; holder = holder->parent())
        if (const auto& clip = holder->clipRect())
            part = part.intersected(boundingBox(*clip, holder->matrixTo(&stage())));
    return part;
}

bool Screen::isInReach(const DisplayObject& object) {
    const DisplayObject* hit = stage().hitTest(visiblePart(object).center());
    const auto containsHit = [&](const DisplayObject* holder) {
        const auto* sprite = dynamic_cast<const Sprite*>(holder);
        return sprite && sprite->contains(hit);
    };
    // A tap on a label often hits the background of its button, so a hit anywhere in the same
    // widget counts. Without a hit nothing is in reach.
    return hit &&
           (hit == &object || containsHit(&object) || containsHit(widgetOf(object)) || isCoveredBy(*hit, object));
}

std::string Screen::describe() {
    std::string lines;
    find([&](const DisplayObject& object) {
        const bool hasContent = !textOf(object).empty() || !pictureOf(object).empty();
        if (hasContent && isOnScreen(object)) lines += "\n  " + describe(object);
        return false;
    });
    return lines.empty() ? "\n  nothing" : lines;
}

// Text takes precedence over a picture, as in "CALL" at 640, 560, disabled.
std::string Screen::describe(const DisplayObject& object) {
    const Point center = visiblePart(object).center();
    std::ostringstream line;
    if (const std::string text = textOf(object); !text.empty())
        line << '"' << text << '"';
    else if (const std::string_view picture = pictureOf(object); !picture.empty())
        line << picture;
    else
        line << "an object without a name";
    line << " at " << std::lround(center.x) << ", " << std::lround(center.y);
    // Only a `BaseAsset` is asked whether it is enabled; other controls are described without this
    // note.
    if (const auto* widget = dynamic_cast<const BaseAsset*>(widgetOf(object)); widget && !widget->isEnabled())
        line << ", disabled";
    return line.str();
}
