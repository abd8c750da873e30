#pragma once

#include <span>

#include "core/GameVO.h"
#include "platform/display/Sprite.h"
#include "services/VozudiServiceTournaments.h"

namespace lobby {

/// How a screen speaks of registrations. "%" stands for the tournament's name, in quotes.
struct EnrolmentWords {
    struct Refusal {
        /// Empty for any other.
        std::string_view code, text, title;
    };

    /// What poker's list and a tournament's own lobby say alike.
    static const std::span<const Refusal> POKER;

    /// A screen's own words come first. Null for a code that nobody speaks of.
    const Refusal* findRefusal(std::string_view code) const;

    std::string_view registered, unregistered, notRegistered;
    std::span<const Refusal> refusals, common;
    /// What a tournament without a name is called.
    std::string_view unnamed = "NAME";
};

/// Takes the player into a tournament and out of it, one request at a time: another one would lose the reply by which
/// the player is called to the table. Who has too few chips is offered some, unless the words have an answer.
class TournamentEnrolment : public EventDispatcher {
public:
    /// The player is in or out, or an answer came: buttons can be written anew.
    static constexpr EventType<> CHANGED{"CHANGED"};
    /// The player has come in, perhaps not for the first time.
    static constexpr EventType<> ENTERED{"ENTERED"};

    /// The screen asks its scene for what the player needs.
    TournamentEnrolment(Sprite& screen, core::GameVOPtr tournament, const EnrolmentWords& words);

    void enrol(const std::string& chipType = "", const std::string& password = "");
    void withdraw();

    bool isRegistered() const { return registered; }
    void setRegistered(bool value);
    bool isAsking() const { return asking; }

protected:
    const boost::json::value& field(std::string_view key) const;

    Sprite& screen;
    core::GameVOPtr tournament;

private:
    bool isReady();
    std::string startCondition() const;
    void onEnrolled(const std::string& text);
    void onRefused(const std::string& code);
    void onWithdrawn(const std::string& text);
    void offerChips();
    void answered();
    void tell(std::string_view text, double timeout = 0, std::string_view title = "REGISTRATION") const;

    const EnrolmentWords words;
    const std::shared_ptr<services::VozudiServiceTournaments> registration, unregistration;
    bool registered = false, asking = false;
};

}  // namespace lobby
