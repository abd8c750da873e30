#pragma once

#include <ctime>

namespace core {

/// Formats dates and times in the device's time zone.
class TimeUtil {
public:
    /// 21:07:45.031
    static std::string CurrentTimeWithMilliseconds();
    /// 21:07:45
    static std::string CurrentTimeWithSeconds();
    /// 21:07
    static std::string CurrentTime();
    /// Day, month and year: 05:10:2026
    static std::string CurrentDate();
    /// Milliseconds since 1970.
    static double currentTimeStamp();

    /// Reads a date in server format, "2026-03-05 13:07:00" or without the time. Returns nothing if it is invalid.
    static std::optional<std::time_t> readDate(std::string text);
    /// Mar-05-2026 1:07PM
    static std::string writeDate(std::time_t time);
    /// 21:07
    static std::string writeTime(std::time_t time);

    /// "01 hour, 02 minutes and 05 seconds."
    static std::string convertToHHMMSS(unsigned seconds);
    static std::string doubleDigitFormat(unsigned number);
};

}  // namespace core
