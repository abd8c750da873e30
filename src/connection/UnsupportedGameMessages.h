/*
 * Describes the bets and matches of one game and the reveal requests of the other, and gathers
 * them in UnsupportedGameMessages. They are declarations without any game logic.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Messages for rock-paper-scissors and scratch cards, which the servers support but the app doesn't.

struct JSONRPSBet : JSONMessageBase {
    MESSAGE(JSONRPSBet, "IPRPSBet")
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

// MinThrows and MaxThrows bound the length of the match, and NumThrowsSoFar tells how far it has
// come.
struct JSONRPSMatchDescMsg : JSONMessageBase {
    MESSAGE(JSONRPSMatchDescMsg, "IPRPSMatchDescMsg")
    Number MaxThrows{*this, "MaxThrows"};
    String MatchID{*this, "MatchID"};
    Number NumThrowsSoFar{*this, "NumThrowsSoFar"};
    Number MinThrows{*this, "MinThrows"};
    Chips Amount{*this, "Amount"};
    String Desc{*this, "Desc"};
};

struct JSONSkratchRevealReq : JSONMessageBase {
    MESSAGE(JSONSkratchRevealReq, "IPSkratchRevealReq")
    Number Index{*this, "Index"};
};

// Repeats the Index key of the request, so a failure can be traced to the spot that was to be
// revealed.
struct JSONSkratchRevealFail : JSONMessageBase {
    MESSAGE(JSONSkratchRevealFail, "IPSkratchRevealFail")
    Number Index{*this, "Index"};
};

using UnsupportedGameMessages = Messages<JSONRPSBet, JSONRPSMatchDescMsg, JSONSkratchRevealReq, JSONSkratchRevealFail>;

}  // namespace connection
