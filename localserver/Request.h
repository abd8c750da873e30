#pragma once

#include <chrono>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace localserver {

/// What an app asked for.
struct Request {
    using Values = std::multimap<std::string, std::string, std::less<>>;

    std::string method, host, path;
    /// Those of the address and of a form in the body, decoded.
    Values fields;
    /// By name in lower case.
    Values headers;
    std::string body;

    /// The first of that name, or nothing in it.
    std::string field(std::string_view name) const { return first(fields, name); }
    std::string header(std::string_view name) const { return first(headers, name); }

private:
    static std::string first(const Values& values, std::string_view name) {
        const auto found = values.find(name);
        return found == values.end() ? "" : found->second;
    }
};

struct Reply {
    int status = 200;
    std::string body;
    std::string type = "application/json";
    std::map<std::string, std::string> headers;
};

/// What goes wrong on a reply's way.
struct Fault {
    std::chrono::milliseconds delay{0};
    /// The line stays open, and nothing comes.
    bool silent = false;
    /// The line closes in the middle of the reply.
    bool cut = false;
    /// Comes in place of the service's own reply.
    std::optional<Reply> reply;
};

}  // namespace localserver
