#pragma once

#include "core/ChipType.h"
#include "services/DataService.h"
#include "services/VozudiService.h"

namespace managers {

/// Monitors the three progressive jackpots of the slots, and reports wins.
class SlotsJackpotManager : public EventDispatcher {
public:
    struct Win {
        /// The text for the banner.
        std::string message;
        std::string winnerName;
    };
    static constexpr EventType<Win> JACKPOT_WON{"JACKPOT_WON"};
    /// The ticker's text, twice a second. The ticker rises to the mega jackpot's value within a minute.
    static constexpr EventType<std::string> JACKPOT_UPDATE{"JACKPOT_UPDATE"};

    static SlotsJackpotManager& getInstance();

    /// Starts the requests to the social casino's server or to the back office.
    void init(bool isSocial = false);
    /// Sends a request now, and then 30 seconds after each reply.
    void updateJackpots();
    /// Dispatches the ticker's text now.
    void requestJackpots();

    /// The ticker's value in hundredths.
    double jackpotValue() const { return ticker; }
    void setJackpotValue(double value) { ticker = std::trunc(value); }

    /// Unset until the amounts are known.
    std::optional<ChipType> jackpotRapid, jackpotSuper, jackpotMega;

private:
    SlotsJackpotManager() = default;

    void listenTo(WebService& service);
    void onReply(const std::string& text);
    void onJackpot(const boost::json::value& jackpot);
    void scheduleCheck();
    void moveTicker();

    std::shared_ptr<VozudiService> vozudiJackpotService;
    std::shared_ptr<DataServiceCasino> jackpotService;
    /// When each jackpot was last won or started, by jackpot ID.
    std::map<int, std::string> lastWins;
    double ticker = 0;
};

}  // namespace managers
