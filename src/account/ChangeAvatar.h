#pragma once

#include "platform/controls/ScrollContainer.h"
#include "services/VozudiService.h"
#include "shell/DialogScene.h"
#include "widgets/Avatar.h"
#include "widgets/FormInputs.h"

namespace account {

/// One of the faces to choose from.
class ChangeAvatarItem : public BaseAsset {
public:
    explicit ChangeAvatarItem(std::string avatarID) : avatarID(std::move(avatarID)) {}

    void setSelected(bool value) override;

    const std::string avatarID;

protected:
    void build() override;

    /// Behind the picture, from before it was chosen on.
    std::shared_ptr<DisplayObject> highlight;
};

/// The player's own picture at the social network. The servers don't offer it yet.
class ChangeAvatarFacebookItem : public ChangeAvatarItem {
public:
    ChangeAvatarFacebookItem() : ChangeAvatarItem("") {}

protected:
    void build() override;
};

/// Where players choose their face, and once and for all their name.
class ChangeAvatar : public DialogScene {
protected:
    void build() override;
    /// No avatar seems to be chosen then; the last one is what would be saved.
    void chooseNetworkPicture(ChangeAvatarFacebookItem& picture);

private:
    void addPreview();
    void addNickname();
    void addAvatars();
    void choose(ChangeAvatarItem& item);
    void save();
    void onSaved(const std::string& text);
    void lockNickname();

    const std::shared_ptr<services::VozudiService> setAvatarService = make<services::VozudiService>();
    std::shared_ptr<MovieClip> mcAvatar;
    std::shared_ptr<TovraFormTextInput> inputNickname;
    ChangeAvatarItem* selectedAvatarItem = nullptr;
    std::shared_ptr<TextureButton> btnSave;
    /// As they were sent. Without a nickname the player keeps the one there is.
    std::string avatarID, nickname;
};

}  // namespace account
