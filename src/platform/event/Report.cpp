/*
 * Sends each reported text to one replaceable function, or to stderr while that is empty.
 */
#include "platform/event/Report.h"

#include <cstdio>

namespace platform {

namespace {

std::function<void(std::string_view)>& sink() {
    // Never destroyed, so static objects can still report while the process exits.
    static auto* function = new std::function<void(std::string_view)>;
    return *function;
}

}  // namespace

void report(std::string_view text) {
    if (sink())
        sink()(text);
    else
        std::fprintf(stderr, "%.*s\n", int(text.size()), text.data());
}

void setReportSink(std::function<void(std::string_view)> function) { sink() = std::move(function); }

}  // namespace platform
