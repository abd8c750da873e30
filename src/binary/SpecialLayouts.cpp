/*
 * Looks up a layout by message ID and reads a counted block of rows with it. The leading fields
 * must have been read already, so that the row reader stands at the count or just after it. Each
 * row becomes an element named Action0, Action1 and so on, and the trailing fields then go into
 * the message itself.
 */
#include "binary/SpecialLayouts.h"

#include "binary/RowMessage.h"
#include "platform/event/FindIn.h"

namespace binary {

namespace {

constexpr std::string_view POT =
    "NetType Net NetDenominations RakeType Rake RakeDenominations GrossType Gross GrossDenominations";

// The names are in the order in which they are read. DLCS and WNHD have the same three fields but
// need separate entries, because their last two are swapped.
constexpr SpecialLayout LAYOUTS[] = {
    {"DLCS", 2, false, "Seat CardValue Index"},
    {"WNHD", 2, false, "Seat Index CardValue"},
    {"POTS", 2, false, POT},
    {"GSTI", 5, false, POT, "HandID"},
    {"POTW", 2, false, "Seat AmountType Amount AmountDenom BalanceType Balance BalanceDenom",
     "TotalType Total TotalDenom"},
    {"PACR", 3, true,
     "Type MinChipType Min MinDenom MaxChipType Max MaxDenom PotChipType Pot PotDenom IncChipType Inc IncDenom",
     "Timeout"},
    {"INOP", 3, true, "Type Amount1ChipType Amount1 Amount1Denom Amount2ChipType Amount2 Amount2Denom Disabled",
     "DefaultType DefaultAmount1ChipType DefaultAmount1 DefaultAmount1Denom DefaultAmount2ChipType DefaultAmount2 "
     "DefaultAmount2Denom DefaultDisabled"},
    {"GSTC", 3, true, "Card"},
    {"GSPC", 4, true, "Card"},
};

template <class Function>
void forEachWord(std::string_view words, Function function) {
    while (!words.empty()) {
        // The last word has no space after it, so both minimums stop at the end of the text.
        const size_t end = std::min(words.find(' '), words.size());
        function(words.substr(0, end));
        words.remove_prefix(std::min(end + 1, words.size()));
    }
}

}  // namespace

const SpecialLayout* specialLayoutOf(std::string_view id) { return findIn(LAYOUTS, id, &SpecialLayout::id); }

void SpecialLayout::decodeRows(RowMessage& row, Message& message) const {
    // For PACR, the count is the third leading field, so it is taken from attributes[2]. For POTS,
    // it is the next text in the row.
    const std::string counted = countIsLastLeading ? message.attributes[leadingFields - 1]->text() : row.DecodeString();
    const size_t count = leadingCount(counted);
    for (size_t i = 0; i < count; ++i) {
        Message& element = message.addUndeclared("Action" + std::to_string(i));
        forEachWord(rowFields, [&](std::string_view name) {
            Message& field = element.addUndeclared(std::string(name));
            field.type = name == "Disabled" ? Attribute::VALUE_TYPE_BOOL : Attribute::VALUE_TYPE_INT;
            field.SetValue(row.DecodeString());
        });
    }
    forEachWord(trailingFields, [&](std::string_view name) { message.SetAttribute(name, row.DecodeString()); });
}

}  // namespace binary
