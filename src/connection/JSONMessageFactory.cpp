/*
 * Turns a received JSON value into an object of the class registered for its "ID". One map, filled
 * with the shared families on first use, leads from the "ID" to a row whose `make` function
 * creates the message. Games extend the same map through `add`, which must happen before their
 * messages arrive, since an unknown "ID" yields null.
 */
#include "connection/JSONMessageFactory.h"

#include "connection/BlackjackMessages.h"
#include "connection/ClientMessages.h"
#include "connection/CrapsMessages.h"
#include "connection/InTurnMessages.h"
#include "connection/RebuyMessages.h"
#include "connection/RouletteMessages.h"
#include "connection/SeatMessages.h"
#include "connection/SessionMessages.h"
#include "connection/SlotMessages.h"
#include "connection/TableMessages.h"
#include "connection/TournamentMessages.h"
#include "connection/UnhandledMessages.h"
#include "connection/UnsupportedGameMessages.h"
#include "connection/VideoPokerMessages.h"
#include "connection/WaitListMessages.h"

namespace connection {

namespace {

constexpr std::span<const MessageRow> SHARED_FAMILIES[] = {
    ClientMessages::ROWS,    SessionMessages::ROWS,    SeatMessages::ROWS,           TableMessages::ROWS,
    RebuyMessages::ROWS,     TournamentMessages::ROWS, WaitListMessages::ROWS,       InTurnMessages::ROWS,
    UnhandledMessages::ROWS, BlackjackMessages::ROWS,  VideoPokerMessages::ROWS,     RouletteMessages::ROWS,
    SlotMessages::ROWS,      CrapsMessages::ROWS,      UnsupportedGameMessages::ROWS};

using Classes = std::unordered_map<std::string_view, const MessageRow*>;

// The map keeps pointers to the rows and views of their IDs, so a family must outlive it, as the
// static `ROWS` arrays do. For a duplicate "ID", the family added last wins.
void addTo(Classes& classes, std::span<const MessageRow> family) {
    for (const MessageRow& row : family) classes[row.wireID] = &row;
}

// Being a local static, the map is built on the first call, whether that comes from `add` or
// `getMessage`.
Classes& knownClasses() {
    static Classes known = [] {
        Classes classes;
        for (const auto family : SHARED_FAMILIES) addTo(classes, family);
        return classes;
    }();
    return known;
}

}  // namespace

std::unique_ptr<JSONMessageBase> JSONMessageFactory::getMessage(const RawValue& value) {
    const RawObject object = asObject(value);
    const json::value* id = object ? object->if_contains("ID") : nullptr;
    if (!id || !id->is_string()) return nullptr;

    const auto found = knownClasses().find(std::string_view(id->get_string()));
    // `make` returns a raw pointer from `new`, which the `unique_ptr` takes over. For example,
    // {"ID": "IPBetITReq"} becomes a `JSONBetITReq`.
    return std::unique_ptr<JSONMessageBase>(found == knownClasses().end() ? nullptr : found->second->make(object));
}

void JSONMessageFactory::add(std::span<const MessageRow> family) { addTo(knownClasses(), family); }

}  // namespace connection
