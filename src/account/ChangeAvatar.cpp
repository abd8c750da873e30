#include "account/ChangeAvatar.h"

#include <boost/algorithm/string/trim.hpp>

#include "account/AccountForm.h"
#include "core/Refusal.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace account {

using controls::ScrollContainer;

namespace {

constexpr size_t MAX_NICKNAME_LENGTH = 13;
constexpr double ITEM_SCALE = 0.7, ITEM_FRAME = 4, ITEM_SPACING = 4, FADE_SECONDS = 0.3;
constexpr double STRIP_INSET = 40, STRIP_HEIGHT = 250;

constexpr const char* NICKNAME_TAKEN = "NICKNAME_ALREADY_EXISTS";
constexpr Refusal AVATAR_REFUSALS[] = {
    {NICKNAME_TAKEN, "Sorry, but that nickname is already in use.\nPlease enter a new nickname."},
    {"NICKNAME_INVALID",
     "Sorry, but that nickname is invalid.\n\nMay only contain alphanumeric characters, no spaces and a maximum of 13 "
     "characters.\n\nPlease enter a new nickname."},
};

}  // namespace

// ---------------------------------------------------------------- avatar

void ChangeAvatarItem::build() {
    const auto picture = add<MovieClip>(GlobalAssets::getTextureVector("avatar_"));
    showAvatar(*picture, avatarID);
    picture->centerPivot();
    picture->setScale(ITEM_SCALE);
    highlight = addAvatarFrame(*picture, ITEM_FRAME, ACCOUNT_BROWN);
    highlight->setAlpha(0);
    addTouchListeners();
}

void ChangeAvatarItem::setSelected(bool value) {
    if (value == isSelected()) return;
    BaseAsset::setSelected(value);
    tween(*highlight, FADE_SECONDS).alpha(value ? 1 : 0);
}

void ChangeAvatarFacebookItem::build() {
    const auto frames = add<Sprite>();
    highlight = frames;
    highlight->setAlpha(0);
    const auto picture = add<MovieClip>(GlobalAssets::getTextureVector("rounded_blue_square_facebook"));
    picture->centerPivot();
    constexpr std::pair<double, Color> FRAMES[] = {{8, 0xFFFF00}, {4, 0xFF0000}, {0, BLACK}};
    for (const auto& [wider, color] : FRAMES)
        frames->add<Quad>(picture->width() + wider, picture->height() + wider, color)->centerPivot();
    addTouchListeners();
}

// ---------------------------------------------------------------- dialog

