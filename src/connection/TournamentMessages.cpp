#include "connection/TournamentMessages.h"

namespace connection {

double JSONTournRebuyInfoAck::AddOnAmount() const {
    const double hundredths = getNumber(getValue(fields().if_contains("AddOnAmount"), "amount"));
    return std::isnan(hundredths) ? 0 : std::trunc(hundredths / 100);
}

}  // namespace connection
