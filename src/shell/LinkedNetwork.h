#pragma once

#include <functional>

#include "platform/display/DisplayObject.h"

namespace shell {

/// Gifts, invitations and news go to friends in the social network: there, the player who belongs to the account must
/// be signed in on this device. Asks for whatever is missing, and goes on once all is right. Without a link yet, the
/// dialog that makes one takes over, and is told `purpose`.
void withLinkedNetwork(DisplayObject& asker, const boost::json::value& purpose, const char* mismatch,
                       std::function<void()> goOn);

/// Tells a player who wants to make the link that there is one.
void tellLinkedNetwork();

/// Tells a player that somebody else is signed in there.
inline constexpr const char* OTHER_NETWORK_PLAYER =
    "The Facebook account currently logged in does not match the one associated with your Quorvane account.\n Please "
    "login to Facebook with the account that is linked to your Quorvane account.";

}  // namespace shell
