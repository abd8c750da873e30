#pragma once

#include "services/DataService.h"

namespace managers {

/// Checks with the back office whether the player has a daily spin. The phone app has its own daily wheel instead.
class DailyManager : public EventDispatcher {
public:
    struct DailySlot {
        int spins = 0;
        bool eligible = false;
    };
    static constexpr EventType<> LAUNCH_DAILY_SPIN_OFFER{"LAUNCH_DAILY_SPIN_OFFER"};
    static constexpr EventType<DailySlot> LAUNCH_DAILY_SLOT{"LAUNCH_DAILY_SLOT_SCENE"};
    static constexpr EventType<> NO_DAILY_SLOT_TODAY{"NO_DAILY_SLOT_TODAY"};
    /// With the name of the screen.
    static constexpr EventType<std::string> SHOW_SCREEN{"SHOW_SCREEN"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};

    static DailyManager& getInstance();

    /// One of the first three events follows. If there is a callback, it gets the number of spins instead.
    void checkForDailySpin(Callback<int> callback = {});
    void stopCheckForDailySpin() { service->stopRequest(); }

    // Requests from the daily slot to the shell.
    void showScreen(const std::string& name = "") { dispatch(SHOW_SCREEN, name); }
    void showCashier() { dispatch(SHOW_CASHIER); }

private:
    DailyManager();
    void onReply(const std::string& text);

    Callback<int> onSpins;
    const std::shared_ptr<DataService> service = make<DataService>();
};

}  // namespace managers
