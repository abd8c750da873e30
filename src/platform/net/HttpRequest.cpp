/*
 * Runs HTTP and local file requests through curl and reports them as events. `send` resets the
 * state, hands curl the address, headers and body, then starts the timeout and the transfer. While
 * it runs, `append` collects the reply, and `onPass` reports progress and extends the timeout.
 * `onEnd` turns the result, or an expiry found by `onTimeout`, into a single `COMPLETE` or
 * `FAILED` event. Headers, fields and limits live in `Impl` and survive a `send`, so a repeated
 * request uses them again.
 */
#include "platform/net/HttpRequest.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "platform/event/Loop.h"
#include "platform/net/Transfer.h"

namespace platform {

namespace {

constexpr double DATA_TIMEOUT_SECONDS = 30, SHORT_TIMEOUT_SECONDS = 10;

// One deleter for three kinds of curl memory; the pointer type selects the overload. The `char*`
// overload is only for text that curl allocated.
struct CurlDeleter {
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    void operator()(CURLU* address) const { curl_url_cleanup(address); }
    void operator()(char* text) const { curl_free(text); }
};
template <class T>
using CurlPointer = std::unique_ptr<T, CurlDeleter>;

// Percent-encodes one name, value or path part: "a b&c" becomes "a%20b%26c". The temporary pointer
// lives until the result has been copied into the string, then frees curl's text.
std::string encode(const std::string& text) {
    return CurlPointer<char>(curl_easy_escape(nullptr, text.data(), int(text.size()))).get();
}

HttpFailure::Kind kindOf(CURLcode code) {
    using enum HttpFailure::Kind;
    if (isSecurityError(code)) return SECURITY;
    switch (code) {
        // `onEnd` gets here with `CURLE_OK` only if the status is 400 or higher.
        case CURLE_OK:
        case CURLE_FILE_COULDNT_READ_FILE:
            return STATUS;
        case CURLE_OPERATION_TIMEDOUT:
            return TIMEOUT;
        case CURLE_FILESIZE_EXCEEDED:
        case CURLE_WRITE_ERROR:  // returned by `append`
            return TOO_LARGE;
        default:
            return CONNECTION;
    }
}

}  // namespace

// Bytes EF BB BF 41 give "A". The size is compared first, so a body shorter than the mark isn't
// read past its end.
std::string HttpReply::text() const {
    constexpr uint8_t BYTE_ORDER_MARK[] = {0xEF, 0xBB, 0xBF};
    const bool hasByteOrderMark = body.size() >= std::size(BYTE_ORDER_MARK) &&
                                  std::equal(std::begin(BYTE_ORDER_MARK), std::end(BYTE_ORDER_MARK), body.begin());
    return {body.begin() + (hasByteOrderMark ? std::size(BYTE_ORDER_MARK) : 0), body.end()};
}

std::string fileUrl(const std::filesystem::path& file) {
    std::string url = "file://";
    // For an empty path, `absolute` fails. The resulting URL doesn't exist, so the request will fail.
    std::error_code ignored;
    for (const auto& part : std::filesystem::absolute(file, ignored).relative_path())
        url += "/" + encode(part.string());
    return url;
}

struct HttpRequest::Impl : Transfer {
    Impl(HttpRequest& request, std::string url, Method method)
        : request(request), url(std::move(url)), method(method) {}
    // Must stop first, because `body` and `headerLines`, which curl reads, are destroyed right
    // after this.
    ~Impl() override { stop(); }

    void send();
    void cancel();
    void startTimeout();

    std::string encodedFields() const;
    std::string fullUrl() const;
    void addHeaders();
    void addBody();

    static size_t append(const char* bytes, size_t size, size_t count, void* request);
    void readHeaders();
    void onPass() override;
    void onEnd(CURLcode code) override;
    void onTimeout();
    std::string describe(CURLcode code) const;

    HttpRequest& request;
    const std::string url;
    const Method method;
    std::map<std::string, std::string> headers;
    std::vector<std::pair<std::string, std::string>> fields;
    // If set, it replaces `dataTimeout`, and arriving data no longer extends the time.
    std::optional<double> totalTimeout;
    double dataTimeout = DATA_TIMEOUT_SECONDS;
    Duration timeoutStart{0};
    uint64_t sizeLimit = 64 << 20;

    // curl reads these while the request is running.
    std::string body;
    CurlPointer<curl_slist> headerLines;

