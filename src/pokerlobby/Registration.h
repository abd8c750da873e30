#pragma once

#include "lobby/TournamentEnrolment.h"
#include "pokerlobby/PokerLobbyConfig.h"
#include "services/DataService.h"

namespace pokerlobby {

/// Takes the player into a tournament and out of it: one question at a time.
class Registration : public EventDispatcher {
public:
    /// The player is in or out, or an answer came.
    static constexpr EventType<> CHANGED{"CHANGED"};
    /// The player has come in, perhaps not for the first time.
    static constexpr EventType<> ENTERED{"ENTERED"};

    /// Asks for the buy-in first.
    virtual void registerForTournament() = 0;
    virtual void unregisterForTournament() = 0;
    virtual bool isRegistered() const = 0;
    virtual void setRegistered(bool value) = 0;
    virtual bool isAsking() const = 0;
};

/// For play chips.
class VozudiRegistration : public Registration {
public:
    VozudiRegistration(Sprite& screen, core::GameVOPtr gameVO, const PokerLobbyConfig& config);

    void registerForTournament() override;
    void unregisterForTournament() override { enrolment->withdraw(); }
    bool isRegistered() const override { return enrolment->isRegistered(); }
    void setRegistered(bool value) override { enrolment->setRegistered(value); }
    bool isAsking() const override { return enrolment->isAsking(); }

private:
    const core::GameVOPtr gameVO;
    const PokerLobbyConfig& config;
    const std::shared_ptr<lobby::TournamentEnrolment> enrolment;
};

/// For money, or by a ticket that the player has won.
class MoneyRegistration : public Registration {
public:
    MoneyRegistration(core::GameVOPtr gameVO, const PokerLobbyConfig& config);

    void registerForTournament() override;
    void unregisterForTournament() override;
    bool isRegistered() const override { return registered; }
    void setRegistered(bool value) override;
    bool isAsking() const override { return asking; }

private:
    bool isFor(const boost::json::value& ticket) const;
    void onTickets(const std::string& text);
    void onRegistered(const std::string& text);
    void onUnregistered(const std::string& text);
    void answered();
    void tell(std::string_view text, double timeout = 0, std::string_view title = "REGISTRATION") const;

    const core::GameVOPtr gameVO;
    const PokerLobbyConfig& config;
    const std::shared_ptr<services::DataServiceTournaments> registerService = make<services::DataServiceTournaments>(),
                                                            unregisterService =
                                                                make<services::DataServiceTournaments>();
    const std::shared_ptr<services::DataServiceRewards> ticketsService = make<services::DataServiceRewards>();
    /// The last that fits; −1 for none.
    int ticket_id = -1;
    bool registered = false, asking = false;
};

}  // namespace pokerlobby
