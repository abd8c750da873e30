#pragma once

#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace account {

/// For testers and support, on known test devices only. Shows the device's id, sets an IP address that the servers use
/// in place of the device's own, and sends the log by email.
class EmailLogDialog : public TemplateDialogScene {
protected:
    void build() override;

private:
    void addText(const std::string& text, double y);
    std::shared_ptr<TovraFormTextInput> addField(double width, double y);
    std::shared_ptr<controls::Button> addButton(const char* label, double x, double y,
                                                void (EmailLogDialog::*action)());
    void setOverride();
    void clearOverride();
    void sendLog();

    std::shared_ptr<TovraFormTextInput> overrideIP, email;
    std::shared_ptr<controls::Button> btnEmailLog;
};

}  // namespace account
