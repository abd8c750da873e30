#include "services/WebService.h"

#include "core/Logger.h"
#include "services/UserInfo.h"

namespace services {

using core::Logger;

void WebService::call(const std::string& path, HttpRequest::Method method, const Fields& fields) {
    stopRequest();
    calledPath = path;
    request = make<HttpRequest>(baseURL + path, method);
    for (const auto& [field, value] : fields) request->addField(field, value);
    const std::string& cookie = UserInfo::getInstance().zendServerID;
    if (!cookie.empty()) request->setHeader("Cookie", cookie);
    request->on(HttpRequest::COMPLETE, this, &WebService::onComplete);
    request->on(HttpRequest::FAILED, this, &WebService::onFailed);
    if (verbose)
        Logger::log("--> Call " + name + " @ " + baseURL + path + "?" + request->encodedFields(), Logger::NETWORK_LOG);
    request->send();
}

void WebService::stopRequest() {
    if (const auto running = std::exchange(request, nullptr)) running->cancel();
}

void WebService::onComplete(const HttpReply& reply) {
    onHeaders(reply);
    const std::string text = reply.text();
    if (verbose)
        Logger::log("--> on" + name + "Success [ " + calledPath + " ] " + text, Logger::NETWORK_LOG);

    boost::json::error_code error;
    const boost::json::value value = boost::json::parse(text, error);
    if (error) Logger::log("--> " + name + " JSON Parse Error from [ " + calledPath + " ] ", Logger::NETWORK_LOG);
    onReply(error ? Result<boost::json::value>(Error{error.message()}) : value, text);
}

void WebService::onFailed(const HttpFailure& failure) {
    if (verbose) Logger::log("--> on" + name + "Fail " + failure.text, Logger::NETWORK_LOG);
    onHeaders(failure.reply);
    dispatch(FAILED, failure.reply.text());
}

void WebService::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    if (reply && !reply->is_null()) {
        dispatch(SUCCESSFUL, text);
        return;
    }
    Logger::log("--> " + name + " NULL Response from [ " + calledPath + " ] ", Logger::NETWORK_LOG);
    dispatch(FAILED, text);
}

}  // namespace services
