#pragma once

#include <functional>

#include "platform/display/DisplayObject.h"

namespace shell {

/// Gifts, invitations and news go to friends in the social network: there, the player who belongs to the account must
/// be signed in on this device. Belongs to whoever asks, and stops waiting when they end.
class LinkedNetwork : public platform::Owner {
public:
    explicit LinkedNetwork(DisplayObject& asker) : asker(asker) {}

    /// Asks for whatever is missing, and goes on once all is right. Without a link yet, the dialog that makes one takes
    /// over, and is told `purpose`. `mismatch` tells a player that somebody else is signed in there.
    void require(const boost::json::value& purpose, const char* mismatch, const std::function<void()>& goOn);

    /// Tells a player who wants to make the link that there is one.
    static void tellLinked();

    static constexpr const char* OTHER_PLAYER =
        "The Facebook account currently logged in does not match the one associated with your Quorvane account.\n "
        "Please login to Facebook with the account that is linked to your Quorvane account.";

private:
    DisplayObject& asker;
};

}  // namespace shell
