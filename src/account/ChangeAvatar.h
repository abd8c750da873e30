#pragma once

#include "platform/controls/ScrollContainer.h"
#include "services/VozudiService.h"
#include "shell/DialogScene.h"
#include "widgets/Avatar.h"
#include "widgets/FormInputs.h"

namespace account {

/// An avatar in the list.
class ChangeAvatarItem : public BaseAsset {
public:
    explicit ChangeAvatarItem(std::string avatarID) : avatarID(std::move(avatarID)) {}

    void setSelected(bool value) override;

    const std::string avatarID;

protected:
    void build() override;

    /// A frame behind the picture, visible while the avatar is selected.
    std::shared_ptr<DisplayObject> highlight;
};

/// The player's picture from the social network. Not in use yet, because the servers don't offer it.
class ChangeAvatarFacebookItem : public ChangeAvatarItem {
public:
    ChangeAvatarFacebookItem() : ChangeAvatarItem("") {}

protected:
    void build() override;
};

/// Lets the player choose an avatar, and a nickname if there is none yet. A nickname can't be changed later.
class ChangeAvatar : public DialogScene {
protected:
    void build() override;
    /// Selects the network picture. `save` would still send the avatar that was selected before.
    void chooseNetworkPicture(ChangeAvatarFacebookItem& picture);

private:
    void addPreview();
    void addNickname();
    void addAvatars();
    void choose(ChangeAvatarItem& item);
    void save();
    void onSaved(const std::string& text);
    void lockNickname();

    const std::shared_ptr<VozudiService> setAvatarService = make<VozudiService>();
    std::shared_ptr<MovieClip> mcAvatar;
    std::shared_ptr<TovraFormTextInput> inputNickname;
    ChangeAvatarItem* selectedAvatarItem = nullptr;
    std::shared_ptr<TextureButton> btnSave;
    struct Choice {
        /// Without a new nickname, `nickname` is empty.
        std::string avatarID, nickname;
    };
    /// The values of the last request. Shared with a listener that may outlive this dialog.
    const std::shared_ptr<Choice> sent = std::make_shared<Choice>();
};

}  // namespace account
