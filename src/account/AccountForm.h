#pragma once

#include "account/VozudiUserLogin.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"
#include "widgets/LinkText.h"
#include "widgets/TextureButton.h"

namespace account {

/// The common parts of the login and the sign-up screen: two input fields, the buttons for the social network and for
/// guests, and messages for refused logins.
class AccountForm : public TemplateDialogScene {
public:
    AccountForm();

protected:
    void build() override;

    std::shared_ptr<TextField> addText(const std::string& text, double y, int size,
                                       const char* font = TTFonts::LUCKIESTGUY);
    std::shared_ptr<TovraFormTextInput> addField(const std::string& label, double y);
    std::shared_ptr<TextureButton> addButton(const char* texture, double x, double y, double scale = 1,
                                             double pressedScale = 0.9);
    /// Adds the fields for the email address and the password, and the button that sends both.
    void addFields(double y, const char* sendTexture, double pressedScale);
    /// Adds the buttons for the social network and for guests.
    void addOtherLogins(double networkY, double guestY);

    /// `true` also enables the send button, even if a field is empty. The next change of a field corrects this.
    void setControlsEnabled(bool enabled);
    virtual void onSend() = 0;

    virtual void onLoginSuccessful();
    virtual void onLoginError(const boost::json::value& reply);
    /// The login has ended without success, so the player can try again.
    virtual void onLoginFailed() { setControlsEnabled(true); }
    virtual void onTerminateSession();

    const std::shared_ptr<VozudiUserLogin> userLogin = make<VozudiUserLogin>();
    std::shared_ptr<TovraFormTextInput> email, password;
    std::shared_ptr<TextureButton> btnSend;
    /// All controls that are disabled during a login.
    std::vector<std::shared_ptr<DisplayObject>> controls;

private:
    void onTyped();

    std::vector<std::shared_ptr<TextureButton>> buttons;
};

/// The text colour on the lobby's background picture.
inline constexpr Color ACCOUNT_BROWN = 0x723C2C;

}  // namespace account
