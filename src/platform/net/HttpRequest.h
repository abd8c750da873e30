#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace platform {

/// What came back from an address.
struct HttpReply {
    int status = 0;
    /// By name in lower case; a repeated header has one entry a time, in the order in which they came.
    std::multimap<std::string, std::string> headers;
    std::vector<uint8_t> body;

    /// The body as UTF-8, without the byte order mark that some servers put before it.
    std::string text() const;
};

/// Why nothing usable came back. `status` is the server's, or 0 when none answered.
struct HttpFailure {
    enum class Kind { CONNECTION, SECURITY, TIME_OUT, STATUS, TOO_LARGE };
    Kind kind = Kind::CONNECTION;
    int status = 0;
    std::string text;
    /// What did come: the headers and the page of an error status, or the part before the line broke.
    HttpReply reply;
};

struct HttpProgress {
    uint64_t bytesLoaded = 0;
    /// 0 while the server hasn't told.
    uint64_t bytesTotal = 0;
};

/// The `file:` address of a local file.
std::string fileAddress(const std::filesystem::path& file);

/// One request to a web address, or to a local file by a `file:` address. It runs without blocking and
/// ends with either `COMPLETE` or `FAILED`, never within `send`; after `cancel` with neither. It can be sent
/// again; while it runs that starts it over.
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
    /// Form fields: part of the address with GET, url-encoded in the body with POST.
    void addField(std::string name, std::string value);
    std::string encodedFields() const;
    /// Makes the body a multipart form.
    void addFile(std::string fieldName, std::filesystem::path file, std::string contentType);
    /// A body of its own in place of the form; fields are then part of the address.
    void setBody(std::string body, std::string contentType);
    /// How long it may take, from now when it runs. Unless set, it goes on while anything moves on the line, and
    /// half a minute of silence ends it.
    void setTimeOut(double seconds);
    /// For a small answer without which the player can't go on: ten seconds of silence end it.
    void hurry();
    /// More than this is a failure; 64 MB unless set.
    void setSizeLimit(uint64_t bytes);

    void send();
    void cancel();
    bool isRunning() const;

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace platform
