#pragma once

namespace core {

/// An additional output for log lines. Used only by tests.
class LogFileWriter {
public:
    virtual ~LogFileWriter() = default;
    virtual void writeToFile(const std::string& line) = 0;
    virtual void flush() = 0;
    virtual void dispose(bool finally) = 0;
};

/// The log of the app. Each line has the id of the current game and the time; secrets are masked. If the app runs
/// inside a web page, its console receives the lines as well.
class Logger {
public:
    /// The topic of a line. Currently without effect.
    enum Category { UNDEFINED_LOG, ERROR_LOG, NETWORK_LOG, LOADER_LOG, VOZUDI_LOG, MESSAGE_LOG, GENERAL_LOG };

    static void log(std::string_view text, int category = UNDEFINED_LOG);

    /// Enables logging, including platform errors. It can't be disabled again.
    static void enableLogging(bool enabled);
    static bool isLoggingEnabled();

    /// The maximum number of lines in memory; −1 for no limit. Existing lines are not removed.
    static void setLogsLength(int lines);
    static int logsLength();
    /// All lines in memory, each followed by a line break.
    static std::string getLogs();

    static void setGID(std::string gameId);

    /// Ignored if there is a writer already.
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
