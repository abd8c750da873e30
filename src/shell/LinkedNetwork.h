#pragma once

#include "platform/display/DisplayObject.h"

namespace shell {

/// Makes sure that the player is signed in to the social network with the account that is linked to the game account.
/// This is required for gifts, invitations and posts. Pending requests end when the owner of this object is destroyed.
class LinkedNetwork : public Owner {
public:
    explicit LinkedNetwork(DisplayObject& requester) : requester(requester) {}

    /// Calls `onReady` when the player is signed in with the linked account, after a login if necessary. If no account
    /// is linked, the dialog for linking one opens and receives `purpose`. `mismatch` is the message if another account
    /// is signed in.
    void require(const boost::json::value& purpose, const char* mismatch, const std::function<void()>& onReady);

    /// Tells the player that an account is already linked.
    static void showAlreadyLinked();

    static constexpr const char* WRONG_ACCOUNT =
        "The Facebook account currently logged in does not match the one associated with your Quorvane account.\n "
        "Please login to Facebook with the account that is linked to your Quorvane account.";

private:
    DisplayObject& requester;
};

}  // namespace shell
