/*
 * Turns calls from the game into requests to one `SocialNetwork` object, and its answers into
 * `FACEBOOK_...` events. The constructor connects the network's own events; `init` then supplies
 * the app ID and service address. While that address is empty, requests return without any event.
 * Both profile calls go through `requestProfile` and both friend lists through `requestFriends`
 * and `onFriends`, which keep the account and the paging position for later calls.
 */
#include "managers/NativeVozudiKitManager.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"

namespace managers {

namespace {

constexpr const char *LOGIN = "login", *OWN_PROFILE = "me";
constexpr const char* PAGE_SIZE = "10";
constexpr const char* PERMISSIONS = "public_profile, user_friends, email, publish_actions, manage_pages, publish_pages";

}  // namespace

NativeVozudiKitManager& NativeVozudiKitManager::getInstance() {
    // Never deleted, so the `this` in the handlers and reply callbacks stays valid until the
    // program ends.
    static auto* manager = new NativeVozudiKitManager;
    return *manager;
}

NativeVozudiKitManager::NativeVozudiKitManager() {
    network.on(SocialNetwork::LOGGED_IN, this, [this] {
        Logger::log("NativeVozudiKitManager logged in, without " + network.declinedPermissions);
        dispatch(FACEBOOK_LOGGED_IN);
    });
    network.on(SocialNetwork::LOGGED_OUT, this, [this] { dispatch(FACEBOOK_LOGGED_OUT); });
    network.on(SocialNetwork::LOGIN_CANCELLED, this, [this] { dispatch(FACEBOOK_CANCELLED); });
    // `path` tells which request got no answer. A missing friend list, such as "me/friends", is
    // only logged, so whoever waits for `FACEBOOK_FRIENDS_LIST` gets no event at all.
    network.on(SocialNetwork::FAILED, this, [this](const std::string& path) {
        Logger::log("NativeVozudiKitManager has no answer for " + path);
        if (path == LOGIN || path == OWN_PROFILE) dispatch(FACEBOOK_FAILED);
    });
}

void NativeVozudiKitManager::init(const std::string& appId) {
    network.appId = appId;
    network.serviceUrl = ApplicationConfig::instance().value("socialNetworkURL");
    // `isSupported` reads `network.serviceUrl`, so this check has to follow the assignment.
    Logger::log(isSupported() ? "NativeVozudiKitManager " + appId
                              : "NativeVozudiKitManager is not supported on this device");
}

// ---------------------------------------------------------------- player

void NativeVozudiKitManager::loginFacebook() {
    if (!isSupported()) return;
    // A fresh login ends with `FACEBOOK_LOGGED_IN` and no profile, because the handler in the
    // constructor requests none. A listener that needs the profile has to ask for it then.
    if (network.isAuthenticated()) return getFacebookUserProfile();
    network.authenticate(PERMISSIONS);
}

void NativeVozudiKitManager::logoutFacebook() {
    if (!isSupported()) return;
    // Cleared before `logOut`, so that listeners of `FACEBOOK_LOGGED_OUT` no longer find the old
    // account here.
    loggedInFacebookID.clear();
    accessToken.clear();
    network.logOut();
}

void NativeVozudiKitManager::getFacebookUserProfileID() {
    requestProfile([this] { dispatch(FACEBOOK_RETRIEVED_ID, loggedInFacebookID); });
}

void NativeVozudiKitManager::getFacebookUserProfile() {
    requestProfile([this] {
        accessToken = network.accessToken;
        dispatch(FACEBOOK_RETRIEVED_PROFILE, {loggedInFacebookID, accessToken});
    });
}

void NativeVozudiKitManager::requestProfile(std::function<void()> onProfile) {
    if (!isSupported()) return;
    // `onProfile` runs after the ID is stored and only if it isn't empty, so the callers can
    // dispatch `loggedInFacebookID` without checking it.
    network.request(OWN_PROFILE, {{"fields", "email"}}, [this, onProfile = std::move(onProfile)](const auto& reply) {
        loggedInFacebookID = textOf(at(reply, "id"));
        // Without an ID, report a failure. Listeners would otherwise repeat the request endlessly.
        if (!loggedInFacebookID.empty()) return onProfile();
        dispatch(FACEBOOK_FAILED);
    });
}

// ---------------------------------------------------------------- friends

void NativeVozudiKitManager::getFacebookFriendsInvite(const std::string& direction) {
    requestFriends("me/invitable_friends", "id, name, picture", direction);
}

void NativeVozudiKitManager::getFacebookFriendsGift(const std::string& direction) {
    requestFriends("me/friends", "id, name, picture, installed, is_verified", direction);
}

void NativeVozudiKitManager::requestFriends(const char* path, const char* fields, const std::string& direction) {
    if (!isSupported()) return;
    SocialNetwork::Fields params{{"limit", PAGE_SIZE}, {"fields", fields}};
    // Any other direction, such as the default "", sends no cursor and so requests the first page.
    // The two lists share the cursors: after switching lists, request the first page before "next"
    // or "previous".
    if (direction == "next") params.emplace_back("after", afterCursor);
    if (direction == "previous") params.emplace_back("before", beforeCursor);
    network.request(path, params, [this](const auto& page) { onFriends(page); });
}

void NativeVozudiKitManager::onFriends(const boost::json::value& page) {
    const auto& paging = at(page, "paging");
    // A reply without a cursor leaves the stored one as it was. The cursors are taken before
    // `data` is checked, so a reply without a list can still move the position, though it causes
    // no event.
    if (const std::string cursor = textOf(at(paging, "cursors", "after")); !cursor.empty()) afterCursor = cursor;
    if (const std::string cursor = textOf(at(paging, "cursors", "before")); !cursor.empty()) beforeCursor = cursor;
    const auto* const people = at(page, "data").if_array();
    if (!people) return;
    boost::json::array friends;
    std::ranges::copy_if(*people, std::back_inserter(friends),
                         [](const auto& person) { return !at(person, "id").is_null(); });
    // The length of the list doesn't show whether more follows: ten people, one of them without
    // `id`, give nine friends, and `hasNext` is still true if the reply has `paging.next`.
    dispatch(FACEBOOK_FRIENDS_LIST, {friends, !at(paging, "next").is_null(), !at(paging, "previous").is_null()});
}

void NativeVozudiKitManager::showFacebookRequestInviteDialog(const std::string& recipients) {
    if (!isSupported()) return;
    network.showGameRequest(
        "I’m earning real free rewards at Tovra Casino Spa and Resort. Help me win more by playing free online at "
        "Quorvane.",
        "Help me at Quorvane", recipients, [this](const auto& result) { dispatch(FACEBOOK_INVITE_SENT, result); });
}

void NativeVozudiKitManager::showFacebookRequestGiftDialog(const std::string& recipients) {
    if (!isSupported()) return;
    network.showGameRequest("I’m earning real free rewards at Tovra Casino Spa and Resort. Enjoy some free play chips.",
                            "You've got some free chips", recipients,
                            [this](const auto&) { dispatch(FACEBOOK_GIFT_SENT); });
}

}  // namespace managers
