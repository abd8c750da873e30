#pragma once

#include "connection/CrapsMessages.h"

namespace craps {

/// What the player is told of a refused bet.
struct BetFailure {
    explicit BetFailure(const connection::JSONCrapsBetFail& fail);

    /// None for what only the status line tells.
    std::string title, dialog;
    double seconds = 10;
    /// Nothing when the status line stays as it is.
    std::optional<std::string> status;
    /// What the odds must be, in hundredths, if the player agrees to it. It makes the dialog a question.
    std::optional<double> base;

    /// The amount that a text ends with in brackets, "($1,250.00)", in hundredths.
    static std::optional<double> amountIn(const std::string& text);
};

}  // namespace craps
