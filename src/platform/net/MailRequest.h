#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace platform {

struct Mail {
    std::string from, to, subject, text;
    /// Goes along as a file.
    std::string fileName, file;
};

/// Who takes mails and sends them on.
struct MailRelay {
    std::string host;
    int port = 587;
    std::string login, password;
};

/// Hands one mail to a relay, which must prove who it is before it is told the login. Ends with one of the two events,
/// unless it is let go before.
class MailRequest : public EventDispatcher {
public:
    /// One answer of the relay's. The code is 0 where none came, and the text tells why.
    struct Answer {
        int code = 0;
        std::string text;
    };
    /// All of them, the oldest first.
    using Answers = std::vector<Answer>;
    static constexpr EventType<Answers> COMPLETE{"complete"};
    static constexpr EventType<Answers> FAILED{"failed"};

    MailRequest(const MailRelay& relay, const Mail& mail);
    ~MailRequest() override;

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace platform
