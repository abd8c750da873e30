#pragma once

#include "connection/JSONMessageBase.h"

namespace poker {

/// Takes out of a message's lists what no table can show: a card 99, a seat that the table doesn't have. False when the
/// message itself is of that kind. The log tells of each.
bool isSound(const connection::JSONMessageBase& message, int numSeats);

}  // namespace poker
