#pragma once

#include <boost/system/result.hpp>
#include <initializer_list>
#include <stdexcept>

namespace platform {

/// An error with a text for the log.
struct Error {
    Error() = default;
    /// Requires braces, `Error{text}`. A string doesn't convert to an error, so a `Result<std::string>` can hold one.
    Error(std::initializer_list<std::string> only) : text(*only.begin()) {}

    std::string text;
};

[[noreturn]] inline void throw_exception_from_error(const Error& error, const boost::source_location&) {
    throw std::runtime_error(error.text);
}

/// A value or an error: `if (!picture) log(picture.error().text);`
template <class T>
using Result = boost::system::result<T, Error>;

}  // namespace platform
