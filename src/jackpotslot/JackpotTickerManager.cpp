/*
 * Shows the three jackpots as amounts that count up to the latest values from the table, and a
 * banner that scrolls news of other players' wins. Each update starts new counts, timed by the gap
 * since the update before it. If a value falls below the amount shown, the jackpot was won, and
 * SlotsJackpotManager is asked for news, which arrives in onJackpotWon. Disabling the updates ends
 * the counts and hides the banner.
 */
#include "jackpotslot/JackpotTickerManager.h"

#include "core/Logger.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

/// In hundredths: if there is no amount yet or a jackpot drops, counting starts this far below the new amount.
constexpr double COUNT_RANGES[] = {100, 50, 25};
// The first count has no earlier update to be timed by and takes a fixed time. Later ones last a
// fifth longer than the previous gap, so the amounts keep moving if the next update is a little
// late.
constexpr double FIRST_COUNT_SECONDS = 20, COUNT_TIME_FACTOR = 1.2;
constexpr Rectangle TICKER{158, 76, 706, 40};
constexpr double SCROLL_SECONDS = 12;

}  // namespace

void JackpotTickerManager::build() {
    Logger::log("JackpotTickerManager.validateAssets()");
    setTouchable(false);
    addImage(*this, config.textureManager.game_logo, config.layout.gameLogo);
    addJackpots();
    addBanner();
    auto& manager = SlotsJackpotManager::getInstance();
    // Attached before init, so that a win reported during init is heard too.
    manager.on(SlotsJackpotManager::JACKPOT_WON, this, &JackpotTickerManager::onJackpotWon);
    manager.init(true);
}

void JackpotTickerManager::addJackpots() {
    const auto& textures = config.textureManager;
    const auto& fonts = config.fontManager;
    const std::array plates{textures.smallJackpot_bg, textures.mediumJackpot_bg, textures.largeJackpot_bg};
    const std::array<SSFonts, 3> faces{fonts.fontJackpotSmall, fonts.fontJackpotMedium, fonts.fontJackpotLarge};
    for (size_t i = 0; i < amounts.size(); ++i) {
        addImage(*this, plates[i], config.layout.jackpotBg[i]);
        const Rectangle& box = config.layout.jackpotTxt[i];
        // The currency is read from firstAmount when the text is formatted, so it may arrive
        // later, with the first update. Amounts of zero or less show nothing, which keeps the
        // boxes blank until then.
        amounts[i] = add<CountingText>(box.width, box.height, faces[i], [this](double amount) {
            return amount > 0 ? config.decimals(amount, firstAmount) : "";
        });
        amounts[i]->moveTo(box.x, box.y);
    }
}

void JackpotTickerManager::addBanner() {
    banner = add<Sprite>();
    // Cuts off the message to the left and right of the band, where each scroll begins and ends.
    banner->setClipRect(Rectangle{TICKER.x, TICKER.y, TICKER.width, 50});
    banner->setVisible(false);
    const auto band = banner->add<Quad>(TICKER.width, TICKER.height, BLACK);
    band->moveTo(TICKER.x, TICKER.y);
    band->setAlpha(0.5);
    txtJackpotWon = addText(*banner, TICKER, config.fontManager.fontJackpotWonTicker);
    // The field takes the width of its text, which scroll needs to know how far to move.
    txtJackpotWon->setAutoSize(AutoSize::HORIZONTAL);
}

// ---------------------------------------------------------------- amounts

void JackpotTickerManager::updateAmounts(const JackpotAmountData& targets) {
    // The old counts are stopped first, so that they don't run on beside the new ones.
    stopUpdateAmounts();
    const int64_t now = millisecondsSinceStart();
    // An update 10 seconds after the last one gives 1.2 * 10000 / 1000 = 12 seconds.
    const double seconds =
        lastUpdateTime ? COUNT_TIME_FACTOR * double(now - *lastUpdateTime) / 1000 : FIRST_COUNT_SECONDS;
    if (!lastUpdateTime) firstAmount = targets.front();
    lastUpdateTime = now;
    for (size_t i = 0; i < amounts.size(); ++i) {
        CountingText& amount = *amounts[i];
        const double target = targets[i].value(), shown = amount.amount();
        // If the first jackpot shows 5000 and the target is 1000, it restarts at 900; if it shows
        // 900, it goes on from there. The variable shown keeps the old amount for the test below.
        if (shown == 0 || shown > target) amount.setAmount(target - COUNT_RANGES[i]);
        // The jackpot was won. The manager requests the winner's name.
        if (shown > target) SlotsJackpotManager::getInstance().updateJackpots();
        // While updates are disabled no count starts, though the time of the update has been
        // noted.
        if (updatesEnabled) amount.countTo(target, seconds).ease(linear);
    }
}

void JackpotTickerManager::stopUpdateAmounts() {
    for (const auto& amount : amounts) Loop::instance().schedule().cancelTweens(amount.get());
}

void JackpotTickerManager::setUpdatesEnabled(bool enabled) {
    updatesEnabled = enabled;
    if (enabled) return;
    // Completed and not just cancelled, so that the amounts end on their targets.
    for (const auto& amount : amounts) Loop::instance().schedule().completeAll(amount.get());
    cancelAll(txtJackpotWon.get());
    banner->setVisible(false);
}

// ---------------------------------------------------------------- winners

void JackpotTickerManager::onJackpotWon(const SlotsJackpotManager::Win& win) {
    // Until the table has reported the name of a guest, the news may be about the guest's own win.
    const bool isNameKnown = !config.nickname.empty() || !config.userName.empty();
    // The winner may be reported under either name, so both are compared.
    const bool isPlayer = win.winnerName == config.nickname || win.winnerName == config.userName;
    if (!isNameKnown || isPlayer || !updatesEnabled) return;
    txtJackpotWon->setText(win.message);
    banner->setVisible(true);
    scroll(2);
}

void JackpotTickerManager::scroll(int rounds) {
    // Counts the passes left: scroll(2) leads to scroll(1) and then to scroll(0), which hides the
    // banner.
    if (rounds == 0) return banner->setVisible(false);
    txtJackpotWon->setX(TICKER.x + TICKER.width);
    // The text moves until its right end has passed the band's left edge: 300 wide, it goes from
    // 864 to 158 - 300 = -142. The time is fixed, so a longer message moves faster.
    tween(*txtJackpotWon, SCROLL_SECONDS).x(TICKER.x - txtJackpotWon->width()).ease(linear).then(this, [this, rounds] {
        scroll(rounds - 1);
    });
}

}  // namespace jackpotslot
