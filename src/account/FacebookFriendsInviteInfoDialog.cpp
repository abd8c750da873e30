/*
 * Tells the player the reward and the daily limit for inviting friends, both read from the startup
 * configuration. The button builds the address of the invitation page from the configured URL and
 * the player's id and session, and hands it to the platform to open, so nothing about the
 * invitations comes back to this dialog.
 */
#include "account/FacebookFriendsInviteInfoDialog.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "platform/device/Application.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"

namespace account {

namespace {

constexpr const char* INVITE_FOLDER = "/assets/downloadable/dynamic/vozudi_assets/dialog/friends/invite/default/";

// A setting that is missing gives an empty string, so callers needn't handle its absence.
std::string setting(const char* name) { return StartupInfoVozudi::getInstance().getConfigDataByID(name).value_or(""); }

}  // namespace

void FacebookFriendsInviteInfoDialog::build() {
    const std::string folder = ApplicationConfig::instance().value("cdnURL") + INVITE_FOLDER;
    loadDialogAssets({{"imgBG", folder + "bg_invite_friends.png"},
                      {"btnClose", folder + "close_blue.png"},
                      {"btnInvite", folder + "invite_button.png"}});
}

void FacebookFriendsInviteInfoDialog::buildDialog() {
    addCloseButton(assetManager->texture("btnClose"))->moveTo(RIGHT - 50, TOP + 50);

    const auto text = add<TextField>(600, 500,
                                     "Invite a friend and get " + setting("FEATURE_INVITEFACEBOOK_CHIPREWARD") +
                                         " chips if your friend registers.\n\nYou can invite " +
                                         setting("FEATURE_INVITEFACEBOOK_MAX_INVITES") + " friends each day!",
                                     SSFonts(TTFonts::LATO, 24, WHITE));
    // The first glow outlines the letters. The second is offset down and to the right and acts as
    // a shadow, which sets the white text off from the picture.
    text->setGlows({{.color = BLACK, .blur = 2, .strength = 3}, {.color = BLACK, .blur = 2, .offset = {2.1, 2.1}}});
    // The field is 600 by 500, so this puts its middle at CENTER_X and TOP + 400.
    text->moveTo(CENTER_X - 300, TOP + 400 - 250);
    text->setTouchable(false);

    const auto invite = add<TextureButton>(assetManager->texture("btnInvite"));
    invite->moveTo(CENTER_X, BOTTOM - 80);
    invite->on(BaseAsset::CLICKED, this, &FacebookFriendsInviteInfoDialog::openInvitePage);
}

void FacebookFriendsInviteInfoDialog::openInvitePage() {
    const auto& user = UserInfo::getInstance();
    // This request is never sent. It only collects and encodes the fields for the query string.
    HttpRequest page(setting("FACEBOOK_INVITE_URL"));
    page.addField("customer_id", user.customerID);
    page.addField("session_token", user.sessionID);
    const std::string url = page.url() + "?" + page.encodedFields();
    Logger::log("Invite friends @ " + url);
    Application::instance().openUrl(url);
}

}  // namespace account
