#pragma once

#include "services/DataService.h"

namespace managers {

/// Asks the back office whether the player has a spin today. The phone has a wheel of its own for that.
class DailyManager : public EventDispatcher {
public:
    struct DailySlot {
        int spins = 0;
        bool eligible = false;
    };
    static constexpr EventType<> LAUNCH_DAILY_SPIN_OFFER{"LAUNCH_DAILY_SPIN_OFFER"};
    static constexpr EventType<DailySlot> LAUNCH_DAILY_SLOT{"LAUNCH_DAILY_SLOT_SCENE"};
    static constexpr EventType<> NO_DAILY_SLOT_TODAY{"NO_DAILY_SLOT_TODAY"};
    /// With the screen's name.
    static constexpr EventType<std::string> SHOW_SCREEN{"SHOW_SCREEN"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};

    static DailyManager& getInstance();

    /// One of the events follows. With a function, it gets the number of spins in their place.
    void checkForDailySpin(Callback<int> callback = {});
    void stopCheckForDailySpin() { service->stopRequest(); }

    // What a daily slot asks of the shell.
    void showScreen(const std::string& name = "") { dispatch(SHOW_SCREEN, name); }
    void showCashier() { dispatch(SHOW_CASHIER); }

private:
    DailyManager();
    void onReply(const std::string& text);

    Callback<int> onSpins;
    const std::shared_ptr<services::DataService> service = make<services::DataService>();
};

}  // namespace managers
