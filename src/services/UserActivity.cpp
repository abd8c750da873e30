#include "services/UserActivity.h"

#include "core/Logger.h"
#include "platform/event/Loop.h"

namespace services {

UserActivity& UserActivity::getInstance() {
    static auto* activity = new UserActivity;
    return *activity;
}

void UserActivity::registerActivity() {
    last = millisecondsSinceStart();
    core::Logger::log("UserActivity.registerActivity " + std::to_string(last));
}

}  // namespace services
