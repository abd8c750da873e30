#pragma once

#include "core/GameVO.h"
#include "platform/display/Sprite.h"
#include "services/VozudiServiceTournaments.h"

namespace lobby {

/// A screen's messages about registrations. "%" is replaced by the tournament's name in quotes.
struct RegistrationTexts {
    struct Refusal {
        /// Empty for all other codes.
        std::string_view code, text, title;
    };

    /// Messages that the poker list shares with a tournament's lobby.
    static const std::span<const Refusal> POKER;

    /// Searches the screen's own messages first. Null if there is none for this code.
    const Refusal* findRefusal(std::string_view code) const;

    std::string_view registered, unregistered, notRegistered;
    std::span<const Refusal> refusals, common;
    /// Replaces a missing tournament name.
    std::string_view unnamed = "NAME";
};

/// Registers and unregisters the player for a tournament. Sends only one request at a time, because another one would
/// lose the reply with the session token. If the player has too few chips, offers to buy some, unless there is a
/// message for this case.
class TournamentRegistration : public EventDispatcher {
public:
    /// The registration or the state of the request has changed, so buttons must be updated.
    static constexpr EventType<> CHANGED{"CHANGED"};
    /// The player has entered or left the tournament. Also dispatched for a re-entry.
    static constexpr EventType<> ENTRY_CHANGED{"ENTRY_CHANGED"};

    /// `screen` dispatches the events that open a login, or a dialog for buying chips.
    TournamentRegistration(Sprite& screen, GameVOPtr tournament, const RegistrationTexts& texts);

    void registerForTournament(const std::string& chipType = "", const std::string& password = "");
    void unregisterForTournament();

    bool isRegistered() const { return registered; }
    void setRegistered(bool value);
    bool isRequestPending() const { return requestPending; }

protected:
    const boost::json::value& field(std::string_view key) const;

    Sprite& screen;
    GameVOPtr tournament;

private:
    /// Opens the login and returns false if the player isn't logged in.
    bool startAsking();
    std::string startCondition() const;
    void onRegistered(const std::string& text);
    void onRefused(const std::string& code);
    void onUnregistered(const std::string& text);
    void offerChips();
    void endRequest();
    void showMessage(std::string_view text, double timeout = 0, std::string_view title = "REGISTRATION") const;

    const RegistrationTexts texts;
    const std::shared_ptr<VozudiServiceTournaments> registration, unregistration;
    bool registered = false, requestPending = false;
};

}  // namespace lobby
