#include "core/ChipDescriptor.h"

#include "platform/event/FindIn.h"

namespace core {

namespace {

/// The order matters: several rows have the same letter or ISO code, and the first one is found.
constexpr ChipDescriptorData CURRENCIES[] = {
    {"X", 0, "CT_Undefined", "UNDEFINED", "", "UNKNOWN"},
    {"P", 1, "CT_PlayChips", "PLAY", "", "PLAY"},
    {"T", 2, "CT_TournamentChips", "TOUR", "", "TOUR"},
    {"X", 3, "CT_PromoMoney", "PROMO MONEY", "", "UNKNOWN"},
    {"R", 4, "CT_RealMoney_USD", "USD", "$", "USD"},
    {"U", 7, "CT_GravelBuck", "GRAVEL POINT", "PT", "UNKNOWN"},
    {"A", 8, "CT_Velmora", "VELMORA CHIP", "VEC", "UNKNOWN"},
    {"B", 9, "CT_BonusDollars", "BONUS DOLLAR", "", "LBPOINTS"},
    {"E", 10, "CT_TEC", "TOURNAMEN ENTRY CHIP", "TEC", "UNKNOWN"},
    {"K", 11, "CT_VelmoraToken", "VELMORA TOKEN", "VT", "UNKNOWN"},
    {"D", 12, "CT_TourneyDollars", "TD", "$", "UNKNOWN"},
    {"F", 13, "CT_Free", "FREE", "", "UNKNOWN"},
    {"S", 14, "CT_Secret", "SECRET", "", "UNKNOWN"},
    {"N", 15, "CT_TourneyPoints", "TP", "", "UNKNOWN"},
    {"V", 16, "CT_VIPPoints", "VIP POINT", "VIP", "UNKNOWN"},
    {"X", 17, "CT_BJBonulDollars", "BJ BONUS DOLLAR", "", "UNKNOWN"},
    {"L", 18, "CT_QMRPoints", "QMR POINT", "QMR", "LLTY"},
    {"O", 19, "CT_RealMoney_EURO", "EUR", "€", "EUR"},
    {"G", 20, "CT_RealMoney_GBP", "GBP", "£", "GBP"},
    {"R", 21, "CT_RealMoney_QZD", "QZD", "$", "QZD"},
};

}  // namespace

std::string ChipDescriptorData::toString() const {
    return "[ChipDescriptorData type = " + std::string(type) + ", currency = " + std::string(currency) + "]";
}

const ChipDescriptorData& ChipDescriptor::defaultChip() { return CURRENCIES[0]; }

const ChipDescriptorData* ChipDescriptor::getDescriptionByID(int id) {
    return findIn(CURRENCIES, id, &ChipDescriptorData::ID);
}

const ChipDescriptorData* ChipDescriptor::getDescriptionByType(std::string_view type) {
    return findIn(CURRENCIES, type, &ChipDescriptorData::type);
}

const ChipDescriptorData* ChipDescriptor::getDescriptionByServerID(std::string_view letter) {
    return findIn(CURRENCIES, letter, &ChipDescriptorData::serverID);
}

const ChipDescriptorData* ChipDescriptor::getDescriptionByISO(std::string_view iso) {
    return findIn(CURRENCIES, iso, &ChipDescriptorData::iso);
}

const ChipDescriptorData* ChipDescriptor::getDescriptionByCurrency(std::string_view text) {
    const auto* row =
        std::ranges::find_if(CURRENCIES, [&](const auto& row) { return row.currency == text || row.iso == text; });
    return row == std::end(CURRENCIES) ? nullptr : row;
}

}  // namespace core
