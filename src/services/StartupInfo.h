#pragma once

#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"

namespace services {

/// What the back office's own edition needs to know before a player signs in. The phone app doesn't ask for it, so
/// there is nothing in it.
class StartupInfo : public EventDispatcher {
public:
    static StartupInfo& getInstance() {
        static auto* info = new StartupInfo;
        return *info;
    }

    /// What a player can choose from, as the first question and as the second.
    std::vector<std::string> securityQuestions1, securityQuestions2;

private:
    StartupInfo() = default;
};

}  // namespace services
