#pragma once

#include "services/StartupLoader.h"

namespace services {

/// The configuration that the app needs before login: settings, avatars and loyalty levels.
class StartupInfoVozudi : public StartupLoader {
public:
    static constexpr EventType<> LOYALTY_LEVELS_SENT{"LOYALTY_LEVELS_SENT"};
    static constexpr EventType<> LOYALTY_LEVELS_SUCCESS{"LOYALTY_LEVELS_SUCCESS"};

    static StartupInfoVozudi& getInstance();

    /// The URL of the terms and conditions.
    std::string termsUrl() const;

    /// In the server's format.
    boost::json::array loyaltyLevelsList;

protected:
    void sendRequests() override;

private:
    StartupInfoVozudi() = default;

    void readConfig(const boost::json::value& reply);
    void readAvatars(const boost::json::value& reply);
    void readLoyaltyLevels(const boost::json::value& reply);
};

}  // namespace services
