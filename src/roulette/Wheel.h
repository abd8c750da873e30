#pragma once

#include "platform/display/Sprite.h"
#include "platform/event/Timeline.h"
#include "roulette/RouletteConfig.h"
#include "roulette/WheelSpinGpu.h"

namespace roulette {

/// The wheel with its ball, and a label with the winning number.
class Wheel : public Sprite {
public:
    /// The ball has landed.
    static constexpr EventType<> UPDATE_STATS{"UPDATE_STATS"};
    /// The label with the winning number appears.
    static constexpr EventType<> SHOW_RESULT{"SHOW_RESULT"};

    explicit Wheel(const RouletteConfig& config) : config(config) {}

    /// Starts the ball, which will land on `config.result`.
    void spin() { wheelCommon->shootBall(config.result); }
    void resetAllForNewSpin();

protected:
    void build() override;

private:
    template <class T, class... Args>
    std::shared_ptr<T> addPart(const Args&... args);
    std::shared_ptr<TextField> addText(double y, const SSFonts& font);
    void onLanded();
    void showResultBG();

    const RouletteConfig& config;
    std::shared_ptr<WheelSpinGpu> wheelCommon;
    std::shared_ptr<Image> resultBG;
    std::shared_ptr<TextField> resultText, resultHandText;
    Timeline landing;
};

}  // namespace roulette
