/*
 * Keeps a list of simulated faults, from which `next` picks the one for a request by its path.
 */
#include "localserver/Faults.h"

namespace localserver {

void Faults::delay(std::string where, std::chrono::milliseconds time, int times) {
    faults.push_back({std::move(where), times, {.delay = time}});
}

void Faults::silence(std::string where, int times) { faults.push_back({std::move(where), times, {.silent = true}}); }

void Faults::cut(std::string where, int times) { faults.push_back({std::move(where), times, {.cut = true}}); }

void Faults::answer(std::string where, Reply reply, int times) {
    faults.push_back({std::move(where), times, {.reply = std::move(reply)}});
}

Fault Faults::next(std::string_view path) {
    // Searches from the newest entry to the oldest. An entry with `times` 2 applies twice, then
    // stays in the list at 0 and is skipped, so older entries apply again. A negative count never
    // runs down.
    for (auto entry = faults.rbegin(); entry != faults.rend(); ++entry) {
        if (entry->times == 0 || path.find(entry->where) == path.npos) continue;
        if (entry->times > 0) --entry->times;
        return entry->fault;
    }
    return {};
}

}  // namespace localserver
