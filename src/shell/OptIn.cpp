/*
 * Gives e-mail forms their error messages, one for a malformed address and others for refusals by
 * the server, all through the same message dialog.
 */
#include "shell/OptIn.h"

#include "core/Logger.h"
#include "core/StringUtil.h"
#include "shell/DialogManager.h"

namespace shell {

namespace {

void showError(const char* text) { DialogManager::getInstance().showGpuMessageDialog({.text = text, .title = "OOPS"}); }

}  // namespace

// The message is shown here, so a caller that gets false needs none of its own.
bool isEmailValid(const std::string& address) {
    const bool isValid = StringUtil::isEmail(address);
    Logger::log(std::string("isEmailValid ") + (isValid ? "true" : "false"));
    if (!isValid) showError("The email address you provided isn't valid. Please try another email address.");
    return isValid;
}

void showRefusal(const boost::json::value& reply, std::span<const Refusal> table) {
    if (const char* why = Refusal::textFor(reply, table)) showError(why);
}

}  // namespace shell
