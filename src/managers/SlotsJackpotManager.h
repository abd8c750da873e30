#pragma once

#include "services/VozudiService.h"

namespace managers {

/// Watches the slots' three growing jackpots, and tells when somebody has won one.
class SlotsJackpotManager : public EventDispatcher {
public:
    struct Win {
        /// A line for the banner.
        std::string message;
        std::string winnerName;
    };
    static constexpr EventType<Win> JACKPOT_WON{"JACKPOT_WON"};

    static SlotsJackpotManager& getInstance();

    /// Asks now, and from then on half a minute after each answer.
    void updateJackpots();

private:
    SlotsJackpotManager();

    void onReply(const std::string& text);
    void checkLater();

    /// When each was last won, or began, by its id.
    std::map<int, std::string> lastWins;
    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
};

}  // namespace managers
