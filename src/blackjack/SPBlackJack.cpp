#include "blackjack/SPBlackJack.h"

#include "core/SoundManager.h"
#include "widgets/FontFactory.h"

namespace blackjack {

namespace {

constexpr double MIDDLE = 568, DEALERS_CARDS = 170, PLAYERS_CARDS = 350, BUTTONS = 570;

constexpr std::pair<int, const char*> RESULTS[] = {
    {ACT_WIN, "Win"}, {ACT_PUSH, "Push"}, {ACT_BUST, "Bust"}, {ACT_LOSS, "Loss"}};

}  // namespace

void SPBlackJack::build() {
    const auto picture = [&](const char* name) { return config.assets->texture(name); };
    const SSFonts font = FontFactory::getFont("ArialBold24");
    add<Image>(picture("Tovra_SPBlackJack_bg_felt"));
    cards = add<Sprite>();
    stake = add<ChipStack>(config.chips);
    stake->moveTo(MIDDLE - 150, PLAYERS_CARDS + 40);
    txtResult = add<TextField>(300, 40, "", font);
    txtResult->moveTo(MIDDLE - 150, 242);
    rack = add<ChipRack>(config.chips);
    rack->moveTo(60, BUTTONS);
    rack->offer(config.minBet, config.maxBet);
    topBar = add<TopBar>(TopBarLook{.background = picture("Tovra_SPBlackJack_hud_bg"),
                                    .quit = picture("Tovra_SPBlackJack_QuitButton"),
                                    .options = picture("Tovra_SPBlackJack_OptionsButton"),
                                    .font = font});

    btnDeal = addButton("Tovra_SPBlackJack_hud_deal", MIDDLE);
    btnHit = addButton("Tovra_SPBlackJack_hud_hit", MIDDLE - 80);
    btnStand = addButton("Tovra_SPBlackJack_hud_stand", MIDDLE + 80);
    btnDeal->on(BaseAsset::CLICKED, this, &SPBlackJack::placeBet);
    btnHit->on(BaseAsset::CLICKED, this, [this] { act(ACT_HIT); });
    btnStand->on(BaseAsset::CLICKED, this, [this] { act(ACT_STAND); });
}

std::shared_ptr<TextureButton> SPBlackJack::addButton(const char* picture, double x) {
    const auto button = add<TextureButton>(config.assets->texture(picture));
    button->moveTo(x, BUTTONS);
    button->setVisible(false);
    return button;
}

void SPBlackJack::startHand() {
    cards->removeChildren(true);
    stake->setAmount({});
    btnDeal->setVisible(true);
}

void SPBlackJack::placeBet() {
    btnDeal->setVisible(false);
    txtResult->setText("");
    stake->setAmount(*rack->chosen());
    topBar->setTotalBet(rack->chosen()->clientString());
    dispatch(SEND_BET, *rack->chosen());
}

void SPBlackJack::showCard(const SPBlackJackCardModel& card) {
    const std::string place = std::to_string(card.seatID) + "/" + std::to_string(card.index);
    auto* shown = dynamic_cast<PlayingCard*>(cards->childByName(place));
    if (shown) return shown->turnTo(card.cardValue);
    shown = cards->add<PlayingCard>(config.deck, card.cardValue).get();
    shown->setName(place);
    shown->moveTo(950, 80);
    tween(*shown, 0.3).moveTo(MIDDLE - 40 + 40 * card.index, card.seatID == DEALER ? DEALERS_CARDS : PLAYERS_CARDS);
    core::playSound("spbj_deal");
}

void SPBlackJack::showActions(int allowed) {
    btnHit->setVisible(allowed & ACT_HIT);
    btnStand->setVisible(allowed & ACT_STAND);
}

void SPBlackJack::act(int action) {
    showActions(0);
    dispatch(SEND_ACTION, action);
}

void SPBlackJack::showResult(const ActionUpdate& update) {
    showBalance(update.balance);
    for (const auto& [action, word] : RESULTS)
        if (action == update.action) txtResult->setText(word);
    if (update.action >= ACT_WIN) topBar->setTotalWin(update.amount.clientString());
}

}  // namespace blackjack
