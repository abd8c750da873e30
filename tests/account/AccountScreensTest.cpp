/*
 * Shows the avatar dialog and the main menu in a fixture for single screens and calls their
 * handlers directly. The results are read from the selection of the items and from the number of
 * logout events.
 */
#include "account/ChangeAvatar.h"
#include "account/VozudiMainMenu.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "shell/Dialog.h"
#include "tests/player/SingleScreen.h"

namespace account {

namespace {

struct AccountScreens : SingleScreen {};

// Makes the method public, so that the test can call it.
struct OpenChangeAvatar : ChangeAvatar {
    using ChangeAvatar::chooseNetworkPicture;
};

TEST_F(AccountScreens, OfferTheSocialNetworkPicture) {
    StartupInfoVozudi::getInstance().listOfAvatars = {{"1"}, {"2"}, {"3"}, {"4"}};
    // This is the second of the four avatars, so the item with index 1 is selected at first.
    UserInfo::getInstance().avatarID = "2";
    const auto dialog = show<OpenChangeAvatar>();
    const auto picture = dialog->add<ChangeAvatarFacebookItem>();
    picture->moveTo(700, 220);
    EXPECT_TRUE(Screen::find<ChangeAvatarItem>(1)->isSelected());
    dialog->chooseNetworkPicture(*picture);
    pass(1);
    takePicture("network");
    EXPECT_TRUE(picture->isSelected());
    EXPECT_FALSE(Screen::find<ChangeAvatarItem>(1)->isSelected());
}

TEST_F(AccountScreens, LogOutAfterConfirmation) {
    const auto menu = show<VozudiMainMenu>();
    int left = 0;
    menu->on(SceneEvents::LOG_USER_OUT, this, [&] { ++left; });
    menu->onExitDialogComplete(Dialog::DLG_ACTION_NO);
    EXPECT_EQ(left, 0);
    menu->onExitDialogComplete(Dialog::DLG_ACTION_YES);
    EXPECT_EQ(left, 1);
}

}  // namespace

}  // namespace account
