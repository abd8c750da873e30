#include "account/LoginFlow.h"

#include "core/Logger.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace account {

void LoginFlow::showLoginFailure(const std::string& reason) {
    Logger::log("LOGIN FAILED " + reason);
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "We are unable to login at this time.\n\nPlease check your internet connect and try again."});
}

void LoginFlow::showAccountFailure(const std::string& reason) {
    Logger::log("ACCOUNT FAILURE " + reason);
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = "We are unable to access your account.\n\nPlease check your internet connect and try again.\n\nIf the "
                 "problem persists please contact customer support."});
}

void LoginFlow::logCustomer() {
    const auto& user = UserInfo::getInstance();
    const std::string line(54, '#');
    for (const std::string& row : {line, "        CUSTOMER = " + user.email, "     CUSTOMER ID = " + user.customerID,
                                   std::string("   SESSION TOKEN = ****"),
                                   std::string(" IS TEST ACCOUNT = ") + (user.testAccount ? "true" : "false"), line})
        Logger::log(row);
}

void LoginFlow::onLogout() {
    UserInfo::getInstance().purge();
    dispatch(LOGOUT_SUCCESS);
}

}  // namespace account
