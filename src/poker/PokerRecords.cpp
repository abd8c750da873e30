/*
 * Supplies the texts and the less trivial methods of the records that pass between messages and
 * views. Codes become texts through two tables: actions are searched by code, and options are
 * indexed by it. A code without a text comes out as its number in the log. Amounts are optional
 * throughout, and the debug texts either write "null" for a missing one or leave it out.
 */
#include "poker/PokerRecords.h"

#include "platform/event/FindIn.h"

namespace poker {

namespace {
/// The text on the seat's label, and a long and a short one for the log. Without a text for the log, the code is
/// logged.
struct ActionTexts {
    int code;
    std::string_view label, name, brief;
};

// Rows are found by code, so their order is free and codes may be missing. PA_Discarded has no
// row: its label is empty and the log shows "17". PA_CheckFoldToAnyBet has only a label, so it is
// logged as "18".
constexpr ActionTexts ACTIONS[] = {
    {PlayerAction::PA_Fold, "FOLD", "Fold", "F"},
    {PlayerAction::PA_Check, "CHECK", "Check", "Ch"},
    {PlayerAction::PA_Call, "CALL", "Call", "Ca"},
    {PlayerAction::PA_Bet, "BET", "Bet", "B"},
    {PlayerAction::PA_Raise, "RAISE", "Raise", "R"},
    {PlayerAction::PA_CallAllIn, "ALL-IN", "Call all-in", "CAI"},
    {PlayerAction::PA_BetAllIn, "ALL-IN", "Bet all-in", "BAI"},
    {PlayerAction::PA_RaiseAllIn, "ALL-IN", "Raise all-in", "RAI"},
    {PlayerAction::PA_Complete, "RAISE", "Complete", "Co"},
    {PlayerAction::PA_FoldAndShow, "FOLD", "Fold And Show", "Fs"},
    {PlayerAction::PA_None, "", "(none)", "n"},
    {PlayerAction::PA_AutoFold, "FOLD", "Fold (auto)", "Fa"},
    {PlayerAction::PA_AllIn, "ALL-IN", "All-in (disconnect)", "PAI"},
    {PlayerAction::PA_BringIn, "BRING IN", "Bring in", "BrI"},
    {PlayerAction::PA_BetDouble, "BET", "Bet double", "BD"},
    {PlayerAction::PA_RaiseDouble, "RAISE", "Raise double", "RD"},
    {PlayerAction::PA_BringInAllIn, "ALL-IN", "Bring in all-in", "BrAI"},
    {PlayerAction::PA_CheckFoldToAnyBet, "CHECK"},
    {PlayerAction::PA_CheckAuto, "CHECK", "Check"},
    {PlayerAction::PA_SmallBlind, "SMALL BLIND", "Small Blind"},
    {PlayerAction::PA_BigBlind, "BIG BLIND", "Big Blind"},
    {PlayerAction::PA_Ante, "ANTE", "Ante", "Ant"},
};

// The index is the ITOption code, so the rows must stay in the order of that enum.
constexpr struct {
    std::string_view forLog, name;
} OPTIONS[] = {
    {"(none)", "(NONE)"},
    {"fold", "FOLD"},
    {"check, else fold", "CHECK/FOLD"},
    {"check, else call any", "CHECK/CALL ANY"},
    {"raise any", "RAISE ANY"},
    {"call any", "CALL ANY"},
    {"call (amount)", "CALL"},
    {"check", "CHECK"},
    {"bet", "BET"},
    {"raise (amount)", "RAISE"},
    {"bet all-in", "BET ALL-IN"},
    {"call all-in", "CALL ALL-IN"},
    {"raise all-in", "RAISE ALL-IN"},
    {"bet/raise any", "BET/RAISE ANY"},
    {"check/call all-in", "CHECK/CALL ALL-IN"},
    {"check/fold any", "CHECK/FOLD ANY"},
    {"post big blind", "POST BIG BLIND"},
    {"wait for blind", "WAIT FOR BLIND"},
};
// Catches an option added without its row, but not two rows that have changed places.
static_assert(std::size(OPTIONS) == ITOption::WAITFORBB + 1);

// Returns a copy. The views in it point to string literals, so they stay valid after the copy is
// gone, which getPlayerActionDisplayString() relies on.
ActionTexts textsOf(int action) {
    const ActionTexts* row = findIn(ACTIONS, action, &ActionTexts::code);
    return row ? *row : ActionTexts{};
}

std::string orNumber(std::string_view text, int code) {
    return text.empty() ? std::to_string(code) : std::string(text);
}

bool isOption(int code) { return code >= 0 && code < int(std::size(OPTIONS)); }

std::string debugText(const std::optional<ChipType>& amount) { return amount ? amount->debugString() : "null"; }

// A missing amount leaves no trace, so a pot without amounts prints as "[Pot: ]".
std::string entry(std::string_view name, const std::optional<ChipType>& amount) {
    return amount ? std::string(name) + ": " + amount->debugString() + ", " : "";
}
}  // namespace

std::string_view PlayerAction::getPlayerActionDisplayString(int code) { return textsOf(code).label; }

std::string PlayerAction::getPlayerActionString(int code) { return orNumber(textsOf(code).name, code); }

std::string PlayerAction::getPlayerActionStringShort(int code) { return orNumber(textsOf(code).brief, code); }

std::string PlayerAction::debugString() const {
    return "[PlayerAction type=" + toString() + " min=" + debugText(min) + " max=" + debugText(max) +
           " pot=" + debugText(pot) + "]";
}

std::string ITOption::getInTurnOptionDisplayString(int code) {
    return isOption(code) ? std::string(OPTIONS[code].forLog) : std::to_string(code);
}

std::string ITOption::toString() const {
    return isOption(type) ? std::string(OPTIONS[type].name) : std::to_string(type);
}

// Counts a missing amount and 0 alike, because assign() turns the first missing one into 0.
bool Pot::isEmpty() const {
    const auto isNothing = [](const std::optional<ChipType>& amount) { return !amount || amount->value() == 0; };
    return isNothing(net) && isNothing(gross) && isNothing(rake);
}

std::string Pot::debugString() const {
    return "[Pot: " + entry("Net", net) + entry("Gross", gross) + entry("Rake", rake) + "]";
}

// Setting empty, 50 and empty again gives 0, 50 and 50. Only clean() makes the amount empty again.
void Pot::assign(std::optional<ChipType>& own, const std::optional<ChipType>& amount) {
    if (!own) own.emplace();
    if (amount) own->copy(*amount);
}

// Resets the value of an existing balance but keeps it present, and leaves `amount` alone; clean()
// removes both.
void PotWinners::reset() {
    if (balance) balance->reset();
}

std::string PotWinners::debugString() const {
    return "[Pot: Seat: " + std::to_string(seat) + ", PotIndex: " + std::to_string(pot) + ", " +
           entry("Amount", amount) + entry("Balance", balance) + "]";
}

}  // namespace poker
