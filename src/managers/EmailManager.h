#pragma once

#include "platform/net/MailRequest.h"

namespace managers {

/// Mails the app's log to somebody who can read it.
class EmailManager : public EventDispatcher {
public:
    /// To whom it went, or didn't.
    static constexpr EventType<std::string> SENT{"SENT"};
    static constexpr EventType<std::string> FAILED{"FAILED"};

    static EmailManager& getInstance();

    /// Whether mail could go there at all: the relay knows the rest.
    static bool isAddress(std::string_view text);
    void sendEmailLog(const std::string& emailTo, const std::string& log = "");

private:
    EmailManager() = default;
    void onEnd(const MailRequest* request, const MailRequest::Answers& answers, const std::string& emailTo,
               bool isSent);

    std::vector<std::shared_ptr<MailRequest>> underWay;
};

}  // namespace managers
