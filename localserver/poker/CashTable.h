#pragma once

#include "localserver/poker/PokerTable.h"

namespace localserver {

/// A table at which players bet chips from their balance, and can add more while they are seated.
class CashTable : public PokerTable {
public:
    using PokerTable::PokerTable;

    void close() override;

protected:
    void onLeave(int seat) override;
    Chips chipsInPlay(int seat) const override;
    void onHandEnd() override;
    void onPlayerMessage(int seat, std::string_view id, const boost::json::object& message) override;

private:
    BuyIn rebuyLimits(int seat);
    void sendRebuyOffer(int seat);
    void rebuy(int seat, Chips amount);
    void addBoughtChips(int seat);
};

}  // namespace localserver
