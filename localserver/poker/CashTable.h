#pragma once

#include "localserver/poker/PokerTable.h"

namespace localserver {

/// Its players bring chips of their own, and may bring more while they play.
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
