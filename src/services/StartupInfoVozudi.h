#pragma once

#include "services/StartupLoader.h"

namespace services {

/// What the app needs to know from the server before a player signs in: settings, avatars and loyalty
/// levels.
class StartupInfoVozudi : public StartupLoader {
public:
    static constexpr EventType<> LOYALTY_LEVELS_SENT{"LOYALTY_LEVELS_SENT"};
    static constexpr EventType<> LOYALTY_LEVELS_SUCCESS{"LOYALTY_LEVELS_SUCCESS"};

    static StartupInfoVozudi& getInstance();

    /// The web site's page with what a player agrees to.
    std::string termsAddress() const;

    /// As the server sent them.
    boost::json::array loyaltyLevelsList;

protected:
    void askAll() override;

private:
    StartupInfoVozudi() = default;

    void takeConfig(const boost::json::value& reply);
    void takeAvatars(const boost::json::value& reply);
    void takeLoyaltyLevels(const boost::json::value& reply);
};

}  // namespace services
