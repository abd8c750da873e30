#pragma once

#include "localserver/poker/PokerTable.h"

namespace localserver {

/// A table at which players bet chips from their balance, and can add more while they are seated.
class CashTable : public PokerTable {
public:
    using PokerTable::PokerTable;

protected:
    void onLeave(int seat) override;
    void onHandOver() override;
    void onOrder(int seat, std::string_view id, const boost::json::object& message) override;

private:
    BuyIn rebuyFor(int seat);
    void tellRebuy(int seat);
    void rebuy(int seat, Chips amount);
    void handOver(int seat);
};

}  // namespace localserver
