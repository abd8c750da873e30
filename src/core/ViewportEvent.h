/*
 * Collects named values in a JSON object and passes them, with an event name, to a JavaScript
 * function of the surrounding page. The constructor chooses that function once; `addArgument` may
 * add values before one of the `fire...` methods adds its own and sends everything through `fire`.
 * The names of events and keys are a contract with the page and aren't uniform, so they can't be
 * changed on this side alone.
 */
#pragma once

#include "core/HostPage.h"

namespace core {

/// Sends events of a table to the web page that contains the app. Use one object per event.
class ViewportEvent {
public:
    enum Platform { PLATFORM_ID_JAVA, PLATFORM_ID_ZQT };

    explicit ViewportEvent(Platform platform = PLATFORM_ID_JAVA)
        : function(platform == PLATFORM_ID_ZQT ? "gameManager.gameEvent" : "PGBR.gameEvent") {}

    /// Adds a value that is sent with the event.
    void addArgument(const std::string& name, const boost::json::value& value) { arguments[name] = value; }

    void fireActionRequestEvent(const std::string& gid) { fire("action_request", {{"GID", gid}}); }
    void fireBetRequestEvent(const std::string& gid) { fire("bet_request", {{"GID", gid}}); }
    void fireClaimingWaitSeatConfirmationEvent(const std::string& gid, int seat) {
        fire("claiming_wl_seat", {{"GID", gid}, {"seat", seat}});
    }
    // The page receives all three keys even if the caller gives just the table: the defaults are
    // sent like other values.
    void fireCloseTableEvent(const std::string& gid, const std::string& closeCode = "CLT_NO_DIALOG",
                             int timeSpent = 0) {
        fire("close_table", {{"GID", gid}, {"closeCode", closeCode}, {"timeSpent", timeSpent}});
    }
    void fireGameExternalInterfaceCallbacksReady(const std::string& gid) { fire("game_ei_ready", {{"GID", gid}}); }
    void fireInsuranceRequestEvent(const std::string& gid) { fire("insurance_request", {{"GID", gid}}); }
    /// The player was moved to another table, which the description from the server identifies.
    void firePlayerMovedEvent(const std::string& gid, const std::string& description, const std::string& session) {
        fire("player_moved", {{"GID", gid}, {"StrGD", description}, {"sessionID", session}});
    }
    // Uses the same event name as `firePlayerMovedEvent`. The page can tell the two apart by the
    // keys, which here are `oldGID` and `newGID` instead of `GID`.
    void fireChangeGID(const std::string& oldGid, const std::string& newGid, const std::string& description,
                       const std::string& session) {
        fire("player_moved", {{"oldGID", oldGid}, {"newGID", newGid}, {"StrGD", description}, {"sessionID", session}});
    }
    /// `timeoutType` is "warning1", "warning2" or "timed_out".
    void firePlayerTimeoutEvent(const std::string& gid, const std::string& timeoutType) {
        fire("player_timeout", {{"GID", gid}, {"timeoutType", timeoutType}});
    }
    void firePostAnteRequestEvent(const std::string& gid) { fire("post_ante_request", {{"GID", gid}}); }
    void firePostBlindRequestEvent(const std::string& gid) { fire("post_blind_request", {{"GID", gid}}); }
    void fireShowTounamentLobbyEvent(const std::string& gid, const std::string& tid, bool isBlackjack, bool isSnG) {
        fire("show_tournament_lobby", {{"GID", gid}, {"TID", tid}, {"isBlackjack", isBlackjack}, {"isSnG", isSnG}});
    }
    void fireValidateEvent(const std::string& gid) { fire("validate", {{"GID", gid}}); }
    void fireRefreshBalanceEvent(const std::string& gid) { fire("refresh_balance", {{"GID", gid}}); }
    // The two wait list events name the table `game_id`, not `GID` as the other table events do.
    void fireJoinWaitListEvent(const std::string& gid) { fire("joinWaitlist", {{"game_id", gid}}); }
    void fireLeaveWaitListEvent(const std::string& gid) { fire("leaveWaitlist", {{"game_id", gid}}); }
    // Has no values of its own, but still sends those from `addArgument`.
    void fireRegisterActivityEvent() { fire("registerActivity", {}); }

    /// Makes the web page open one of its own dialogs.
    static void loadDialog(const std::string& path) { HostPage::call("parent.window.PGBR.loadDialog", {path}); }

private:
    // An event's own values replace added ones of the same name. Nothing is cleared after sending:
    // a bet request followed by a wait list event on the same object would send `GID` along with
    // `game_id`.
    void fire(const char* event, const boost::json::object& own) {
        for (const auto& [name, value] : own) arguments[name] = value;
        HostPage::call(function, {event, arguments});
    }

    const std::string function;
    boost::json::object arguments;
};

}  // namespace core
