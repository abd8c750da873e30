/*
 * Sends a mail with an optional attachment over SMTP through curl. The constructor starts the
 * transfer at once: `send` sets the connection and login, and `write` builds envelope, headers and
 * content. `onReplyLine` collects the relay's answers meanwhile, and `onEnd` dispatches them with
 * the result.
 */
#include "platform/net/MailRequest.h"

#include "platform/net/Transfer.h"

namespace platform {

namespace {

/// Removes line breaks, which would start another header or command.
std::string withoutLineBreaks(std::string text) {
    std::erase_if(text, [](char letter) { return letter == '\r' || letter == '\n'; });
    return text;
}

}  // namespace

struct MailRequest::Impl : Transfer {
    explicit Impl(MailRequest& request) : request(request) {}
    // Stops the transfer first, because curl reads the lists and the content while it runs and
    // doesn't take ownership of them.
    ~Impl() override {
        stop();
        curl_slist_free_all(headers);
        curl_slist_free_all(recipients);
        curl_mime_free(content);
    }

    void send(const MailRelay& relay, const Mail& mail);
    void write(const Mail& mail);
    void addPart(const std::string& text, const char* type, const char* fileName = nullptr);
    static size_t onReplyLine(const char* line, size_t size, size_t count, void* impl);
    void onEnd(CURLcode code) override;

    MailRequest& request;
    Replies replies;
    curl_slist *headers = nullptr, *recipients = nullptr;
    curl_mime* content = nullptr;
};

// Called once per object, as the lists are not freed before being filled. The connection starts
// unencrypted, and `CURLUSESSL_ALL` makes curl give up unless it can be switched to TLS, so the
// login isn't sent in the clear.
void MailRequest::Impl::send(const MailRelay& relay, const Mail& mail) {
    // Limits the whole transfer, including the upload of the attachment.
    constexpr long SECONDS = 120;
    prepare();
    set(CURLOPT_URL, ("smtp://" + relay.host + ":" + std::to_string(relay.port)).c_str());
    set(CURLOPT_PROTOCOLS_STR, "smtp");
    set(CURLOPT_USE_SSL, long(CURLUSESSL_ALL));
    set(CURLOPT_LOGIN_OPTIONS, "AUTH=LOGIN");
    set(CURLOPT_USERNAME, relay.login.c_str());
    set(CURLOPT_PASSWORD, relay.password.c_str());
    set(CURLOPT_TIMEOUT, SECONDS);
    set(CURLOPT_HEADERFUNCTION, onReplyLine);
    set(CURLOPT_HEADERDATA, this);
    write(mail);
    start();
}

void MailRequest::Impl::write(const Mail& mail) {
    // Cleaned once and used twice: for the envelope, which directs the delivery, and for the
    // visible headers.
    const std::string from = withoutLineBreaks(mail.from), to = withoutLineBreaks(mail.to);
    set(CURLOPT_MAIL_FROM, from.c_str());
    recipients = curl_slist_append(nullptr, to.c_str());
    set(CURLOPT_MAIL_RCPT, recipients);
    for (const std::string& line : {"From: " + from, "To: " + to, "Subject: " + withoutLineBreaks(mail.subject)})
        headers = curl_slist_append(headers, line.c_str());
    set(CURLOPT_HTTPHEADER, headers);

    content = curl_mime_init(curl());
    addPart(mail.text, "text/plain; charset=utf-8");
    // `mail.file` is the content of the attachment, not a path.
    if (!mail.fileName.empty()) addPart(mail.file, "text/plain; charset=utf-8", mail.fileName.c_str());
    set(CURLOPT_MIMEPOST, content);
}

void MailRequest::Impl::addPart(const std::string& text, const char* type, const char* fileName) {
    curl_mimepart* const part = curl_mime_addpart(content);
    // curl copies the data, so the `Mail` needn't outlive the constructor.
    curl_mime_data(part, text.data(), text.size());
    curl_mime_type(part, type);
    // Lines in a log may be longer than a mail allows, so encode it.
    curl_mime_encoder(part, fileName ? "base64" : "quoted-printable");
    if (fileName) curl_mime_filename(part, fileName);
}

/// Collects the replies. Only the last line of a reply has a space after its code.
size_t MailRequest::Impl::onReplyLine(const char* line, size_t size, size_t count, void* impl) {
    const std::string_view text(line, size * count);
    // "250-SIZE" is skipped as an intermediate line, while "250 OK" is stored as code 250 with the
    // text "OK". The length is checked first, so that shorter lines aren't read past their end.
    if (text.size() > 4 && text[3] == ' ')
        static_cast<Impl*>(impl)->replies.push_back(
            {std::atoi(std::string(text.substr(0, 3)).c_str()), withoutLineBreaks(std::string(text.substr(4)))});
    // Any other count would make curl abort the transfer.
    return size * count;
}

void MailRequest::Impl::onEnd(CURLcode code) {
    // If the relay's last answer was an error such as 535, it already explains the failure. If the
    // connection broke after a 250, curl's message is added with code 0.
    const bool isRefused = !replies.empty() && replies.back().code >= 400;
    if (code != CURLE_OK && !isRefused) replies.push_back({0, errorText(code)});
    request.dispatch(code == CURLE_OK ? COMPLETE : FAILED, replies);
}

MailRequest::MailRequest(const MailRelay& relay, const Mail& mail) : impl(std::make_unique<Impl>(*this)) {
    impl->send(relay, mail);
}

MailRequest::~MailRequest() = default;

}  // namespace platform
