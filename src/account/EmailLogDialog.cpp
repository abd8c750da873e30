#include "account/EmailLogDialog.h"

#include "account/AccountForm.h"
#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "managers/EmailManager.h"
#include "managers/NativeUniqueIDManager.h"
#include "platform/net/HttpRequest.h"
#include "shell/DialogManager.h"

namespace account {

namespace {

constexpr const char* OVERRIDE = "vozudiOverrideIP";
constexpr double ROW_HEIGHT = 48, BUTTON_WIDTH = 200;

void showMessage(const std::string& text) { DialogManager::getInstance().showGpuMessageDialog({.text = text}); }

}  // namespace

void EmailLogDialog::build() {
    addDialogBG(900, 500, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton("close_tan");

    addText("Override IP:", TOP + 70);
    overrideIP = addField(400, TOP + 110);
    addButton("CLEAR IP", CENTER_X - 320, TOP + 110, &EmailLogDialog::clearOverride);
    addButton("SET IP", CENTER_X + 320, TOP + 110, &EmailLogDialog::setOverride);

    addText("Unique ID: " + NativeUniqueIDManager::getInstance().getUniqueID(), TOP + 230);
    email = addField(500, TOP + 270);
    email->ignoreSpaces();
    email->setText("@" + ApplicationConfig::instance().value("mailDomain"));
    email->on(controls::Control::CHANGE, this, [this] { btnEmailLog->setEnabled(!email->text().empty()); });
    btnEmailLog = addButton("EMAIL LOG", CENTER_X, BOTTOM - 110, &EmailLogDialog::sendLog);
    auto& mails = EmailManager::getInstance();
    mails.on(EmailManager::SENT, this,
             [](const std::string& address) { showMessage("Application logs were sent to " + address + "."); });
    mails.on(EmailManager::FAILED, this,
             [](const std::string& address) { showMessage("Application logs could not be sent to " + address + "."); });

    const std::filesystem::path descriptor = packagePicture("descriptor.xml");
    Logger::log("file.url = " + fileUrl(descriptor));
    Logger::log(std::string("file.exists = ") + (std::filesystem::exists(descriptor) ? "true" : "false"));
}

void EmailLogDialog::addText(const std::string& text, double y) {
    const auto field = add<TextField>(RIGHT - LEFT, 34, text, SSFonts(TTFonts::LATO, 24, ACCOUNT_BROWN));
    field->moveTo(LEFT, y);
    field->setTouchable(false);
}

std::shared_ptr<TovraFormTextInput> EmailLogDialog::addField(double width, double y) {
    const auto field = add<TovraFormTextInput>();
    field->setSize(width, ROW_HEIGHT);
    field->moveTo(CENTER_X - width / 2, y);
    return field;
}

std::shared_ptr<controls::Button> EmailLogDialog::addButton(const char* label, double x, double y,
                                                            void (EmailLogDialog::*action)()) {
    const auto button = add<controls::Button>(label);
    button->setSize(BUTTON_WIDTH, ROW_HEIGHT);
    button->moveTo(x - BUTTON_WIDTH / 2, y);
    button->on(controls::Button::TRIGGERED, this, action);
    return button;
}

void EmailLogDialog::setOverride() {
    const std::string& address = overrideIP->text();
    if (std::ranges::count(address, '.') != 3) return showMessage("Override IP must be in the format 0.0.0.0");
    ApplicationConfig::instance().setValue(OVERRIDE, address);
    Logger::log("SET OVERRIDE IP: " + address);
}

void EmailLogDialog::clearOverride() {
    overrideIP->setText("");
    ApplicationConfig::instance().setValue(OVERRIDE, std::nullopt);
    Logger::log("CLEAR OVERRIDE IP: " + ApplicationConfig::instance().getValue(OVERRIDE).value_or("null"));
}

/// Sends the log only once to an address. The button is enabled again when the address changes.
void EmailLogDialog::sendLog() {
    btnEmailLog->setEnabled(false);
    const std::string& address = email->text();
    if (address.empty()) return;
    if (!EmailManager::isAddress(address)) return showMessage("You must use a valid email address with an @ symbol.");
    EmailManager::getInstance().sendEmailLog(address, Logger::getLogs());
}

}  // namespace account
