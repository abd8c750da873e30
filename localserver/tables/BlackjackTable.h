#pragma once

#include "localserver/Deck.h"
#include "localserver/GameTable.h"

namespace localserver {

/// Blackjack: one player against the dealer, who stands on 17.
class BlackjackTable : public GameTable {
public:
    /// What is dealt next: the player's first card, the dealer's hidden one, the player's second, the dealer's open
    /// one, and then as they are drawn.
    void next(std::initializer_list<int> cards) { deck.next(cards); }

protected:
    void show(Guest& guest) override;
    void onReady(Guest& guest, int seat) override;
    void onMessage(Guest& guest, std::string_view id, const boost::json::object& message) override;
    void onLeave(int seat) override;

private:
    using Hand = std::vector<int>;
    static constexpr int DEALER = -1;

    void deal(Chips amount);
    void draw(int seat, bool isHidden = false);
    void act(int action);
    void finish();
    void tellResult(int action, Chips amount);

    Deck deck{6};
    Hand player, dealer;
    /// 0 between two hands.
    Chips bet = 0;
};

}  // namespace localserver
