/*
 * Shows chip packages in the store and checks the texts for their bonus, total and price, then
 * checks how a countdown is written. The first test builds a JSON package per case, with the
 * factor of the offer nested as deep as the item expects it, and removes the row before the next
 * case, so that its texts can't satisfy a later check.
 */
#include "store/BuyPlayChipsItem.h"
#include "store/OfferClock.h"
#include "tests/player/SingleScreen.h"

namespace store {

namespace {

struct ChipStore : SingleScreen {};

TEST_F(ChipStore, AddsTheBonusOfAnOffer) {
    const struct {
        boost::json::value offer;
        const char *bonus, *total;
    } CASES[] = {
        {nullptr, "+0% =", "101"},
        {"2", "+100% =", "202"},
        {"1.5", "+50% =", "151"},
        {"twice", "+0% =", "0.00"},
    };
    for (const auto& [factor, bonus, total] : CASES) {
        boost::json::object pack{{"num_chips", "101"}, {"display_price", "4.99"}};
        // A null factor leaves the bonus entry out altogether, which makes the first case a
        // package without an offer.
        if (!factor.is_null())
            pack["bonusMultiplier"] = {{"offerDefinition", {{"offerVoucherDefinition", {{"valueParam", factor}}}}}};
        const auto row = show<BuyPlayChipsItem>(pack, make<controls::ToggleGroup>(), nullptr, nullptr);
        EXPECT_TRUE(waitForText(bonus));
        EXPECT_TRUE(waitForText(total));
        EXPECT_TRUE(waitForText("$4.99"));
        row->removeFromParent(true);
    }
}

TEST(OfferClock, OmitsDays) {
    EXPECT_EQ(OfferClock::formatTimeMMSS(3'725), "1:02:05");
    // 90,000 seconds are 25 hours; the full day is dropped, which leaves 1:00:00.
    EXPECT_EQ(OfferClock::formatTimeMMSS(90'000), "1:00:00");
}

}  // namespace

}  // namespace store
