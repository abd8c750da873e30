/*
 * Turns a rejected bet into messages for the player: a title, a dialog text with its display time,
 * and a status line. The constructor passes the server's message, code and bet pattern to kindOf,
 * which picks one of the constant kinds by searching the table of signs. It then copies that
 * kind's texts and fills in their placeholders. For odds below the base, it also reads the
 * required amount from the server's message, so that the dialog can offer to raise the bet.
 */
#include "craps/BetFailure.h"

#include <boost/algorithm/string.hpp>

#include "core/NumberToString.h"
#include "craps/CrapsConfig.h"

namespace craps {

namespace {

/// Placeholders for the server's message and the number of the box.
constexpr const char *SERVERS_TEXT = "{text}", *PLACE = "{place}";
// The constructor recognises a question by the address of this constant, not by comparing
// characters. A kind that asks the player must therefore use QUESTION itself; with a copy of the
// text, no base amount would be read.
constexpr const char* QUESTION = "\n{text}\n\nWould you like to increase your bet to match the base?";

struct Kind {
    const char* title;
    /// Null if the status line doesn't change.
    const char* status;
    const char* dialog = "\n\n{text}";
    double seconds = 10;
};

// SIGNS and kindOf refer to these objects instead of copying them, so they must live as long as
// the program, as they do at namespace scope.
constexpr Kind BALANCE{"Invalid bet amount", CrapsConfig::CANNOT_BE_MORE_THAN_BALANCE,
                       "\n\nTotal bet cannot be more than the player's balance."},
    MAXIMUM{"ATTENTION", "total bet cannot be more the bet max", CrapsConfig::MAXIMUM_BET_LIMIT, 30},
    PLACEMENT{"Invalid bet placement", "Bet not allowed. {text}"}, NO_POINT{"Point Not Set", nullptr},
    NO_COME_POINT{"Come Point", "Bet not allowed. There is no come point"},
    NOT_COME_POINT{"Come Point", "Bet not allowed. Not a come point"},
    COME_ODDS{"Come Odds", "Bet not allowed. Can't place Come Odds bet on  {place}, it is not a come point"},
    DONT_COME_ODDS{"Don't Come Odds",
                   "Bet not allowed. Can't place Don't  Come Odds bet on {place}, it is not a come point"},
    DONT_PASS_LINE{"Don't Pass Line Bet", "Cannot make Don't Pass Line bet after a come-out roll."},
    PASS_LINE{"Pass Line Bet", "Cannot make Pass Line bet after a come-out roll."},
    DONT_PASS_ODDS_BASE{"Don't Pass Line Odds", "Don't Passline Odds, there is no base bet for these odds"},
    NO_BASE{"No Base Bet", "No base bet for these odds placed yet"},
    LOSS_LIMIT{"Loss Limit Exceeded", "Player Loss Limit Exceeded"},
    COME_2X{"Come Odds", "Come odds cannot be larger than 2x the base"},
    DONT_COME_2X{"Don't Come Odds", "Don't Come odds cannot be larger than 2x the base"},
    PASS_2X{"Pass Line Odds", "Pass line odds cannot be larger than 2x the base"},
    DONT_PASS_2X{"Don't Pass Line Odds", "Don't Pass line odds cannot be larger than 2x the base"},
    COME_LESS{"Come Odds", nullptr, QUESTION, 30},
    DONT_COME_LESS{"Don't Come Odds", "Don't Come odds must be as large as the base", QUESTION, 30},
    PASS_LESS{"Pass Line Odds", "Pass line odds must be as large as the base", QUESTION, 30},
    DONT_PASS_LESS{"Don't Pass Line Odds", "Don't Pass odds must be as large as the base", QUESTION, 30},
    UNKNOWN{"", "Bet not allowed. {text}", ""};

constexpr const char *NO_BASE_TEXT = "there is no base bet for these odds",
                     *NO_BASE_CODE = "CRAPS_BET_ERR_NO_BASE_FOR_ODDS",
                     *MORE_TEXT = "the amount cannot be more than twice the base",
                     *MORE_CODE = "CRAPS_BET_ERR_ODDS_MORE_THAN_2xBASE",
                     *LESS_TEXT = "the amount cannot be less than the base",
                     *LESS_CODE = "CRAPS_BET_ERR_ODDS_LESS_THAN_BASE";

/// Texts that the error message, the error code and the pattern must contain for each kind. The last match is used.
constexpr struct {
    // An empty entry is contained in every string and so sets no condition. The prefix CRAPS_
    // keeps the patterns apart: CRAPS_DONT_COME_ODDS contains COME_ODDS, but not CRAPS_COME_ODDS.
    const char *text, *code, *pattern;
    const Kind& kind;
} SIGNS[] = {
    {"since there is no come point", "", "", NO_COME_POINT},
    {"since it is not a come point", "", "", NOT_COME_POINT},
    {"Cannot make a Come Odds bet on", "", "", COME_ODDS},
    {"Cannot make a Don't Come Odds bet on", "", "", DONT_COME_ODDS},
    {"Pass Line bet on a come-out roll", "", "", PASS_LINE},
    {"Don't Pass Line bet on a come-out roll", "", "", DONT_PASS_LINE},
    {NO_BASE_TEXT, NO_BASE_CODE, "", NO_BASE},
    {MORE_TEXT, MORE_CODE, "CRAPS_COME_ODDS", COME_2X},
    {MORE_TEXT, MORE_CODE, "CRAPS_DONT_COME_ODDS", DONT_COME_2X},
    {MORE_TEXT, MORE_CODE, "CRAPS_PASS_LINE_ODDS", PASS_2X},
    {MORE_TEXT, MORE_CODE, "CRAPS_DONT_PASS_LINE_ODDS", DONT_PASS_2X},
    {LESS_TEXT, LESS_CODE, "CRAPS_COME_ODDS", COME_LESS},
    {LESS_TEXT, LESS_CODE, "CRAPS_DONT_COME_ODDS", DONT_COME_LESS},
    {LESS_TEXT, LESS_CODE, "CRAPS_PASS_LINE_ODDS", PASS_LESS},
    {LESS_TEXT, LESS_CODE, "CRAPS_DONT_PASS_LINE_ODDS", DONT_PASS_LESS},
    {"CRAPS_DONT_PASS_LINE_ODDS - there is no base bet for these odds", "", "", DONT_PASS_ODDS_BASE},
    {"", "GS_LOSS_LIMIT_BET_EXCEEDED", "", LOSS_LIMIT},
    {"", "CRAPS_BET_ERR_MORE_THAN_BALANCE", "", BALANCE},
    {"", "CRAPS_BET_ERR_MORE_THAN_MAX", "", MAXIMUM},
    {"", "CRAPS_BET_ERR_TIMING_NOT_COMEOUT", "", NO_POINT},
};

const Kind& kindOf(const std::string& text, const std::string& code, const std::string& pattern) {
    // The fallback if no sign matches. These two messages are compared as a whole, ignoring case,
    // while the signs are case-sensitive parts of a message.
    const Kind* found =
        boost::iequals(text, "wrong bet timing") || boost::iequals(text, "invalid bet place") ? &PLACEMENT : &UNKNOWN;
    // The loop must run to the end, because a later row may be more specific. "Don't Pass Line bet
    // on a come-out roll" also contains the sign of PASS_LINE, so PASS_LINE is found first and
    // then replaced by DONT_PASS_LINE. With these two rows swapped, the wrong message would win.
    for (const auto& sign : SIGNS)
        if (boost::contains(text, sign.text) && boost::contains(code, sign.code) &&
            boost::contains(pattern, sign.pattern))
            found = &sign.kind;
    return *found;
}

}  // namespace

BetFailure::BetFailure(const JSONCrapsBetFail& fail) {
    const std::string text = fail.ErrorMsg();
    const Kind& kind = kindOf(text, fail.ErrorCode(), fail.Pattern());
    const auto filled = [&](std::string pattern) {
        // The server's text goes in last, so a placeholder that happens to be in it is not
        // replaced by the number.
        boost::replace_all(pattern, PLACE, std::to_string(fail.Place.toInt()));
        boost::replace_all(pattern, SERVERS_TEXT, text);
        return pattern;
    };
    title = kind.title;
    seconds = kind.seconds;
    if (kind.status) status = filled(kind.status);
    if (kind.dialog == QUESTION) base = amountIn(text);
    // Without an amount, there is nothing to confirm.
    dialog = filled(kind.dialog == QUESTION && !base ? "\n\n{text}" : kind.dialog);
}

// Takes the digits and commas after the last opening bracket. In "($1,250.00)", the run ends at
// the decimal point, so "1,250" becomes 1250 and the result is 125000 hundredths.
std::optional<double> BetFailure::amountIn(const std::string& text) {
    const size_t bracket = text.rfind('(');
    if (bracket == text.npos) return std::nullopt;
    const size_t first = text.find_first_of("0123456789", bracket), end = text.find(')', bracket);
    // Also covers missing parts: without a digit, `first` is npos, and without a closing bracket,
    // the end of the text is the limit. A digit after the closing bracket doesn't count.
    if (first >= std::min(end, text.size())) return std::nullopt;
    std::string digits = text.substr(first, text.find_first_not_of("0123456789,", first) - first);
    boost::erase_all(digits, ",");
    return toNumber(digits) * 100;
}

}  // namespace craps
