#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace core {

/// Where the log's lines are written beside the buffer. Only tests supply one.
class LogFileWriter {
public:
    virtual ~LogFileWriter() = default;
    virtual void writeToFile(const std::string& line) = 0;
    virtual void flush() = 0;
    virtual void dispose(bool finally) = 0;
};

/// The log of the whole app: lines with the open game's id and the time. Secrets in them are masked. The console of the
/// web page around the app gets them, too.
class Logger {
public:
    /// What a line is about. It changes nothing yet.
    enum Category { UNDEFINED_LOG, ERROR_LOG, NETWORK_LOG, LOADER_LOG, VOZUDI_LOG, MESSAGE_LOG, GENERAL_LOG };

    static void log(std::string_view text, int category = UNDEFINED_LOG);

    /// Once on, logging stays on, and takes in what the platform reports.
    static void enableLogging(bool enabled);
    static bool isLoggingEnabled();

    /// How many lines are kept: −1 for all, 0 for none, or the latest so many. Lines already kept stay.
    static void setLogsLength(int lines);
    static int logsLength();
    /// The lines kept, each with a line feed after it.
    static std::string getLogs();

    static void setGID(std::string gameId);

    /// Takes a writer unless it has one.
    static void initLogFileWriter(std::shared_ptr<LogFileWriter> writer);
    static void flushLogFileWriter();
    static void cancelLogFileWriter();

private:
    static Logger& instance();
    void write(std::string_view text);
    void keep(std::string line);

    std::optional<std::string> gameId;
    bool isEnabled = false;
    int limit = -1;
    std::deque<std::string> lines;
    std::shared_ptr<LogFileWriter> fileWriter;
};

}  // namespace core
