#pragma once

#include "platform/event/EventDispatcher.h"

namespace platform {

struct Mail {
    std::string from, to, subject, text;
    /// An attachment.
    std::string fileName, file;
};

/// The mail server that accepts and forwards the mail.
struct MailRelay {
    std::string host;
    int port = 587;
    std::string login, password;
};

/// Sends one mail through a relay. The login is sent only after the relay's certificate was verified. Ends with
/// `COMPLETE` or `FAILED`, unless it is destroyed before.
class MailRequest : public EventDispatcher {
public:
    /// A reply of the relay. If there was none, the code is 0 and the text is an error message.
    struct Reply {
        int code = 0;
        std::string text;
    };
    /// All replies, the oldest first.
    using Replies = std::vector<Reply>;
    static constexpr EventType<Replies> COMPLETE{"complete"};
    static constexpr EventType<Replies> FAILED{"failed"};

    MailRequest(const MailRelay& relay, const Mail& mail);
    ~MailRequest() override;

private:
    struct Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace platform
