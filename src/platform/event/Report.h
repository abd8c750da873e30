#pragma once

#include <functional>
#include <string_view>

namespace platform {

/// Tells of something that went wrong and was got over: a missing font, a broken file. The app's log
/// takes it in; until it does, the error output has it.
void report(std::string_view text);
void setReportSink(std::function<void(std::string_view)> sink);

}  // namespace platform
