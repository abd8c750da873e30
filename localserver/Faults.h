#pragma once

#include <vector>

#include "localserver/Request.h"

namespace localserver {

/// What the web services and the content network do wrong. `where` is any part of a path: of a service's,
/// a file's, or "" for all. The fault told last counts, as many times as told.
class Faults {
public:
    static constexpr int ALWAYS = -1;

    /// By the house's time, like all that it does by itself.
    void delay(std::string where, std::chrono::milliseconds time, int times = ALWAYS);
    void silence(std::string where, int times = ALWAYS);
    void cut(std::string where, int times = ALWAYS);
    void answer(std::string where, Reply reply, int times = ALWAYS);
    void fail(std::string where, int times = ALWAYS) { answer(std::move(where), {.status = 503}, times); }
    void clear() { faults.clear(); }

    /// What happens to the next reply for this path.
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
