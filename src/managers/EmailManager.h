#pragma once

#include "platform/net/MailRequest.h"

namespace managers {

/// Sends the app's log by email.
class EmailManager : public EventDispatcher {
public:
    /// Both have the recipient's address.
    static constexpr EventType<std::string> SENT{"SENT"};
    static constexpr EventType<std::string> FAILED{"FAILED"};

    static EmailManager& getInstance();

    /// A basic check of the address. The mail server checks the rest.
    static bool isAddress(std::string_view text);
    void sendEmailLog(const std::string& emailTo, const std::string& log = "");

private:
    EmailManager() = default;
    void onEnd(const MailRequest* request, const MailRequest::Replies& replies, const std::string& emailTo,
               bool isSent);

    std::vector<std::shared_ptr<MailRequest>> runningRequests;
};

}  // namespace managers
