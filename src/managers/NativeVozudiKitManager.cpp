#include "managers/NativeVozudiKitManager.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"

namespace managers {

using core::at;
using core::textOf;

namespace {

constexpr const char *OWN_PROFILE = "me", *FRIENDS = "me/friends";
constexpr const char* PAGE_SIZE = "10";
constexpr const char* PERMISSIONS = "public_profile, user_friends, email, publish_actions, manage_pages, publish_pages";

std::string networkAddress() { return core::ApplicationConfig::instance().value("socialNetworkURL"); }

}  // namespace

NativeVozudiKitManager& NativeVozudiKitManager::getInstance() {
    static auto* manager = new NativeVozudiKitManager;
    return *manager;
}

NativeVozudiKitManager::NativeVozudiKitManager() {
    network.on(SocialNetwork::LOGGED_IN, this, [this] { dispatch(FACEBOOK_LOGGED_IN); });
    network.on(SocialNetwork::LOGIN_CANCELLED, this, [this] { dispatch(FACEBOOK_CANCELLED); });
    network.on(SocialNetwork::ANSWERED, this, &NativeVozudiKitManager::onAnswer);
    network.on(SocialNetwork::FAILED, this, [this](const std::string& path) {
        if (path != FRIENDS) dispatch(FACEBOOK_FAILED);
    });
}

void NativeVozudiKitManager::init(const std::string& appId) {
    core::Logger::log(isSupported() ? "NativeVozudiKitManager " + appId
                                    : "NativeVozudiKitManager is not supported on this device");
}

bool NativeVozudiKitManager::isSupported() const { return !networkAddress().empty(); }

void NativeVozudiKitManager::loginFacebook() {
    if (!isSupported()) return;
    network.address = networkAddress();
    if (network.isAuthenticated()) return getFacebookUserProfile();
    network.authenticate(PERMISSIONS);
}

void NativeVozudiKitManager::logoutFacebook() {
    if (!isSupported()) return;
    loggedInFacebookID.clear();
    accessToken.clear();
    network.logOut();
}

void NativeVozudiKitManager::getFacebookUserProfile() {
    if (isSupported()) network.request(OWN_PROFILE, {{"fields", "email"}});
}

void NativeVozudiKitManager::getFacebookFriendsGift(const std::string& direction) {
    if (!isSupported()) return;
    SocialNetwork::Fields fields{{"limit", PAGE_SIZE}, {"fields", "id, name, picture, installed, is_verified"}};
    if (direction == "next") fields.emplace_back("after", afterCursor);
    if (direction == "previous") fields.emplace_back("before", beforeCursor);
    network.request(FRIENDS, fields);
}

void NativeVozudiKitManager::onAnswer(const SocialNetwork::Answer& answer) {
    if (answer.path == FRIENDS) return onFriends(answer.data);
    // Who has left meanwhile is nobody's profile.
    if (!network.isAuthenticated()) return;
    loggedInFacebookID = textOf(at(answer.data, "id"));
    accessToken = network.accessToken;
    dispatch(FACEBOOK_RETRIEVED_PROFILE, {loggedInFacebookID, accessToken});
}

void NativeVozudiKitManager::onFriends(const boost::json::value& page) {
    const auto& paging = at(page, "paging");
    if (const std::string cursor = textOf(at(paging, "cursors", "after")); !cursor.empty()) afterCursor = cursor;
    if (const std::string cursor = textOf(at(paging, "cursors", "before")); !cursor.empty()) beforeCursor = cursor;
    if (const auto* friends = at(page, "data").if_array())
        dispatch(FACEBOOK_FRIENDS_LIST, {*friends, !at(paging, "next").is_null(), !at(paging, "previous").is_null()});
}

}  // namespace managers
