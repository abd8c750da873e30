#pragma once

#include "connection/JSONMessageBase.h"

namespace poker {

/// Checks the seats and cards in a message. Invalid entries of lists, for example with a card 99, are removed and
/// logged. Returns false if a value outside of the lists is invalid.
bool isValid(const JSONMessageBase& message, int numSeats);

}  // namespace poker
