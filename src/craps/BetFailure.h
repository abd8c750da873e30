#pragma once

#include "connection/CrapsMessages.h"

namespace craps {

/// The messages for the player when the server rejects a bet.
struct BetFailure {
    explicit BetFailure(const JSONCrapsBetFail& fail);

    /// Empty if only the status line changes.
    std::string title, dialog;
    double seconds = 10;
    /// Empty if the status line doesn't change.
    std::optional<std::string> status;
    /// The amount that an odds bet must have, in hundredths. If set, the dialog asks the player to bet this amount.
    std::optional<double> base;

    /// The amount in brackets at the end of a text, such as "($1,250.00)", in hundredths.
    static std::optional<double> amountIn(const std::string& text);
};

}  // namespace craps
