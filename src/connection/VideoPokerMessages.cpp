/*
 * Builds readable text for the two largest video poker messages by calling their fields, which
 * read the values, and joining the results.
 */
#include "connection/VideoPokerMessages.h"

#include "core/NumberToString.h"

namespace connection {

std::string JSONVPGSTableInfo::toString() const {
    const auto flag = [](bool value) { return value ? "true" : "false"; };
    // Read once and tested below, because the field may be missing. The text then has nothing
    // after "Currency = ".
    const auto currency = Currency();

    return "JSONVPGSTableInfo: MinBetCoins = " + decimalText(MinBetCoins()) + " TableState = " + TableState() +
           " Denoms = " + Denoms() + " HandID = " + HandID() + " MaxBetCoins = " + decimalText(MaxBetCoins()) +
           " MinBetCoins = " + decimalText(MinBetCoins()) + " UsesJoker = " + flag(UsesJoker()) +
           " Currency = " + (currency ? currency->clientString() : "") + " WildDeuces = " + flag(WildDeuces());
}

std::string JSONVPHandRankPayouts::toString() const {
    // Count is the number that the server sent, not the number of rows found, so the text can show
    // a difference between them. Without rows it ends after this line.
    std::string text = "JSONVPHandRankPayouts: \n\t\tCount = " + decimalText(Count());
    for (const Row& row : HandRankPayouts)
        text += "\n\t\tHandRank = " + row.HandRank() + " HandRankName = " + row.HandRankName() +
                " Payouts = " + row.Payouts();
    return text;
}

}  // namespace connection
