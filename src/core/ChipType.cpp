#include "core/ChipType.h"

#include "core/NumberToString.h"

namespace core {

void ChipType::setValue(double value) { hundredths = roundHalfUp(value); }

void ChipType::setRow(const ChipDescriptorData* found) {
    if (found && currencyRow) currencyRow = found;
}

bool ChipType::isSecret() const { return chipType() == "CT_Secret" || chipID() == 14 || currency() == "SECRET"; }

double ChipType::add(const ChipType& other) {
    setValue(hundredths + other.hundredths);
    return hundredths;
}

double ChipType::subtract(const ChipType& other) {
    setValue(std::max(hundredths - other.hundredths, 0.0));
    return hundredths;
}

void ChipType::clear() {
    hundredths = 0;
    currencyRow = nullptr;
}

ChipType& ChipType::copy(const ChipType& other) {
    hundredths = other.hundredths;
    if (other.currencyRow) currencyRow = other.currencyRow;
    return *this;
}

ChipType& ChipType::removeFractions() {
    if (!std::isnan(hundredths)) hundredths = std::trunc(hundredths / 100) * 100;
    return *this;
}

// ---------------------------------------------------------------- texts for players

std::string ChipType::toString() const {
    if (currency() == "PLAY") return NumberToString::numberFormat(hundredths / 100, 0, false, false);
    const bool isWhole = std::fmod(hundredths, 100) == 0;
    return NumberToString::numberFormat(hundredths / 100, 2, forceDecimals || !isWhole, false);
}

std::string ChipType::clientString() const {
    if (isSecret()) return "S (" + toString() + ")";
    return std::string(currencySymbol()) + toString();
}

std::string ChipType::debugString() const {
    return "[ChipType value=" + toString() + " chipID=" + std::to_string(chipID()) +
           " chipType=" + std::string(chipType()) + "]";
}

std::string ChipType::convertNumberToClientString(double units, std::string_view currency, bool forceDecimals) {
    ChipType amount(units * 100, currency);
    amount.forceDecimals = forceDecimals;
    return amount.clientString();
}

// ---------------------------------------------------------------- texts for servers

std::string ChipType::serverString() const { return std::string(row().serverID) + decimalText(hundredths); }

ChipType ChipType::fromServerString(std::string_view text) {
    ChipType amount;
    if (!text.empty()) {
        const char letter = char(std::toupper(uint8_t(text.front())));
        amount.setRow(ChipDescriptor::getDescriptionByServerID({&letter, 1}));
        text.remove_prefix(1);
    }
    amount.setValue(leadingNumber(text));
    return amount;
}

boost::json::object ChipType::serverObject() const {
    const std::string_view code = row().iso == "UNKNOWN" ? row().currency : row().iso;
    // JSON has no NaN, so it becomes null. A double would be written with an exponent, so use an integer.
    boost::json::value amount;
    if (std::abs(hundredths) < 0x1p63) amount = int64_t(hundredths);
    return {{"amount", std::move(amount)}, {"currency", code}};
}

std::optional<ChipType> ChipType::fromServerObject(const boost::json::value& value) {
    const auto* object = value.if_object();
    const auto* sum = object ? object->if_contains("amount") : nullptr;
    const auto* currency = object ? object->if_contains("currency") : nullptr;
    if (!sum || sum->is_null() || !currency || currency->is_null()) return std::nullopt;

    ChipType amount;
    if (currency->is_string()) amount.setRow(ChipDescriptor::getDescriptionByISO(currency->get_string()));
    const double number = sum->is_number()   ? sum->to_number<double>()
                          : sum->is_string() ? leadingNumber(sum->get_string())
                                             : NAN;
    amount.setValue(std::isnan(number) && amount.row().isDefaultChip() ? 0 : number);
    return amount;
}

}  // namespace core
