#pragma once

namespace core {

/// A currency.
struct ChipDescriptorData {
    std::string_view serverID;
    int ID;
    std::string_view type, currency, displaySymbol, iso;

    bool isDefaultChip() const { return ID == 0; }
    std::string toString() const;
};

/// The table of currencies. The search functions return the first exact match, or null.
class ChipDescriptor {
public:
    static const ChipDescriptorData& defaultChip();

    static const ChipDescriptorData* getDescriptionByID(int id);
    static const ChipDescriptorData* getDescriptionByType(std::string_view type);
    static const ChipDescriptorData* getDescriptionByServerID(std::string_view letter);
    static const ChipDescriptorData* getDescriptionByISO(std::string_view iso);
    /// Compares both the currency code and the ISO code of each row.
    static const ChipDescriptorData* getDescriptionByCurrency(std::string_view text);
};

}  // namespace core
