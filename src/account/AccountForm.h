#pragma once

#include "account/VozudiUserLogin.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"
#include "widgets/LinkText.h"
#include "widgets/TextureButton.h"

namespace account {

/// What the screens have in common on which a player signs in or up: two fields, the other two ways in, and texts for
/// what the server refuses.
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
    /// The field for the address, the one for the password, and the button that sends both.
    void addFields(double y, const char* sendTexture, double pressedScale);
    /// The social network and the device's guest.
    void addOtherWays(double networkY, double guestY);

    /// The button is ready as long as both fields have something in them.
    void setControlsEnabled(bool enabled);
    virtual void onSend() = 0;

    virtual void onLoginSuccessful();
    virtual void onLoginError(const boost::json::value& reply);
    /// Nothing came of it: the player can try again.
    virtual void onLoginOver() { setControlsEnabled(true); }
    virtual void onTerminateSession();

    const std::shared_ptr<VozudiUserLogin> userLogin = make<VozudiUserLogin>();
    std::shared_ptr<TovraFormTextInput> email, password;
    std::shared_ptr<TextureButton> btnSend;
    /// Everything that rests while somebody signs in.
    std::vector<std::shared_ptr<DisplayObject>> controls;

private:
    void onTyped();

    std::vector<std::shared_ptr<TextureButton>> buttons;
};

/// The colour of what stands on the lobby's picture.
inline constexpr Color ACCOUNT_BROWN = 0x723C2C;

}  // namespace account
