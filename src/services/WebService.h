#pragma once

#include <boost/json.hpp>
#include <memory>
#include <string>
#include <vector>

#include "platform/event/Result.h"
#include "platform/net/HttpRequest.h"

namespace services {

/// How the steps of a service's calls are named in the log.
struct LogWords {
    const char *service, *call, *success, *failure;
    /// Between an address and its fields.
    const char* question = "?";
    /// What a request meets on its way, and how much of the answer is there.
    const char *notice = "", *progress = "";
};

/// What the clients of the web services have in common: one request at a time, an answer in JSON, the
/// server's cookie and the log. A new call drops the one before.
class WebService : public EventDispatcher {
public:
    /// Both carry the text of the reply, which listeners read themselves. Where no reply came, it tells why.
    static constexpr EventType<std::string> SUCCESSFUL{"SUCCESSFUL"};
    static constexpr EventType<std::string> FAILED{"FAILED"};

    using Fields = std::vector<std::pair<std::string, std::string>>;

    void stopRequest();

    /// Whether questions and answers are logged. Polls are quiet.
    bool verbose = true;
    /// And what happens in between.
    bool extraVerbose = false;

protected:
    WebService(const LogWords& words, std::string baseURL) : baseURL(std::move(baseURL)), words(words) {}

    void call(const std::string& path, HttpRequest::Method method, const Fields& fields);
    /// The session that asks, and the same with the player whose it is.
    static Fields::value_type token();
    static Fields session();
    /// The call under way. See `HttpRequest::hurry`.
    void hurry() { request->hurry(); }
    /// Called with the headers of each reply, also of one that tells of a failure.
    virtual void onHeaders(const HttpReply&) {}
    /// The reply was read; an error when it is no JSON.
    virtual void onReply(const Result<boost::json::value>& reply, const std::string& text);

    /// Of the last call.
    const std::string& path() const { return calledPath; }

    const std::string baseURL;

private:
    void logItsWay();
    void onComplete(const HttpReply& reply);
    void onFailed(const HttpFailure& failure);

    const LogWords& words;
    std::string calledPath;
    std::shared_ptr<HttpRequest> request;
};

// Calls put their fields together with these.
WebService::Fields operator+(WebService::Fields fields, const WebService::Fields& more);
/// The field, unless there is nothing in it.
WebService::Fields given(std::string name, const std::string& text);

}  // namespace services
