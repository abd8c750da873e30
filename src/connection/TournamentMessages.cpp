/*
 * Reads the add-on size from a nested field of the rebuy offer.
 */
#include "connection/TournamentMessages.h"

#include "core/Readers.h"

namespace connection {

double JSONTournRebuyInfoAck::AddOnAmount() const {
    // The amount arrives in hundredths and any fraction is cut off, not rounded: 150075 gives
    // 1500.
    return std::trunc(numberOf(at(fields(), "AddOnAmount", "amount")) / 100);
}

}  // namespace connection
