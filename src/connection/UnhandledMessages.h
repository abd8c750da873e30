/*
 * Gives typed fields to notices about shutdowns, texts, game lists, observers and membership, and
 * gathers them in UnhandledMessages. The structs are independent of one another and share no
 * state.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Notices from the server that no game handles.

struct JSONAppShutdown : JSONMessageBase {
    MESSAGE(JSONAppShutdown, "IPAppShutdown")
    String Msg{*this, "Msg"};
};

struct JSONTableShutdown : JSONMessageBase {
    MESSAGE(JSONTableShutdown, "IPTableShutdown")
    Chips CM{*this, "CM"};
    String SM{*this, "SM"};
    Number BM{*this, "BM"};
    Number IM{*this, "IM"};
};

// Text is what there is to show; Type is a bare number whose values aren't defined here.
struct JSONText : JSONMessageBase {
    MESSAGE(JSONText, "IPText")
    Number Type{*this, "Type"};
    String Text{*this, "Text"};
    String Source{*this, "Source"};
};

struct JSONTable : JSONMessageBase {
    MESSAGE(JSONTable, "IPTable")
    String Text{*this, "Text"};
    Number Duration{*this, "Duration"};
};

struct JSONGameListInfo : JSONMessageBase {
    MESSAGE(JSONGameListInfo, "IPGameListInfo")
    String Tab{*this, "Tab"};
    // An untyped List: its entries have no struct, so their keys aren't checked here.
    List Groups{*this, "Groups"};
};

struct JSONMaxObserve : JSONMessageBase {
    MESSAGE(JSONMaxObserve, "IPMaxObserve")
    Number MaxObserve{*this, "MaxObserve"};
};

struct JSONCustMembershipInfo : JSONMessageBase {
    MESSAGE(JSONCustMembershipInfo, "IPCustMembershipInfo")
    Number PaymentRetryCount{*this, "PaymentRetryCount"};
    String TermType{*this, "TermType"};
    // A Number, not a Flag, so compare it as a number.
    Number PromoAvailable{*this, "PromoAvailable"};
    Number SubscriptionLevel{*this, "SubscriptionLevel"};
};

using UnhandledMessages = Messages<JSONAppShutdown, JSONTableShutdown, JSONText, JSONTable, JSONGameListInfo,
                                   JSONMaxObserve, JSONCustMembershipInfo>;

}  // namespace connection
