#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/display/Image.h"
#include "widgets/LinkText.h"

namespace store {

// Parts of the pages that show a single reward.

/// A frame for a reward's picture. It stays empty until the picture is loaded.
class RewardFrame : public Sprite {
public:
    RewardFrame(double width, double height);

    void show(const TexturePtr& texture, bool keepsProportions = false);

private:
    const double width, height;
    std::shared_ptr<Image> picture;
};

/// The scrollable description of a reward, on a light background.
class RewardText : public Sprite {
public:
    RewardText(double width, double height, const boost::json::value& reward);

    /// Adds a control below the text, at the right.
    void addBelow(const std::shared_ptr<DisplayObject>& control);

private:
    std::shared_ptr<controls::ScrollContainer> container;
    double bottom = 12;
};

/// Adds a link that opens the terms and conditions.
std::shared_ptr<LinkText> addTermsLink(Sprite& to, const Point& place);
void openTerms();

}  // namespace store
