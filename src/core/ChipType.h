#pragma once

#include <boost/json/object.hpp>
#include <optional>
#include <string>

#include "core/ChipDescriptor.h"

namespace core {

/// An amount of money: a whole count of hundredths, and a currency.
class ChipType {
public:
    ChipType() = default;
    ChipType(double hundredths, std::string_view currency) {
        setValue(hundredths);
        setCurrency(currency);
    }

    /// In hundredths of the currency's unit.
    double value() const { return hundredths; }
    void setValue(double value);

    /// The setters look a row up, by currency code or ISO, type name or id; what no row has changes nothing.
    std::string_view currency() const { return row().currency; }
    void setCurrency(std::string_view codeOrIso) { take(ChipDescriptor::getDescriptionByCurrency(codeOrIso)); }
    std::string_view chipType() const { return row().type; }
    void setChipType(std::string_view type) { take(ChipDescriptor::getDescriptionByType(type)); }
    int chipID() const { return row().ID; }
    void setChipID(int id) { take(ChipDescriptor::getDescriptionByID(id)); }

    /// Null once the amount was cleared: it then counts as undefined, and keeps no other currency.
    const ChipDescriptorData* descriptor() const { return currencyRow; }
    void setDescriptor(const ChipDescriptorData* row) { currencyRow = row; }

    std::string_view currencySymbol() const { return row().displaySymbol; }
    bool isSecret() const;

    double add(const ChipType& other);
    /// Never below nothing.
    double subtract(const ChipType& other);
    void reset() { hundredths = 0; }
    void clear();
    ChipType& removeFractions();

    /// For people: "$1,234.50".
    std::string clientString() const;
    /// Without the symbol.
    std::string toString() const;
    std::string debugString() const;
    /// The currency's letter and the hundredths: "P150000".
    std::string serverString() const;
    static ChipType fromServerString(std::string_view text);
    /// {"amount": 150000, "currency": "PLAY"}
    boost::json::object serverObject() const;
    /// Nothing when a part is missing.
    static std::optional<ChipType> fromServerObject(const boost::json::value& object);

    /// The display text of a number of whole units.
    static std::string convertNumberToClientString(double units, std::string_view currency = "USD",
                                                   bool forceDecimals = false);

    /// Take over value and currency, not how the amount is shown. One without a currency leaves this one's.
    ChipType& copy(const ChipType& other);
    ChipType clone() const { return ChipType().copy(*this); }

    /// Shows two decimals also for whole amounts.
    bool forceDecimals = false;

private:
    const ChipDescriptorData& row() const { return currencyRow ? *currencyRow : ChipDescriptor::defaultChip(); }
    void take(const ChipDescriptorData* found);

    double hundredths = 0;
    const ChipDescriptorData* currencyRow = &ChipDescriptor::defaultChip();
};

}  // namespace core
