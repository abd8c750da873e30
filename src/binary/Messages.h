/*
 * Turns the macro calls in `messages.inc` into one struct per message, with a typed member for
 * each field. The macros must be defined before the include and are undefined after it, because
 * names such as Number and String would otherwise affect later code. Each struct passes its own
 * name to its base class, and each field passes its name as text.
 */
#pragma once

#include "binary/IPMessageBase.h"

namespace binary {

/// The first fields of nearly all messages.
struct IPCommonFields : IPMessageBase {
    using IPMessageBase::IPMessageBase;
    Number ProxyClientID{*this, "ProxyClientID"};
    Number _PID{*this, "_PID"};
};

// The classes of `messages.inc`. A field is read by `message.Seat()` and written by `message.Seat = 2`.

#define FIELD(KIND, NAME) IPMessageBase::KIND NAME{*this, #NAME};
// A macro with parameters is expanded only before a parenthesis, so the bare word Number that is
// passed on still names the type in IPMessageBase.
#define Number(NAME) FIELD(Number, NAME)
#define String(NAME) FIELD(String, NAME)
#define Flag(NAME) FIELD(Flag, NAME)
#define Chips(NAME) FIELD(Chips, NAME)
// Only the list's own name becomes a member. The remaining arguments are dropped here.
#define List(NAME, ...) FIELD(List, NAME)
#define Group(NAME, ID) FIELD(List, NAME)
// The body must be variadic: an expanded field such as `Seat{*this, "Seat"}` contains a comma,
// which would otherwise split it into two arguments.
#define CLASS(NAME, BASE, ...)                                                                \
    struct NAME : BASE {                                                                      \
        explicit NAME(const std::shared_ptr<Message>& message = {}) : BASE(message, #NAME) {} \
        __VA_ARGS__                                                                           \
    };
#define ROW(NAME, ID, ...) CLASS(NAME, IPCommonFields, __VA_ARGS__)
#define TEXT_BOX ROW
// Derives directly from IPMessageBase, so it declares ProxyClientID itself and has no _PID.
#define UPDATE(NAME, ID, GROUPS) CLASS(NAME, IPMessageBase, String(ProxyClientID) List(LVDMsg) GROUPS)

#include "binary/messages.inc"

#undef FIELD
#undef Number
#undef String
#undef Flag
#undef Chips
#undef List
#undef Group
#undef CLASS
#undef ROW
#undef UPDATE
#undef TEXT_BOX

// Some classes have a second name in the style of the later protocol.
using JSONFCDDiscardStart = IPFCDDiscardStart;
using JSONFCDDiscardPrompt = IPFCDDiscardPrompt;
using JSONFCDDiscardReq = IPFCDDiscardReq;
using JSONFCDDiscardAck = IPFCDDiscardAck;
using JSONFCDDiscardFail = IPFCDDiscardFail;
using JSONFCDDiscardCancel = IPFCDDiscardCancel;
using JSONFCDDiscardInfo = IPFCDDiscardInfo;
using JSONFCDClearDiscards = IPFCDClearDiscards;
using JSONFCDReshuffle = IPFCDReshuffle;
using JSONFCDRoundInfo = IPFCDRoundInfo;
using JSONDiscardReq = IPDiscardReq;
using JSONDiscard = IPDiscard;
using JSONDiscardAck = IPDiscardAck;
using JSONEndDiscards = IPEndDiscards;
using JSONJPInfoAck = IPJPInfoAck;
using JSONJPLeaderStatus = IPJPLeaderStatus;
using JSONJPWinner = IPJPWinner;
using JSONGSKillButton = IPGSKillButton;
using JSONMoveKillButton = IPMoveKillButton;
using JSONUPEarned = IPUPEarned;
using JSONGetNoteRsp = IPGetNoteRsp;
using JSONPlayerStatsData = IPPlayerStatsData;
using JSONTrnTextBox = IPTrnTextBox;
using JSONBJActionAck = IPBJActionAck;

}  // namespace binary
