#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Messages about the connection itself: pings, batches, and log lines from the server.

struct JSONPing : JSONMessageBase {
    MESSAGE(JSONPing, "IPPing")
    String Time{*this, "Time"};
    Number ProxyID{*this, "ProxyID", -1};
    Number ProxyClientID{*this, "ProxyClientID", -1};
};

struct JSONPingResponse : JSONMessageBase {
    MESSAGE(JSONPingResponse, "IPPingResponse")
    String Data{*this, "Data"};
    String Time{*this, "Time"};
};

struct JSONClientLog : JSONMessageBase {
    MESSAGE(JSONClientLog, "IPClientLog")
    String Msg{*this, "Msg"};
};

/// A batch of messages. Each entry of the list is {"Message": {…}}.
struct JSONMulti : JSONMessageBase {
    MESSAGE(JSONMulti, "IPMulti")
    Number Index{*this, "Index"};
    ListOf<RawValue> MultiMessages{*this, "MultiMessages", "Message"};
};

using ClientMessages = Messages<JSONPing, JSONPingResponse, JSONClientLog, JSONMulti>;

}  // namespace connection
