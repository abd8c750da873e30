#pragma once

#include "platform/event/Result.h"
#include "platform/net/HttpRequest.h"

namespace services {

/// The texts for the log entries of a service.
struct LogTexts {
    const char *service, *call, *success, *failure;
    /// Between the URL and the fields.
    const char* separator = "?";
    /// For the request's status, and for its progress.
    const char *statusPrefix = "", *progress = "";
};

/// Base class of the web service clients: sends one request at a time, parses the JSON reply, keeps the server's
/// cookie, and logs. A new request cancels the previous one. Create it with `make`.
///
/// Each screen owns its clients, so closing a screen cancels its requests. But a change by the player must reach the
/// server: a request that changes something there is followed by `keepUntilReply`.
class WebService : public EventDispatcher, public std::enable_shared_from_this<WebService> {
public:
    /// With the text of the reply. If there is no reply, `FAILED` has the reason.
    static constexpr EventType<std::string> SUCCESSFUL{"SUCCESSFUL"};
    static constexpr EventType<std::string> FAILED{"FAILED"};

    using Fields = std::vector<std::pair<std::string, std::string>>;

    void stopRequest();

    /// Whether requests and replies are logged. Disabled for polling.
    bool verbose = true;
    /// Also logs the status and progress of requests.
    bool extraVerbose = false;

protected:
    WebService(const LogTexts& logTexts, std::string baseURL) : baseURL(std::move(baseURL)), logTexts(logTexts) {}

    void call(const std::string& path, HttpRequest::Method method, const Fields& fields);
    /// The session token, and the session token with the customer ID.
    static Fields::value_type token();
    static Fields session();
    /// Shortens the timeout of the current request. See `HttpRequest::shortenTimeout`.
    void shortenTimeout() { request->shortenTimeout(); }
    /// Gives the server two minutes for the current request.
    void lengthenTimeout() { request->setTimeout(120); }
    /// Keeps this client until the current request ends, even if its owner is destroyed. Listeners of other objects
    /// still receive the reply, unless the player has logged out.
    void keepUntilReply() { self = shared_from_this(); }
    /// Called for each reply, including errors.
    virtual void onHeaders(const HttpReply&) {}
    /// `reply` is an error if the text isn't valid JSON.
    virtual void onReply(const Result<boost::json::value>& reply, const std::string& text);

    /// The path of the last request.
    const std::string& path() const { return calledPath; }
    /// False for a late reply to a request of a previous session.
    bool isCurrent() const;

    const std::string baseURL;
    /// The session ID when the request was sent.
    std::string sentWith;

private:
    void logProgress();
    bool isObsolete(const std::shared_ptr<WebService>& kept) const;
    void onComplete(const HttpReply& reply);
    void onFailed(const HttpFailure& failure);

    const LogTexts& logTexts;
    std::string calledPath;
    std::shared_ptr<HttpRequest> request;
    /// Set by `keepUntilReply`.
    std::shared_ptr<WebService> self;
};

// For composing the fields of a request.
WebService::Fields operator+(WebService::Fields fields, const WebService::Fields& more);
/// The text for a required field. Servers expect "null" for a missing value.
std::string orNull(const std::string& text);
/// The field, or nothing if the text is empty.
WebService::Fields optionalField(std::string name, const std::string& text);

}  // namespace services
