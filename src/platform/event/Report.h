#pragma once

namespace platform {

/// Logs an error that the app recovered from, such as a missing font or a broken file. Goes to stderr until the app's
/// log has set its sink.
void report(std::string_view text);
void setReportSink(std::function<void(std::string_view)> sink);

}  // namespace platform
