/*
 * Walks through the whole JSON tree of a message and checks the numbers whose keys name a seat, a
 * card or an index. Each object is valid only if all its values are. A list absorbs the failure by
 * dropping the entry, while outside of lists it passes up to the caller.
 */
#include "poker/MessageCheck.h"

#include "connection/TableMessages.h"
#include "connection/TournamentMessages.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "poker/PokerCodes.h"
#include "poker/PokerMessages.h"

namespace poker {

namespace json = boost::json;

namespace {

constexpr std::string_view CARDS[] = {"CardValue", "Value", "Card"};
constexpr int BOARD_CARDS = 5;

class Check {
public:
    Check(const JSONMessageBase& message, int numSeats) : message(message), numSeats(numSeats) {}

    bool isValid(json::object& object) const {
        return std::ranges::all_of(object, [&](auto& pair) { return isValid(object, pair.key(), pair.value()); });
    }

private:
    bool isValid(const json::object& object, std::string_view key, json::value& value) const {
        if (json::array* list = value.if_array()) {
            // `erase` returns the next entry, so the iterator only advances for an entry that is
            // kept. Entries that aren't objects are kept unchecked.
            for (auto item = list->begin(); item != list->end();)
                item = !item->is_object() || isValid(item->get_object()) ? item + 1 : list->erase(item);
            return true;
        }
        if (json::object* const inner = value.if_object()) return isValid(*inner);
        if (isValidValue(object, key, value)) return true;
        Logger::log("DROPPED from " + std::string(message.msgName()) + ": " + std::string(key) + " " +
                    json::serialize(value));
        return false;
    }

    /// Checks a value that is no list or object. A value that isn't a number counts as missing.
    bool isValidValue(const json::object& object, std::string_view key, const json::value& value) const {
        const double number = numberOrNaN(value);
        if (std::isnan(number)) return true;
        // With 9 seats, -1 to 8 are valid, and so is `SEAT_UNKNOWN`.
        if (key == "Seat") return number == PokerConstants::SEAT_UNKNOWN || (number >= -1 && number < numSeats);
        if (std::ranges::count(CARDS, key)) return number >= -1 && number <= PokerConstants::LAST_CARD;
        if (key == "CardIndex") return number >= 0 && number < PokerConstants::NUMCARDS_7STUD;
        if (key != "Index") return true;

        // The limit depends on the seat beside it. Without a seat, or with a negative one, the
        // index refers to the board and must be 0 to 4; NaN fails the comparison too.
        const double seat = numberOrNaN(at(object, "Seat"));
        return number >= 0 && number < (seat >= 0 ? PokerConstants::NUMCARDS_7STUD : BOARD_CARDS);
    }

    const JSONMessageBase& message;
    const int numSeats;
};

}  // namespace

bool isValid(const JSONMessageBase& message, int numSeats) {
    // They contain a seat at another table, and a card that isn't read.
    if (message.as<JSONTrnPlayerMoveReq>() || message.as<JSONNewGame>()) return true;
    // Removes entries from the message itself, so this has to run before its lists are read.
    return Check(message, numSeats).isValid(*message.msg());
}

}  // namespace poker
