#pragma once

#include "platform/event/Countdown.h"
#include "services/VozudiService.h"
#include "widgets/QuadButton.h"

namespace lobby {

/// A bonus that the player can collect every few hours, with a countdown.
class VozudiMultiHourBonus : public Sprite {
public:
    /// With the number of chips.
    static constexpr EventType<std::string> COLLECT_MULTI_HOUR_BONUS{"COLLECT_MULTI_HOUR_BONUS"};

    void startBonus();
    void stopBonus();

protected:
    void build() override;

private:
    std::shared_ptr<TextField> addText(const std::string& text, double y, int size, Color color);
    void retryLater();
    void onNextBonus(const std::string& text);
    void onGranted(const std::string& text);
    void collect();
    void showSecondsLeft(int seconds);

    const std::shared_ptr<VozudiService> nextPeriodicBonusService = make<VozudiService>(),
                                         grantBonusService = make<VozudiService>();
    std::shared_ptr<TextField> lblCollect, lblCountdown;
    std::shared_ptr<QuadButton> btnCollectBonus;
    Countdown toNextBonus;
    std::string periodicBonusId;
};

}  // namespace lobby
