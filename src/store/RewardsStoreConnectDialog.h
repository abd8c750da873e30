#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// Links the casino's rewards card to the player's account.
class RewardsStoreConnectDialog : public TemplateDialogScene {
public:
    RewardsStoreConnectDialog() { verbose = true; }

protected:
    void build() override;
    void buildDialog() override;

private:
    struct Field;

    void addFields();
    std::shared_ptr<TovraFormTextInput> addField(Sprite& to, const Field& field);
    void open(const char* scene);
    /// Whether all required fields are filled in.
    bool isComplete() const;
    void onConnect();
    void onReply(const std::string& text);
    void askForBirthday();

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> inputCardNumber, inputPIN, inputMonth, inputDay, inputYear, inputZipCode;
    std::shared_ptr<Sprite> birthday;
    std::shared_ptr<TextureButton> btnConnect;
    std::shared_ptr<Image> imgPrivileges;
    std::shared_ptr<TextField> txtSubtitle;
    /// The server has asked for the date of birth and the zip code, too.
    bool DOBRequired = false;
};

/// Tells the player that the card can't be verified.
class RewardsStoreConnectFailDialog : public TemplateDialogScene {
public:
    RewardsStoreConnectFailDialog() { verbose = true; }

protected:
    void build() override;
    void buildDialog() override;
};

}  // namespace store
