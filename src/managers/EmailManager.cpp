#include "managers/EmailManager.h"

#include "core/AppVersionManager.h"
#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "services/UserInfo.h"

namespace managers {

namespace {

constexpr int CONNECTED = 220, AUTHENTICATED = 235, BAD_SEQUENCE = 503;

std::string setting(const char* key) { return ApplicationConfig::instance().value(key); }

void logReply(const std::string& what, const MailRequest::Reply& reply) {
    Logger::log("EmailManager SMTP " + what + " : " + reply.text);
    Logger::log("EmailManager SMTP Code : " + std::to_string(reply.code));
}

std::string playerDetails() {
    const auto& user = UserInfo::getInstance();
    return "Nickname: " + user.nickName + "\r\n|| Customer ID: " + user.customerID +
           "\r\n|| App Version: " + AppVersionManager::currentVersion +
           "\r\n|| OS: " + Application::instance().capabilities().os + "\r\n";
}

}  // namespace

EmailManager& EmailManager::getInstance() {
    static auto* manager = new EmailManager;
    return *manager;
}

bool EmailManager::isAddress(std::string_view text) {
    return text.find('@') != text.npos && std::ranges::none_of(text, [](char letter) {
               return uint8_t(letter) <= ' ' || letter == '<' || letter == '>';
           });
}

void EmailManager::sendEmailLog(const std::string& emailTo, const std::string& log) {
    Logger::log("EmailManager.sendEmailLog emailTo = " + emailTo);
    if (emailTo.empty()) return;
    if (!isAddress(emailTo))
        return Logger::log(
            "EmailManager.sendEmailLog unable to send email without valid email address. Specifically there is no @ "
            "symbol. " +
            emailTo);

    const auto request =
        make<MailRequest>(MailRelay{setting("mailRelayHost"), std::atoi(setting("mailRelayPort").c_str()),
                                    setting("mailRelayLogin"), setting("mailRelayPassword")},
                          Mail{.from = setting("mailSender"),
                               .to = emailTo,
                               .subject = "Device Logs: " + GlobalConfig::clientApp + " App ",
                               .text = playerDetails(),
                               .fileName = "log.txt",
                               .file = log});
    for (const bool isSent : {true, false})
        request->on(isSent ? MailRequest::COMPLETE : MailRequest::FAILED, this,
                    [this, request = request.get(), emailTo, isSent](const MailRequest::Replies& replies) {
                        onEnd(request, replies, emailTo, isSent);
                    });
    runningRequests.push_back(request);
}

void EmailManager::onEnd(const MailRequest* request, const MailRequest::Replies& replies, const std::string& emailTo,
                         bool isSent) {
    if (replies.front().code == CONNECTED) logReply("Connected", replies.front());
    if (std::ranges::find(replies, AUTHENTICATED, &MailRequest::Reply::code) != replies.end())
        Logger::log("EmailManager SMTP Authentication OK !");
    if (replies.back().code == BAD_SEQUENCE)
        Logger::log("EmailManager Authentication Error");
    else
        logReply(isSent ? "Mail sent" : "Error", replies.back());
    std::erase_if(runningRequests, [&](const auto& one) { return one.get() == request; });
    dispatch(isSent ? SENT : FAILED, emailTo);
}

}  // namespace managers
