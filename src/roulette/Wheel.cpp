/*
 * Assembles the wheel from layered pictures and shows the winning number over it. WheelSpinGpu
 * moves the wheel and the ball, and reports the landing to onLanded. From there a timeline takes
 * over: the label appears after 3 seconds, and after 8.5 seconds everything is reset. The number
 * itself comes from config.result, which must stay unchanged from the spin until the label is
 * filled.
 */
#include "roulette/Wheel.h"

namespace roulette {

template <class T, class... Args>
std::shared_ptr<T> Wheel::addPart(const Args&... args) {
    // With the pivot in the middle, the parts share one centre and turn around it.
    const auto part = add<T>(args...);
    part->centerPivot();
    return part;
}

std::shared_ptr<TextField> Wheel::addText(double y, const SSFonts& font) {
    const auto words = add<TextField>(150, 100, "", font);
    // Half of the width of 150 to the left, so that the field is centred on the wheel.
    words->moveTo(-75, y);
    words->setAlpha(0);
    return words;
}

void Wheel::build() {
    const AssetManager& assets = *config.assetMgr;
    const auto addPicture = [&](const char* name) { return addPart<Image>(assets.texture(name)); };
    const auto addLanding = [&](const char* prefix) { return addPart<MovieClip>(assets.textures(prefix), 78.0); };

    // Parts that are added later lie on top. The shadow therefore covers the ball, and the label
    // covers both.
    addPicture("Roulette_wheel_mc");
    WheelSpinGpu::Parts parts;
    parts.visualWheelAsset = addPicture(config.isAmerican() ? "Am_roulette_wheel_base" : "Roulette_wheel_top");
    parts.finalBallWithAxis = addPicture("final_ball_rotational_axis");
    parts.spinBallWithAxis = addPicture("SpinFixRotation");
    parts.ballLandingAnims = {addLanding("A_ball_anims_"), addLanding("B_ball_anims_")};
    addPicture("am_roulette_wheel_shadow");
    resultBG = addPicture("Roulette_wheel_greenwin");
    resultBG->setAlpha(0);
    resultText = addText(-85, config.fontManager.fontOnWheelNumber);
    resultHandText = addText(-22, config.fontManager.fontOnWheelDesc);

    wheelCommon = make<WheelSpinGpu>(std::move(parts), config.isAmerican());
    wheelCommon->on(WheelSpinGpu::BALL_LANDED, this, &Wheel::onLanded);
}

void Wheel::onLanded() {
    landing.after(3, this, &Wheel::showResultBG);
    landing.after(8.5, this, &Wheel::resetAllForNewSpin);
    dispatch(UPDATE_STATS);
}

void Wheel::showResultBG() {
    constexpr double SECONDS = 0.5;
    const int number = config.result;
    const std::string color = colorOf(number);
    resultBG->setTexture(config.assetMgr->texture("Roulette_wheel_" + color + "win"));
    resultText->setText(numberText(number));
    // A red 23 gives "Red Odd" with "High" below it. Green numbers have no such properties and get
    // an empty text.
    resultHandText->setText(color == "green"
                                ? ""
                                : std::string(color == "red" ? "Red" : "Black") + (number % 2 ? " Odd" : " Even") +
                                      (number <= 18 ? "\nLow" : "\nHigh"));
    // The parts fade in one after another, starting at 0, 0.5 and 1 second, so the label is
    // complete after 1.5 seconds.
    double delay = 0;
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{resultBG.get(), resultText.get(), resultHandText.get()}) {
        tween(*part, SECONDS).alpha(1).delay(delay);
        delay += SECONDS;
    }
    dispatch(SHOW_RESULT);
}

void Wheel::resetAllForNewSpin() {
    // Drops the steps that are still waiting, because a reset can come before the timeline has
    // ended. Otherwise the old label could appear during the next spin.
    landing.clear();
    wheelCommon->resetAllForNewSpin();
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{resultBG.get(), resultText.get(), resultHandText.get()}) {
        // The object may still be waiting for its delayed fade-in.
        cancelAll(part);
        tween(*part, 0.3).alpha(0);
    }
}

}  // namespace roulette
