/*
 * Maps message codes to a header and a body in a table that is built at compile time. A caller
 * passes any text to the lookup: a result supplies the header and body, and null means that the
 * text is to be used as it is. The views and the table have static storage, so results stay valid
 * for the whole run and nobody has to free them.
 */
#pragma once

namespace shell {

/// A text with a code. Callers can pass the code to a dialog instead of the text.
struct DialogDescriptor {
    // Only `id` takes part in the search. The views refer to string literals; a descriptor built
    // from a temporary string would be left with dangling views.
    std::string_view id, header, dialog;
};

// Placeholders such as {0} are returned unchanged, so whoever shows the text has to fill them in.
// For BET_TOO_SMALL that is the minimum bet, and for PLAYER_LEAVING_BJ_TOURNEY_ABSENT the number
// of hands.
struct DialogMessages {
    // The array takes its size from the list, so a new entry needs no other change. Adjacent
    // literals are joined without a separator: a line break in the source doesn't show, only \n
    // does, and a space between two parts must be inside one of the literals.
    static constexpr auto ALL = std::to_array<DialogDescriptor>({
        {"TIMEOUT_WARNING", "ATTENTION",
         "You have been inactive for too long!\n\nIf you don't act you will have to give up your seat."},
        {"GS_PLAYER_GIVE_UP_SEAT", "ATTENTION", "You have been inactive for too long!\n\nYou must give up your seat"},
        {"GS_PLYR_BETTING_TIMEOUT", "ATTENTION", "You have been inactive for too long!\n\nYou must give up your seat"},
        {"BET_TOO_SMALL", "ATTENTION", "The minimum bet at this table is {0}."},
        {"BET_TOO_BIG", "ATTENTION", "The bet amount you specified is more than your current table balance."},
        {"BET_BIGGER_THEN_MAX", "ATTENTION", "The bet amount you specified is more than the maximum allowed."},
        {"NOT_ENOUGH_CHIPS", "ATTENTION", "Sorry, you do not have enough chips to place this bet."},
        {"SLOTS_BET_ERR_NOT_ENOUGH_MONEY", "ATTENTION", "Sorry, you do not have enough funds to place this bet."},
        {"NO_BET_PLACED", "ATTENTION", "Sorry, you did not place any bets.\n\nPlease place at least one bet to play."},
        {"GS_FORCE_PLAYER_OUT", "TOURNAMENT COMPLETE",
         "Message from the administrator:\n\nThe tournament is over!\nThis table will be shutting down "
         "momentarily.\n\nThank you for playing."},
        {"TOURNEY_RESULT", "CONGRATULATIONS!", "You've finished in {0} place."},
        {"GS_PLYR_RB_MIN_CHIPS", "ATTENTION",
         "Sorry, you cannot buy-in with an amount less than the minimum\nallowed buy-in."},
        {"GS_TOO_FEW_CHIPS", "INSUFFICIENT FUNDS", "Sorry, you do not have enough funds to play this game."},
        {"INTERNET_DELAY", "DISCONNECT",
         "You are experiencing an extensive Internet delay.\n\nPlease be patient while we attempt to\nresume your "
         "connection.\n\nWe are saving your seat at the table."},
        {"INTERNET_DISCONNECT", "DISCONNECT",
         "Internet connection lost.\n\nPlease be patient while we attempt to\nresume your connection.\n\nWe are saving "
         "your seat at the table."},
        {"POKER_FREE_TO_CHECK", "FREE TO CHECK", "It is free to check.\n\nAre you sure you want to FOLD?"},
        {"UNKNOWN_GAME_ERROR", "ATTENTION", "Unknown Error!"},
        {"PLAYER_LEAVING", "ATTENTION", "Are you sure you want to leave?"},
        {"PLAYER_LEAVING_TOURNEY", "WAIT!",
         "You are trying to close a tournament table.\n\nIf you leave this tournament, your blinds will be posted "
         "and\nyour cards will be folded until you return.\n\nDo you really want to leave?"},
        {"PLAYER_LEAVING_BJ_TOURNEY", "WAIT!",
         "You are trying to close a tournament table.\n\nIf you leave this tournament, you will be eliminated\nafter 5 "
         "hands.\n\nDo you really want to leave?"},
        {"PLAYER_LEAVING_BJ_TOURNEY_ABSENT", "WAIT!",
         "You are trying to close a tournament table.\n\nIf you leave this tournament, you will be eliminated\nafter "
         "{0} hands.\n\nDo you really want to leave?"},
        {"PLAYER_LEAVING_HAND", "WAIT!",
         "You are in the middle of the game.\n\nIf you leave now, your cards will be folded when it is your "
         "turn.\n\nDo you really want to leave?"},
        {"VALIDATE_ACCOUNT", "VALIDATION NOTIFICATION",
         "PLEASE NOTE: Your ClubZQT account has not yet been validated.\n\nThere is a 7-day grace period starting "
         "from\nwhen you first created your account so you could\nimmediately start to play Poker and "
         "Blackjack.\n\nAfter this grace period you need to confirm your e-mail address."},
    });

    /// Returns null if the text isn't a code.
    static constexpr const DialogDescriptor* getDialogDescriptor(std::string_view code) {
        // The first match wins, so an entry that repeats an earlier code would never be found. The
        // comparison is exact, including case: "bet_too_small" finds nothing. The loop variable
        // must remain a reference, because the address of a copy would be invalid after the
        // return.
        for (const DialogDescriptor& descriptor : ALL)
            if (descriptor.id == code) return &descriptor;
        return nullptr;
    }
};

}  // namespace shell
