#pragma once

#include "platform/event/EventDispatcher.h"

namespace platform {

struct HttpReply {
    int status = 0;
    /// By lower-case name. A repeated header has one entry for each occurrence, in the original order.
    std::multimap<std::string, std::string> headers;
    std::vector<uint8_t> body;

    /// The body as UTF-8 text, without a byte order mark.
    std::string text() const;
};

/// The reason why a request failed. `status` is the HTTP status, or 0 if there was no reply. A missing local file has
/// the kind `STATUS`, like a missing file on a server.
struct HttpFailure {
    enum class Kind { CONNECTION, SECURITY, TIMEOUT, STATUS, TOO_LARGE };
    Kind kind = Kind::CONNECTION;
    int status = 0;
    std::string text;
    /// The incomplete reply, or the headers and body of an error reply.
    HttpReply reply;
};

struct HttpProgress {
    uint64_t bytesLoaded = 0;
    /// 0 if the size is unknown.
    uint64_t bytesTotal = 0;
};

std::string fileUrl(const std::filesystem::path& file);

/// A request to an http or https URL, or to a local file by its `file:` URL. Doesn't block. Ends with either `COMPLETE`
/// or `FAILED`, never from within `send`; `cancel` ends it without an event. `send` can be called again, and restarts a
/// running request.
class HttpRequest : public EventDispatcher {
public:
    static constexpr EventType<HttpReply> COMPLETE{"complete"};
    static constexpr EventType<HttpFailure> FAILED{"failed"};
    static constexpr EventType<HttpProgress> PROGRESS{"progress"};

    enum class Method { GET, POST };

    explicit HttpRequest(std::string url, Method method = Method::GET);
    ~HttpRequest() override;

    const std::string& url() const;
    void setHeader(std::string name, std::string value);
    /// Adds a form field: to the URL of a GET request, or to the url-encoded body of a POST request.
    void addField(std::string name, std::string value);
    std::string encodedFields() const;
    /// Limits the total time, counted from now if the request is running. By default there is no total limit, but a
    /// timeout after 30 seconds without data.
    void setTimeout(double seconds);
    /// Shortens the timeout to 10 seconds without data. For small requests that block the player.
    void shortenTimeout();
    /// The maximum size of the reply; a larger one fails. The default is 64 MB.
    void setSizeLimit(uint64_t bytes);

    void send();
    void cancel();
    bool isRunning() const;

private:
    struct Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace platform
