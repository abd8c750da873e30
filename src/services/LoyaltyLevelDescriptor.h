#pragma once

namespace services {

// Loyalty and bonus data from the back office.

/// A loyalty level, by month or by year.
struct LoyaltyLevel {
    enum Term { MONTHLY_TERM = 1, YEARLY_TERM };

    std::string level, level_name, level_status_points;
    /// Reward points per status point, for example "3 for 1".
    std::string RPperSP;
    Term _term = MONTHLY_TERM;
};

struct LoyaltyLevelDescriptor {
    explicit LoyaltyLevelDescriptor(boost::json::object reply);

    boost::json::object rawData;
    std::string current_loyalty_level, current_level_name;
    double current_progress = 0;
    std::string next_level, earned_today, earned_monthly, month, earned_yearly, year;
    std::string status_points, reward_points, rwp_earned_today;
    /// Monthly tiers first, then yearly ones.
    std::vector<LoyaltyLevel> loyaltyLevelTiers;
};

/// A bonus and the progress towards its next payment.
struct BonusDollarsDescriptor {
    std::string total_bonus;
    double reference = 0;
    std::string start_date, exp_date, status, converted, remaining, is_active, bonus_increment,
        points_increment_conversion;
    double next_award_in = 0, progress = 0;
};

struct BonusDollars {
    explicit BonusDollars(const boost::json::value& reply);

    std::string bonus_money;
    std::vector<BonusDollarsDescriptor> descriptors;
};

}  // namespace services
