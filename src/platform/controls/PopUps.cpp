/*
 * Puts each pop-up into its own Layer on the stage, above a half-transparent overlay that fills
 * the stage and receives the touches meant for objects behind it. A parent of type Layer is also
 * what marks a pop-up as open.
 */
#include "platform/controls/PopUps.h"

#include "platform/display/Quad.h"

namespace platform::controls {

namespace {

constexpr double DIM = 0.5;

/// The pop-up, and a dark overlay behind it.
class Layer : public Sprite {
public:
    Layer(const Stage& stage, std::shared_ptr<DisplayObject> popUp, std::function<void()> onOutside)
        : onOutside(std::move(onOutside)) {
        dim = add<Quad>(stage.stageWidth(), stage.stageHeight(), BLACK);
        dim->setAlpha(DIM);
        dim->on(TOUCH, this, &Layer::onTouch);
        addChild(popUp);
        const Rectangle box = popUp->boundsInParent();
        // The bounds may not start at the object's origin. On a stage 800 wide, a box at −10 with
        // a width of 200 moves by 310, so its left edge ends at 300.
        popUp->moveTo(popUp->x() + std::trunc((stage.stageWidth() - box.width) / 2 - box.x),
                      popUp->y() + std::trunc((stage.stageHeight() - box.height) / 2 - box.y));
    }

private:
    void onTouch(const TouchEvent& event) {
        const Touch* const touch = event.touch(*dim, TouchPhase::ENDED);
        if (onOutside && touch && touch->claim(*dim)) onOutside();
    }

    std::shared_ptr<Quad> dim;
    std::function<void()> onOutside;
};

}  // namespace

void PopUps::show(Stage& stage, std::shared_ptr<DisplayObject> popUp, std::function<void()> onOutside) {
    stage.add<Layer>(stage, std::move(popUp), std::move(onOutside));
}

void PopUps::close(DisplayObject* popUp) {
    // Ignores a pop-up that was closed already or has another parent, so a second call does
    // nothing.
    if (!isOpen(popUp)) return;
    const Turn turn;
    Sprite* layer = popUp->parent();
    popUp->removeFromParent();
    layer->removeFromParent(true);
}

bool PopUps::isOpen(const DisplayObject* popUp) { return dynamic_cast<const Layer*>(popUp->parent()) != nullptr; }

}  // namespace platform::controls