    HttpReply reply;
    // The download count last dispatched as progress, and the sum of both directions, which shows
    // whether data still moves.
    uint64_t reportedBytes = 0, transferredBytes = 0;
};

// The previous run must be cancelled before `reply` and the counters are cleared, so that nothing
// of it ends up in the new reply.
void HttpRequest::Impl::send() {
    cancel();
    prepare();
    reply = {};
    reportedBytes = transferredBytes = 0;

    set(CURLOPT_URL, fullUrl().c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https,file");
    // Don't redirect from https to http, because the data is meant for a verified server.
    set(CURLOPT_REDIR_PROTOCOLS_STR, url.starts_with("http:") ? "http,https" : "https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_ACCEPT_ENCODING, "");
    // Some firewalls refuse requests without this header.
    set(CURLOPT_USERAGENT, "TovraVozudi");
    set(CURLOPT_MAXFILESIZE_LARGE, curl_off_t(sizeLimit));
    set(CURLOPT_WRITEFUNCTION, append);
    set(CURLOPT_WRITEDATA, this);
    addHeaders();
    if (method == Method::POST) addBody();

    startTimeout();
    start();
}

void HttpRequest::Impl::cancel() {
    stop();
    cancelCall(this, &Impl::onTimeout);
}

// Cancels the pending call first, so that only one timeout is ever scheduled. Also called while
// running, by `onPass` and when a timeout setting changes.
void HttpRequest::Impl::startTimeout() {
    cancelCall(this, &Impl::onTimeout);
    timeoutStart = Loop::instance().sinceStart();
    delayedCall(totalTimeout.value_or(dataTimeout), this, &Impl::onTimeout);
}

void HttpRequest::Impl::onTimeout() {
    // If the app was suspended, the server had less time to respond. Wait for the rest.
    const Duration left =
        timeoutStart + fromSeconds(totalTimeout.value_or(dataTimeout)) - Loop::instance().sinceStart();
    // The remaining time is in microseconds: 12,000,000 left schedules another call in 12 seconds.
    if (left.count() > 0)
        delayedCall(double(left.count()) / 1e6, this, &Impl::onTimeout);
    else
        onEnd(CURLE_OPERATION_TIMEDOUT);
}

// Fields a=1 and b="x y" give "a=1&b=x%20y". Each pair appends an "&", so the last one is removed;
// without fields there is none to remove.
std::string HttpRequest::Impl::encodedFields() const {
    std::string text;
    for (const auto& [name, value] : fields) text += encode(name) + "=" + encode(value) + "&";
    if (!text.empty()) text.pop_back();
    return text;
}

std::string HttpRequest::Impl::fullUrl() const {
    // Servers send names of pictures with spaces and accents, which must be encoded in a URL.
    const CurlPointer<CURLU> address(curl_url());
    if (curl_url_set(address.get(), CURLUPART_URL, url.c_str(), CURLU_URLENCODE | CURLU_ALLOW_SPACE))
        return url;  // curl will report what is wrong with it

    // The fields are already encoded, so curl is only asked to append them, not to encode them
    // again. A URL ending in "?x=1" with the field y=2 ends in "?x=1&y=2". The fields of a POST
    // request go to `addBody` instead.
    if (!fields.empty() && method == Method::GET)
        curl_url_set(address.get(), CURLUPART_QUERY, encodedFields().c_str(), CURLU_APPENDQUERY);
    char* text = nullptr;
    curl_url_get(address.get(), CURLUPART_URL, &text, 0);
    return CurlPointer<char>(text).get();
}

void HttpRequest::Impl::addHeaders() {
    // Otherwise, curl waits up to a second before it sends a large body.
    headerLines.reset(curl_slist_append(nullptr, "Expect:"));
    // curl sends an empty header only if it is written as "name;", while "name:" would remove the
    // header. Appending to a list that isn't empty returns the same list, so the result isn't
    // needed.
    for (const auto& [name, value] : headers)
        curl_slist_append(headerLines.get(), (value.empty() ? name + ";" : name + ": " + value).c_str());
    set(CURLOPT_HTTPHEADER, headerLines.get());
}

void HttpRequest::Impl::addBody() {
    // If a reused connection closes without a reply, curl repeats the request, and a card could be charged twice.
    set(CURLOPT_FRESH_CONNECT, 1L);
    // Stored in a member, because curl doesn't copy `CURLOPT_POSTFIELDS` but reads it during the
    // transfer.
    body = encodedFields();
    set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
    set(CURLOPT_POSTFIELDS, body.c_str());
}

// Called by curl for each piece of the body, with the `Impl` that `send` passed as
// `CURLOPT_WRITEDATA`.
size_t HttpRequest::Impl::append(const char* bytes, size_t size, size_t count, void* request) {
    Impl& impl = *static_cast<Impl*>(request);
    std::vector<uint8_t>& body = impl.reply.body;
    // Accepting fewer bytes than offered makes curl stop with `CURLE_WRITE_ERROR`, which `kindOf`
    // maps to `TOO_LARGE`. With a limit of 100 and 90 bytes stored, a piece of 10 fits, and one of
    // 20 ends the request. This also limits replies that don't announce their size.
    if (body.size() + size * count > impl.sizeLimit) return 0;
    // curl has already rejected a reply whose announced size exceeds the limit.
    if (body.empty())
        body.reserve(size_t(std::max<curl_off_t>(impl.info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T), 0)));
    body.insert(body.end(), bytes, bytes + size * count);
    return size * count;
}

void HttpRequest::Impl::readHeaders() {
    reply.status = int(info<long>(CURLINFO_RESPONSE_CODE));
    curl_header* header = nullptr;
    // The -1 selects the last request of a redirect chain, so headers of the redirects themselves
    // are left out. Names become lower-case, so that a lookup such as "etag" works however the
    // server writes them.
    while ((header = curl_easy_nextheader(curl(), CURLH_HEADER, -1, header)))
        reply.headers.emplace(boost::to_lower_copy(std::string(header->name)), header->value);
}

void HttpRequest::Impl::onPass() {
    const auto loaded = uint64_t(info<curl_off_t>(CURLINFO_SIZE_DOWNLOAD_T));
    const uint64_t moved = loaded + uint64_t(info<curl_off_t>(CURLINFO_SIZE_UPLOAD_T));
    // Stores the new sum in any case. If it has changed, data moved in this pass and the wait for
    // data starts again, but a total timeout must not be extended.
    if (std::exchange(transferredBytes, moved) != moved && !totalTimeout) startTimeout();
    if (loaded == reportedBytes) return;
    reportedBytes = loaded;
    const auto total = info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T);
    // An unknown size is reported by curl as -1 and becomes 0. Dispatching comes last, because a
    // listener may cancel or restart the request.
    request.dispatch(PROGRESS, {loaded, uint64_t(std::max<curl_off_t>(total, 0))});
}

void HttpRequest::Impl::onEnd(CURLcode code) {
    readHeaders();
    // Taken out of the member, because a listener may call `send`, which clears `reply`.
    HttpReply arrived = std::exchange(reply, {});
    // A 404 is a successful transfer for curl, so the status must be checked too. A local file has
    // status 0 and passes.
    if (code == CURLE_OK && arrived.status < 400) {
        // Cancels before dispatching: afterwards, it would stop a request that a listener has just
        // started again.
        cancel();
        request.dispatch(COMPLETE, arrived);
    } else {
        // Built before `cancel`, while curl's information about the transfer is still needed by
        // `describe`. The values in braces are evaluated in order, so the status is read before
        // `arrived` is moved.
        const HttpFailure failure{kindOf(code), arrived.status, describe(code), std::move(arrived)};
        cancel();
        request.dispatch(FAILED, failure);
    }
}

std::string HttpRequest::Impl::describe(CURLcode code) const {
    if (code == CURLE_OK)
        return "the server answered with status " + std::to_string(info<long>(CURLINFO_RESPONSE_CODE));
    if (kindOf(code) == HttpFailure::Kind::TOO_LARGE)
        return "the reply is larger than " + std::to_string(sizeLimit) + " bytes";
    return errorText(code);
}

HttpRequest::HttpRequest(std::string url, Method method)
    : impl(std::make_unique<Impl>(*this, std::move(url), method)) {}

HttpRequest::~HttpRequest() = default;

const std::string& HttpRequest::url() const { return impl->url; }

void HttpRequest::setHeader(std::string name, std::string value) {
    // A line break would start another header.
    std::erase_if(value, [](char character) { return character == '\r' || character == '\n'; });
    // Setting the same name again replaces the value. Takes effect with the next `send`, as do
    // added fields.
    impl->headers[std::move(name)] = std::move(value);
}

void HttpRequest::addField(std::string name, std::string value) {
    // A repeated name is kept as a further field, in the order of the calls.
    impl->fields.emplace_back(std::move(name), std::move(value));
}

std::string HttpRequest::encodedFields() const { return impl->encodedFields(); }

void HttpRequest::setTimeout(double seconds) {
    impl->totalTimeout = seconds;
    if (isRunning()) impl->startTimeout();
}

void HttpRequest::shortenTimeout() {
    // Has no influence on the length of the timeout if `setTimeout` was called, because the total
    // takes precedence.
    impl->dataTimeout = SHORT_TIMEOUT_SECONDS;
    if (isRunning()) impl->startTimeout();
}

// While a request is running, `append` uses the new limit at once, but curl compares the announced
// size with the limit set by `send`.
void HttpRequest::setSizeLimit(uint64_t bytes) { impl->sizeLimit = bytes; }

void HttpRequest::send() { impl->send(); }

void HttpRequest::cancel() { impl->cancel(); }

bool HttpRequest::isRunning() const { return impl->isPending(); }

}  // namespace platform
