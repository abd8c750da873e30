/*
 * Sends a request and turns its end into `SUCCESSFUL` or `FAILED`. `call` drops the previous
 * request, remembers the path and session, adds the fields and cookie, and sends. A reply passes
 * through `onHeaders` and the JSON parser to the virtual `onReply`; a failure goes from
 * `onHeaders` directly to `FAILED`. The session, customer ID and cookie come from the shared
 * `UserInfo`.
 */
#include "services/WebService.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "services/UserInfo.h"

namespace services {

namespace {

void log(const std::string& line) { Logger::log("--> " + line, Logger::NETWORK_LOG); }

}  // namespace

void WebService::call(const std::string& path, HttpRequest::Method method, const Fields& fields) {
    stopRequest();
    calledPath = path;
    // `isCurrent` compares this with the session ID at the time of the reply, so it must be stored
    // before the request goes out.
    sentWith = UserInfo::getInstance().sessionID;
    request = make<HttpRequest>(baseURL + path, method);
    for (const auto& [field, value] : fields) request->addField(field, value);
    const std::string& cookie = UserInfo::getInstance().zendServerID;
    if (!cookie.empty()) request->setHeader("Cookie", cookie);
    if (extraVerbose) logProgress();
    request->on(HttpRequest::COMPLETE, this, &WebService::onComplete);
    request->on(HttpRequest::FAILED, this, &WebService::onFailed);
    if (verbose) log(logTexts.call + baseURL + path + logTexts.separator + request->encodedFields());
    request->send();
}

void WebService::logProgress() {
    const auto logStep = [this](const std::string& what, const std::string& how) {
        log(what + " [ " + calledPath + " ] " + how);
    };
    const std::string statusPrefix = logTexts.statusPrefix;
    logStep(statusPrefix + "Open", "");
    request->on(HttpRequest::PROGRESS, this, [this, logStep](const HttpProgress& progress) {
        logStep(logTexts.progress,
                "loaded:" + std::to_string(progress.bytesLoaded) + " total: " + std::to_string(progress.bytesTotal));
    });
    // Replies and failures both have a `status`, so one generic lambda serves both. It captures
    // copies because the handlers run after this method has returned.
    const auto logStatus = [=](const auto& end) { logStep(statusPrefix + "Status", std::to_string(end.status)); };
    request->on(HttpRequest::COMPLETE, this, [=](const HttpReply& reply) { logStatus(reply); });
    request->on(HttpRequest::FAILED, this, [=](const HttpFailure& failure) { logStatus(failure); });
}

WebService::Fields::value_type WebService::token() {
    return {"session_token", orNull(UserInfo::getInstance().sessionID)};
}

WebService::Fields WebService::session() {
    return {token(), {"customer_id", orNull(UserInfo::getInstance().customerID)}};
}

void WebService::stopRequest() {
    // `request` is already null while the old one is being cancelled. Resetting `self` comes last
    // because it can release the last owner of this object.
    if (const auto running = std::exchange(request, nullptr)) running->cancel();
    self.reset();
}

bool WebService::isCurrent() const { return sentWith == UserInfo::getInstance().sessionID; }

/// Whether a kept client has no other owner, and the player has logged out. Its reply must not affect the next player.
bool WebService::isObsolete(const std::shared_ptr<WebService>& kept) const {
    // For a client that wasn't kept, the pointer is null and its count is 0, so it is never
    // obsolete.
    return kept.use_count() == 1 && !isCurrent();
}

void WebService::onComplete(const HttpReply& reply) {
    // Ends the self-reference, but the local copy keeps this object alive until the method
    // returns, even if a listener lets go of it.
    const auto kept = std::exchange(self, nullptr);
    if (isObsolete(kept)) return;
    onHeaders(reply);
    const std::string text = reply.text();
    if (verbose) log(logTexts.success + (" [ " + calledPath + " ] ") + text);

    boost::json::error_code error;
    // With an error code, the parser reports invalid text instead of throwing. `onReply` then gets
    // an error, and the listeners of `FAILED` get the raw text.
    const boost::json::value value = boost::json::parse(text, error, {}, ANY_LETTERS);
    if (error) log(logTexts.service + (" JSON Parse Error from [ " + calledPath + " ] "));
    onReply(error ? Result<boost::json::value>(Error{error.message()}) : value, text);
}

void WebService::onFailed(const HttpFailure& failure) {
    const auto kept = std::exchange(self, nullptr);
    if (isObsolete(kept)) return;
    if (verbose) log(logTexts.failure + (" " + failure.text));
    onHeaders(failure.reply);
    // A body sent by the server takes precedence over the failure's own text.
    dispatch(FAILED, failure.reply.body.empty() ? failure.text : failure.reply.text());
}

void WebService::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    // The valid JSON text "null" counts as a failure too.
    if (reply && !reply->is_null()) {
        dispatch(SUCCESSFUL, text);
        return;
    }
    log(logTexts.service + (" NULL Response from [ " + calledPath + " ] "));
    dispatch(FAILED, text);
}

WebService::Fields operator+(WebService::Fields fields, const WebService::Fields& more) {
    fields.insert(fields.end(), more.begin(), more.end());
    return fields;
}

std::string orNull(const std::string& text) { return text.empty() ? "null" : text; }

WebService::Fields optionalField(std::string name, const std::string& text) {
    return text.empty() ? WebService::Fields{} : WebService::Fields{{std::move(name), text}};
}

}  // namespace services