void ChangeAvatar::build() {
    addDialogBG(800, 600, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton();
    const auto header =
        add<TextField>(RIGHT - LEFT, 60, "CHANGE AVATAR", SSFonts(TTFonts::LUCKIESTGUY, 48, ACCOUNT_BROWN));
    header->moveTo(LEFT, TOP + 20);
    header->setTouchable(false);
    addPreview();
    addNickname();
    addAvatars();

    btnSave = add<TextureButton>("save_button");
    btnSave->moveTo(RIGHT - 130, BOTTOM - 58);
    btnSave->setEnabled(false);
    btnSave->on(BaseAsset::CLICKED, this, &ChangeAvatar::save);
    // This listener belongs to `UserInfo`, because the dialog may be closed before the reply.
    auto& user = UserInfo::getInstance();
    setAvatarService->on(VozudiService::SUCCESSFUL, &user, [&user, sent = sent](const std::string& text) {
        const boost::json::value reply = parsed(text);
        if (!isFlagSet(at(reply, "result"))) return;
        user.avatarID = sent->avatarID;
        if (!sent->nickname.empty()) user.nickName = sent->nickname;
    });
    setAvatarService->on(VozudiService::SUCCESSFUL, this, &ChangeAvatar::onSaved);
    setAvatarService->on(VozudiService::FAILED, this, [this] { btnSave->setEnabled(true); });
}

void ChangeAvatar::addPreview() {
    mcAvatar = add<MovieClip>(GlobalAssets::getTextureVector("avatar_"));
    mcAvatar->moveTo(LEFT + STRIP_INSET, TOP + 88);
    showAvatar(*mcAvatar, UserInfo::getInstance().avatarID);
    addAvatarFrame(*mcAvatar, 2, ACCOUNT_BROWN);
}

void ChangeAvatar::addNickname() {
    const double left = mcAvatar->x() + mcAvatar->width() + 20;
    const auto label = add<TextField>(200, 28, "Nickname:", SSFonts(TTFonts::LATO, 20, ACCOUNT_BROWN));
    label->setAlign(HorizontalAlign::LEFT);
    label->moveTo(left, mcAvatar->y() + 24);
    label->setTouchable(false);

    inputNickname = add<TovraFormTextInput>();
    inputNickname->setSize(320, 50);
    inputNickname->moveTo(left, label->y() + 32);
    inputNickname->setMaxChars(MAX_NICKNAME_LENGTH);
    if (const std::string& name = UserInfo::getInstance().nickName; !name.empty()) {
        inputNickname->setText(name);
        lockNickname();
    }
    inputNickname->on(controls::Control::CHANGE, this, [this] { btnSave->setEnabled(true); });
}

void ChangeAvatar::lockNickname() {
    inputNickname->setEditable(false);
    inputNickname->setEnabled(false);
}

/// Adds the avatars in two rows, of which the upper one is longer.
void ChangeAvatar::addAvatars() {
    const auto strip = add<ScrollContainer>(ScrollContainer::Axis::HORIZONTAL);
    strip->setSize(RIGHT - LEFT - 2 * STRIP_INSET, STRIP_HEIGHT);
    strip->moveTo(LEFT + STRIP_INSET, mcAvatar->y() + mcAvatar->height() + 18);

    const auto& avatars = StartupInfoVozudi::getInstance().listOfAvatars;
    const size_t upperRowCount = avatars.size() / 2 + 1;
    for (size_t i = 0; i < avatars.size(); ++i) {
        const auto item = strip->page().add<ChangeAvatarItem>(avatars[i].avatarID);
        const double width = item->width(), height = item->height();
        item->moveTo(std::trunc((width + ITEM_SPACING) * double(i % upperRowCount) + width / 2),
                     std::trunc((height + ITEM_SPACING) * double(i / upperRowCount) + height / 2));
        if (item->avatarID == UserInfo::getInstance().avatarID) choose(*item);
        item->on(BaseAsset::CLICKED, this, [this, chosen = item.get()] {
            choose(*chosen);
            btnSave->setEnabled(true);
        });
    }
}

void ChangeAvatar::choose(ChangeAvatarItem& item) {
    if (selectedAvatarItem) selectedAvatarItem->setSelected(false);
    selectedAvatarItem = &item;
    item.setSelected(true);
    showAvatar(*mcAvatar, item.avatarID);
}

void ChangeAvatar::chooseNetworkPicture(ChangeAvatarFacebookItem& picture) {
    if (selectedAvatarItem) selectedAvatarItem->setSelected(false);
    picture.setSelected(true);
    btnSave->setEnabled(true);
}

// ---------------------------------------------------------------- saving

void ChangeAvatar::save() {
    // On-screen keyboards add a space after a suggestion. Don't remove a space between two names: the nickname is
    // permanent, so the player must decide how to write it.
    const std::string nickname = boost::trim_copy(inputNickname->text());
    const bool isNew = inputNickname->isEnabled() && nickname != "Nickname";
    if (!selectedAvatarItem) {
        DialogManager::getInstance().showGpuMessageDialog({.text = "Please choose an avatar, too."});
        return;
    }
    // A second tap would replace the request.
    btnSave->setEnabled(false);
    *sent = {selectedAvatarItem->avatarID, isNew ? nickname : ""};
    setAvatarService->callSetAvatar(sent->avatarID, sent->nickname);
}

void ChangeAvatar::onSaved(const std::string& text) {
    const boost::json::value reply = parsed(text);
    if (isFlagSet(at(reply, "result"))) return close();
    btnSave->setEnabled(true);
    if (const char* why = Refusal::textFor(reply, AVATAR_REFUSALS))
        DialogManager::getInstance().showGpuMessageDialog({.text = why});
    if (textOf(at(reply, "code")) == NICKNAME_TAKEN) inputNickname->setText("");
}

}  // namespace account
