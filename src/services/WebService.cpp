#include "services/WebService.h"

#include "core/Logger.h"
#include "services/UserInfo.h"

namespace services {

namespace {

void log(const std::string& line) { core::Logger::log("--> " + line, core::Logger::NETWORK_LOG); }

}  // namespace

void WebService::call(const std::string& path, HttpRequest::Method method, const Fields& fields) {
    stopRequest();
    calledPath = path;
    request = make<HttpRequest>(baseURL + path, method);
    for (const auto& [field, value] : fields) request->addField(field, value);
    const std::string& cookie = UserInfo::getInstance().zendServerID;
    if (!cookie.empty()) request->setHeader("Cookie", cookie);
    request->on(HttpRequest::COMPLETE, this, &WebService::onComplete);
    request->on(HttpRequest::FAILED, this, &WebService::onFailed);
    if (verbose) log(words.call + baseURL + path + "?" + request->encodedFields());
    request->send();
}

void WebService::stopRequest() {
    if (const auto running = std::exchange(request, nullptr)) running->cancel();
}

void WebService::onComplete(const HttpReply& reply) {
    onHeaders(reply);
    const std::string text = reply.text();
    if (verbose) log(words.success + (" [ " + calledPath + " ] ") + text);

    boost::json::error_code error;
    const boost::json::value value = boost::json::parse(text, error);
    if (error) log(words.service + (" JSON Parse Error from [ " + calledPath + " ] "));
    onReply(error ? Result<boost::json::value>(Error{error.message()}) : value, text);
}

void WebService::onFailed(const HttpFailure& failure) {
    if (verbose) log(words.failure + (" " + failure.text));
    onHeaders(failure.reply);
    dispatch(FAILED, failure.reply.body.empty() ? failure.text : failure.reply.text());
}

void WebService::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    if (reply && !reply->is_null()) {
        dispatch(SUCCESSFUL, text);
        return;
    }
    log(words.service + (" NULL Response from [ " + calledPath + " ] "));
    dispatch(FAILED, text);
}

}  // namespace services
