#include "core/Logger.h"

#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>

#include "core/HostPage.h"
#include "core/Secrets.h"
#include "core/TimeUtil.h"
#include "platform/event/Report.h"

namespace core {

namespace {

/// False if stderr is redirected to /dev/null, as for installed apps.
bool hasConsole() {
    struct stat console, nothing;
    return fstat(STDERR_FILENO, &console) == 0 && stat("/dev/null", &nothing) == 0 &&
           console.st_rdev != nothing.st_rdev;
}

}  // namespace

Logger& Logger::instance() {
    // Never destroyed: other objects still log while the process exits.
    static auto* logger = new Logger;
    return *logger;
}

void Logger::log(std::string_view text, int) {
    if (instance().isEnabled) instance().write(text);
}

void Logger::write(std::string_view text) {
    static const bool isShown = hasConsole();
    if (!isShown && limit == 0 && !HostPage::isAvailable() && !fileWriter) return;

    std::string line = "CLASSIC: (";
    line.reserve(text.size() + 60);
    line.append(gameId ? *gameId : "null").append(") ").append(TimeUtil::CurrentTimeWithMilliseconds()).append(" ");
    addMasked(line, text);
    // Otherwise, a text from another player could control the terminal that shows the log.
    std::ranges::replace(line, '\x1b', '?');
    try {
        if (HostPage::isAvailable()) HostPage::call("console.log", {line});
    } catch (const std::exception&) {
        // Ignore errors of the page's console: the other outputs must still receive the line.
    }
    if (fileWriter) fileWriter->writeToFile(line);
    if (isShown) std::fprintf(stderr, "%s\n", line.c_str());
    keep(std::move(line));
}

void Logger::keep(std::string line) {
    if (limit == 0) return;
    lines.push_back(std::move(line));
    if (limit != -1 && int(lines.size()) > limit) lines.pop_front();
}

void Logger::enableLogging(bool enabled) {
    instance().isEnabled |= enabled;
    if (enabled) setReportSink([](std::string_view text) { log(text, ERROR_LOG); });
}

bool Logger::isLoggingEnabled() { return instance().isEnabled; }

void Logger::setLogsLength(int lines) { instance().limit = lines; }

int Logger::logsLength() { return instance().limit; }

std::string Logger::getLogs() {
    std::string all;
    for (const std::string& line : instance().lines) all += line + "\n";
    return all;
}

void Logger::setGID(std::string gameId) { instance().gameId = std::move(gameId); }

void Logger::initLogFileWriter(std::shared_ptr<LogFileWriter> writer) {
    if (!instance().fileWriter) instance().fileWriter = std::move(writer);
}

void Logger::flushLogFileWriter() {
    if (instance().fileWriter) instance().fileWriter->flush();
}

void Logger::cancelLogFileWriter() {
    if (const auto writer = std::exchange(instance().fileWriter, nullptr)) writer->dispose(true);
}

}  // namespace core
