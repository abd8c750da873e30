#pragma once

#include "localserver/Request.h"

namespace localserver {

/// Simulated faults of the web services and the content network. `where` is any part of a request's path; "" matches
/// all requests. If several faults match, the one that was added last applies, for its next `times` requests.
class Faults {
public:
    static constexpr int ALWAYS = -1;

    /// Delays requests before they are processed, like a slow network. A request that the app cancels meanwhile is
    /// lost. The delay is measured by the clock of `House`.
    void delay(std::string where, std::chrono::milliseconds time, int times = ALWAYS);
    void silence(std::string where, int times = ALWAYS);
    void cut(std::string where, int times = ALWAYS);
    void answer(std::string where, Reply reply, int times = ALWAYS);
    void fail(std::string where, int times = ALWAYS) { answer(std::move(where), {.status = 503}, times); }
    void clear() { faults.clear(); }

    /// The fault for the next request to this path. Counts down its `times`.
    Fault next(std::string_view path);

private:
    struct Entry {
        std::string where;
        int times;
        Fault fault;
    };
    std::vector<Entry> faults;
};

}  // namespace localserver
