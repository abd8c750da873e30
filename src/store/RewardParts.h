#pragma once

#include <boost/json.hpp>

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "widgets/LinkText.h"

namespace store {

// What the pages about a single reward have in common.

/// A frame for a reward's picture, empty until there is one.
class RewardFrame : public Sprite {
public:
    RewardFrame(double width, double height);

    void show(const TexturePtr& texture, bool keepsProportions = false);

private:
    const double width, height;
    std::shared_ptr<Image> picture;
};

/// What is to be read about a reward: it scrolls over a pale ground.
class RewardText : public Sprite {
public:
    RewardText(double width, double height, const boost::json::value& reward);

    /// At the right end, below the text.
    void addBelow(const std::shared_ptr<DisplayObject>& control);

private:
    std::shared_ptr<controls::ScrollContainer> container;
    double bottom = 12;
};

/// Opens the page with what a player agrees to.
std::shared_ptr<LinkText> addTermsLink(Sprite& to, const Point& place);
void openTerms();

}  // namespace store
