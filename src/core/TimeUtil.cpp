/*
 * Turns points in time into local text and server dates back into time. Most output goes through
 * the `formatted` helpers, which convert to the device's time zone and apply a `strftime` pattern.
 */
#include "core/TimeUtil.h"

#include "platform/event/Loop.h"

namespace core {

namespace {

std::string formatted(const char* format, std::time_t time) {
    std::tm local{};
    localtime_r(&time, &local);
    char text[32];
    // `strftime` returns 0 if the result doesn't fit into the buffer, which gives an empty string.
    // A longer pattern needs a larger buffer.
    return {text, std::strftime(text, sizeof text, format, &local)};
}

std::string formatted(const char* format, Clock::WallTime time = wallTime()) {
    return formatted(format, std::chrono::system_clock::to_time_t(time));
}

int64_t milliseconds(Clock::WallTime time) {
    return std::chrono::duration_cast<std::chrono::milliseconds>(time.time_since_epoch()).count();
}

}  // namespace

std::string TimeUtil::CurrentTimeWithMilliseconds() {
    const Clock::WallTime now = wallTime();
    // Format the time only once per second, because the log may have many lines.
    static int64_t lastSecond = -1;
    static std::string text;
    const int64_t second = milliseconds(now) / 1000;
    if (std::exchange(lastSecond, second) != second) text = formatted("%H:%M:%S", now);
    // Adding 1000 and dropping the first digit keeps leading zeros: 31 becomes "1031" and then
    // "031".
    return text + "." + std::to_string(1000 + milliseconds(now) % 1000).substr(1);
}

std::string TimeUtil::CurrentTimeWithSeconds() { return formatted("%H:%M:%S"); }

std::string TimeUtil::CurrentTime() { return formatted("%H:%M"); }

std::string TimeUtil::CurrentDate() { return formatted("%d:%m:%Y"); }

double TimeUtil::currentTimeStamp() { return double(milliseconds(wallTime())); }

std::optional<std::time_t> TimeUtil::readDate(std::string text) {
    std::ranges::replace(text, '-', '/');
    for (const char* format : {"%Y/%m/%d %H:%M:%S", "%Y/%m/%d"}) {
        // Each attempt starts with a fresh date, so a failed one leaves nothing behind. The -1
        // lets `mktime` find out whether daylight saving time applies.
        std::tm date{.tm_isdst = -1};
        const char* const end = strptime(text.c_str(), format, &date);
        // The whole text must be used up, so a date followed by anything else is rejected.
        if (end && !*end) return std::mktime(&date);
    }
    return std::nullopt;
}

std::string TimeUtil::writeDate(std::time_t time) {
    std::tm date{};
    localtime_r(&time, &date);
    // Maps 0 to 12, 12 to 12 and 13 to 1. The hour is put into the pattern as a plain number
    // because `%I` would pad it to "01".
    const std::string hour = std::to_string((date.tm_hour + 11) % 12 + 1);
    return formatted(("%b-%d-%Y " + hour + ":%M%p").c_str(), time);
}

std::string TimeUtil::writeTime(std::time_t time) { return formatted("%H:%M", time); }

std::string TimeUtil::convertToHHMMSS(unsigned seconds) {
    // 3725 seconds give 1 hour, 2 minutes and 5 seconds. Hours are left out below 3600 seconds,
    // but minutes are written even if they are 0.
    const unsigned hours = seconds / 3600, minutes = seconds / 60 % 60, rest = seconds % 60;
    return (hours == 0 ? "" : doubleDigitFormat(hours) + (hours == 1 ? " hour, " : " hours, ")) +
           doubleDigitFormat(minutes) + (minutes == 1 ? " minute and " : " minutes and ") + doubleDigitFormat(rest) +
           (rest == 1 ? " second. " : " seconds.");
}

std::string TimeUtil::doubleDigitFormat(unsigned number) { return (number < 10 ? "0" : "") + std::to_string(number); }

}  // namespace core
