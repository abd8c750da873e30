/*
 * Turns JSON replies about loyalty levels and bonuses into plain structs. Two tables pair a key
 * with a string member, and one shared loop copies those texts. The constructors then read by hand
 * what the tables can't express: numbers, values in nested objects and lists of tiers or bonuses.
 */
#include "services/LoyaltyLevelDescriptor.h"

#include "core/Readers.h"

namespace services {

namespace {

template <class Record>
struct TextEntry {
    const char* key;
    std::string Record::*field;
};

constexpr TextEntry<LoyaltyLevelDescriptor> LOYALTY[] = {
    {"current_loyalty_level", &LoyaltyLevelDescriptor::current_loyalty_level},
    {"current_level_name", &LoyaltyLevelDescriptor::current_level_name},
    {"next_level", &LoyaltyLevelDescriptor::next_level},
    {"earned_today", &LoyaltyLevelDescriptor::earned_today},
    {"status_points", &LoyaltyLevelDescriptor::status_points},
    {"reward_points", &LoyaltyLevelDescriptor::reward_points},
    {"rwp_earned_today", &LoyaltyLevelDescriptor::rwp_earned_today},
};

// The numeric members, such as `progress`, can't be listed here because the table points to
// strings only. The constructor of `BonusDollars` reads them.
constexpr TextEntry<BonusDollarsDescriptor> BONUS[] = {
    {"total_bonus", &BonusDollarsDescriptor::total_bonus},
    {"start_date", &BonusDollarsDescriptor::start_date},
    {"exp_date", &BonusDollarsDescriptor::exp_date},
    {"status", &BonusDollarsDescriptor::status},
    {"converted", &BonusDollarsDescriptor::converted},
    {"remaining", &BonusDollarsDescriptor::remaining},
    {"is_active", &BonusDollarsDescriptor::is_active},
    {"bonus_increment", &BonusDollarsDescriptor::bonus_increment},
    {"points_increment_conversion", &BonusDollarsDescriptor::points_increment_conversion},
};

// The compiler deduces both the struct and the table's length, so a new text field needs just a
// member and a table row.
template <class Record, size_t N>
void readFields(Record& record, const TextEntry<Record> (&fields)[N], const boost::json::value& given) {
    for (const auto& [key, field] : fields) record.*field = textOf(at(given, key));
}

}  // namespace

LoyaltyLevelDescriptor::LoyaltyLevelDescriptor(boost::json::object reply) : rawData(std::move(reply)) {
    // Reads from the member, as `reply` has been moved from. This is a copy, so `rawData` keeps
    // the whole reply.
    const boost::json::value all(rawData);
    readFields(*this, LOYALTY, all);
    current_progress = numberOf(at(all, "current_progress"));
    earned_monthly = textOf(at(all, "earned_monthly", "value"));
    month = textOf(at(all, "earned_monthly", "month"));
    earned_yearly = textOf(at(all, "earned_yearly", "value"));
    year = textOf(at(all, "earned_yearly", "year"));
    // The order of the pairs puts monthly tiers before yearly ones. A list that isn't an array
    // adds no tiers. An `rp_per_sp` with the text "3" becomes "3 for 1".
    for (const auto& [list, term] :
         {std::pair("monthly_tier", LoyaltyLevel::MONTHLY_TERM), std::pair("yearly_tier", LoyaltyLevel::YEARLY_TERM)})
        if (const auto* tiers = at(all, list).if_array())
            for (const auto& tier : *tiers)
                loyaltyLevelTiers.push_back({textOf(at(tier, "level")), textOf(at(tier, "level_name")),
                                             // Yearly tiers use this key, too.
                                             textOf(at(tier, "sp_monthly")), textOf(at(tier, "rp_per_sp")) + " for 1",
                                             term});
}

BonusDollars::BonusDollars(const boost::json::value& reply) : bonus_money(textOf(at(reply, "bonus_money"))) {
    const auto* details = at(reply, "bonus_details").if_array();
    // Without an array, `descriptors` stays empty, but `bonus_money` is already set.
    if (!details) return;
    for (const auto& detail : *details) {
        // The reference holds only for this pass, since the next `emplace_back` may move the
        // elements.
        BonusDollarsDescriptor& bonus = descriptors.emplace_back();
        readFields(bonus, BONUS, detail);
        bonus.reference = numberOf(at(detail, "reference"));
        bonus.next_award_in = numberOf(at(detail, "next_award_in"));
        bonus.progress = numberOf(at(detail, "progress"));
    }
}

}  // namespace services
