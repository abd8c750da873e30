#pragma once

#include "lobby/TournamentRegistration.h"
#include "pokerlobby/PokerLobbyConfig.h"
#include "services/DataService.h"

namespace pokerlobby {

/// Registers the player for a tournament and unregisters them. Sends only one request at a time.
class Registration : public EventDispatcher {
public:
    /// `isRegistered` or `isRequestPending` may have changed.
    static constexpr EventType<> CHANGED{"CHANGED"};
    /// The player has entered or left the tournament. Also dispatched for a re-entry.
    static constexpr EventType<> ENTRY_CHANGED{"ENTRY_CHANGED"};

    /// Shows the buy-in dialog first.
    virtual void registerForTournament() = 0;
    virtual void unregisterForTournament() = 0;
    virtual bool isRegistered() const = 0;
    virtual void setRegistered(bool value) = 0;
    virtual bool isRequestPending() const = 0;
};

/// Registration with play chips.
class VozudiRegistration : public Registration {
public:
    VozudiRegistration(Sprite& screen, GameVOPtr gameVO, const PokerLobbyConfig& config);

    void registerForTournament() override;
    void unregisterForTournament() override { registration->unregisterForTournament(); }
    bool isRegistered() const override { return registration->isRegistered(); }
    void setRegistered(bool value) override { registration->setRegistered(value); }
    bool isRequestPending() const override { return registration->isRequestPending(); }

private:
    const GameVOPtr gameVO;
    const PokerLobbyConfig& config;
    const std::shared_ptr<TournamentRegistration> registration;
};

/// Registration with money or with a ticket that the player has won.
class MoneyRegistration : public Registration {
public:
    MoneyRegistration(GameVOPtr gameVO, const PokerLobbyConfig& config);

    void registerForTournament() override;
    void unregisterForTournament() override;
    bool isRegistered() const override { return registered; }
    void setRegistered(bool value) override;
    bool isRequestPending() const override { return requestPending; }

private:
    bool isTicketValid(const boost::json::value& ticket) const;
    void onTickets(const std::string& text);
    void onRegistered(const std::string& text);
    void onUnregistered(const std::string& text);
    void onRequestComplete();
    void showMessage(std::string_view text, double timeout = 0, std::string_view title = "REGISTRATION") const;

    const GameVOPtr gameVO;
    const PokerLobbyConfig& config;
    const std::shared_ptr<DataServiceTournaments> registerService = make<DataServiceTournaments>(),
                                                  unregisterService = make<DataServiceTournaments>();
    const std::shared_ptr<DataServiceRewards> ticketsService = make<DataServiceRewards>();
    /// The last ticket that is valid for this tournament, or −1.
    int ticket_id = -1;
    bool registered = false, requestPending = false;
};

}  // namespace pokerlobby
