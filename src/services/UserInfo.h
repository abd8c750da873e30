#pragma once

#include <string>

#include "platform/event/EventDispatcher.h"

namespace services {

/// The player and the session.
class UserInfo : public EventDispatcher {
public:
    static UserInfo& getInstance() {
        static auto* user = new UserInfo;
        return *user;
    }

    /// The cookie of the server that answered first; all web services send it back.
    std::string zendServerID;

private:
    UserInfo() = default;
};

}  // namespace services
