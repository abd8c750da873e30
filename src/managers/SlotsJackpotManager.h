#pragma once

#include "core/ChipType.h"
#include "services/DataService.h"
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
    /// What the ticker shows, twice a second: it climbs to the mega jackpot within a minute.
    static constexpr EventType<std::string> JACKPOT_UPDATE{"JACKPOT_UPDATE"};

    static SlotsJackpotManager& getInstance();

    /// Begins to ask the social casino, or the back office.
    void init(bool isSocial = false);
    /// Asks now, and from then on half a minute after each answer.
    void updateJackpots();
    /// Tells the ticker now.
    void requestJackpots();

    /// The ticker, in hundredths.
    double jackpotValue() const { return ticker; }
    void setJackpotValue(double value) { ticker = std::trunc(value); }

    /// Nothing until they are known.
    std::optional<ChipType> jackpotRapid, jackpotSuper, jackpotMega;

private:
    SlotsJackpotManager() = default;

    void listenTo(services::WebService& service);
    void onReply(const std::string& text);
    void onJackpot(const boost::json::value& jackpot);
    void checkLater();
    void moveTicker();

    std::shared_ptr<services::VozudiService> vozudiJackpotService;
    std::shared_ptr<services::DataServiceCasino> jackpotService;
    /// When each was last won, or began, by its id.
    std::map<int, std::string> lastWins;
    double ticker = 0;
};

}  // namespace managers
