#pragma once

namespace localserver {

/// An HTTP request.
struct Request {
    using Values = std::multimap<std::string, std::string, std::less<>>;

    std::string method, host, path;
    /// Decoded query parameters and form fields.
    Values fields;
    /// Names are in lower case.
    Values headers;
    std::string body;

    /// The first value with that name, or an empty text.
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

/// A simulated fault of one request.
struct Fault {
    /// The time before the request is processed.
    std::chrono::milliseconds delay{0};
    /// Keeps the connection open without sending a reply.
    bool silent = false;
    /// Closes the connection in the middle of the reply.
    bool cut = false;
    /// Replaces the service's reply.
    std::optional<Reply> reply;
};

}  // namespace localserver
