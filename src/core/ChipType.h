#pragma once

#include "core/ChipDescriptor.h"

namespace core {

/// An amount of money in hundredths of a currency's unit.
class ChipType {
public:
    ChipType() = default;
    ChipType(double hundredths, std::string_view currency) {
        setValue(hundredths);
        setCurrency(currency);
    }

    /// In hundredths of the currency's unit, without fractions.
    double value() const { return hundredths; }
    void setValue(double value);

    /// The setters find the currency by code or ISO code, type name or id. An unknown currency has no effect.
    std::string_view currency() const { return row().currency; }
    void setCurrency(std::string_view codeOrIso) { setRow(ChipDescriptor::getDescriptionByCurrency(codeOrIso)); }
    std::string_view chipType() const { return row().type; }
    void setChipType(std::string_view type) { setRow(ChipDescriptor::getDescriptionByType(type)); }
    int chipID() const { return row().ID; }
    void setChipID(int id) { setRow(ChipDescriptor::getDescriptionByID(id)); }

    /// Null after `clear`. The currency is then undefined, and only `setDescriptor` and `copy` can change it.
    const ChipDescriptorData* descriptor() const { return currencyRow; }
    void setDescriptor(const ChipDescriptorData* row) { currencyRow = row; }

    std::string_view currencySymbol() const { return row().displaySymbol; }
    bool isSecret() const;

    double add(const ChipType& other);
    /// The result is never negative.
    double subtract(const ChipType& other);
    void reset() { hundredths = 0; }
    void clear();
    ChipType& removeFractions();

    /// The text for players, such as "$1,234.50".
    std::string clientString() const;
    /// Without the currency symbol.
    std::string toString() const;
    std::string debugString() const;
    /// The letter of the currency and the amount in hundredths, such as "P150000".
    std::string serverString() const;
    static ChipType fromServerString(std::string_view text);
    /// {"amount": 150000, "currency": "PLAY"}
    boost::json::object serverObject() const;
    /// Empty if the amount or the currency is missing.
    static std::optional<ChipType> fromServerObject(const boost::json::value& object);

    /// The text for players, from an amount in whole units.
    static std::string convertNumberToClientString(double units, std::string_view currency = "USD",
                                                   bool forceDecimals = false);

    /// Copy the amount and currency, but not `forceDecimals`. If `other` has no currency, the current one is kept.
    ChipType& copy(const ChipType& other);
    ChipType clone() const { return ChipType().copy(*this); }

    /// Always shows two decimals.
    bool forceDecimals = false;

private:
    const ChipDescriptorData& row() const { return currencyRow ? *currencyRow : ChipDescriptor::defaultChip(); }
    void setRow(const ChipDescriptorData* found);

    double hundredths = 0;
    const ChipDescriptorData* currencyRow = &ChipDescriptor::defaultChip();
};

}  // namespace core
