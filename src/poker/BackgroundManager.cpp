/*
 * Draws the background and the table, and shows the table's label and its timed messages.
 * `BackgroundManager` composes the texts and `PokerTable` displays them. Messages wait in
 * `delayedMessages`; `showNextMessage` takes one out, shows it and schedules itself for when its
 * time is over, until the queue is empty and the message is hidden.
 */
#include "poker/BackgroundManager.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/Logger.h"
#include "core/Readers.h"
#include "poker/PokerFontManagerGpu.h"
#include "poker/TableView.h"
#include "widgets/GlobalAssets.h"

namespace poker {

PokerTable::PokerTable(const PokerConfig& config) {
    const Point centre = tableCentre(config);
    addPicture("Poker_Table", centre.x, centre.y);
    const auto logo = addPicture("Poker_Table_Logo", centre.x, centre.y);
    fastLogo = addPicture("Poker_Table_Logo_Fast", centre.x, centre.y);
    // Puts the fast logo directly on top of the other one. With a centre of 300 and heights of 80
    // and 20, y is 250, so its lower edge meets the logo's upper edge at 260.
    fastLogo->setY(std::trunc(centre.y - logo->height() / 2 - fastLogo->height() / 2));
    fastLogo->setVisible(false);

    constexpr double LABEL_ALPHA = 0.25;
    messageBackground = add<NineSliceImage>(GlobalAssets::getTexture("Poker_Table_Notice"), Rectangle{20, 16, 40, 2});
    messageBackground->setVisible(false);
    message = addText(config, centre.y - 90, "");
    label = addText(config, centre.y + 40, "TABLE LABEL");
    label->setAlpha(LABEL_ALPHA);
    // Without the glow, the brown text is hard to read on the dark table.
    label->setGlow({WHITE, 1, 2, 6});
}

std::shared_ptr<Image> PokerTable::addPicture(const char* texture, double x, double y) {
    const auto picture = add<Image>(GlobalAssets::getTexture(texture));
    picture->centerPivot();
    picture->moveTo(x, y);
    return picture;
}

std::shared_ptr<TextField> PokerTable::addText(const PokerConfig& config, double y, const std::string& text) {
    constexpr double WIDTH = 600, HEIGHT = 30;
    const auto field = add<TextField>(WIDTH, HEIGHT, text, config.fontsGpu->fontTableInfo);
    field->setAutoSize(AutoSize::VERTICAL);
    field->moveTo(std::trunc(tableCentre(config).x - WIDTH / 2), std::trunc(y));
    return field;
}

void PokerTable::updateTableLabel(const std::string& text) {
    Logger::log("updateTableLabel " + text);
    label->setText(text);
}

void PokerTable::updateTableMessage(const std::string& text) {
    Logger::log("updateTableMessage " + text);
    message->setText(text);
    messageBackground->setVisible(!text.empty());
    // Without letters there is nothing to measure, and the hidden background can keep its old
    // size.
    if (text.empty()) return;
    constexpr double MARGIN_X = 24, MARGIN_Y = 11;
    // The bounds are relative to the field, so its position is added below. Letters of 200 by 20
    // give a background of 248 by 42.
    const Rectangle letters = message->textBounds();
    messageBackground->moveTo(message->x() + letters.x - MARGIN_X, message->y() + letters.y - MARGIN_Y);
    messageBackground->setWidth(letters.width + 2 * MARGIN_X);
    messageBackground->setHeight(letters.height + 2 * MARGIN_Y);
}

BackgroundManager::BackgroundManager(const PokerConfig& config)
    : table([&] {
          Logger::log("BackgroundManager.onAddedToStage");
          // Added while `table` is being initialized, so that the picture comes before the table.
          add<Image>(GlobalAssets::getTexture("Poker_Background"));
          return add<PokerTable>(config);
      }()),
      config(config) {
    setTouchable(false);
}

void BackgroundManager::updateTableLabel() {
    const boost::json::object& launch = config.gameDescriptor->gameVars;
    std::string text = config.gameDescriptor->gameName;
    // Without both blinds, the label is just the name of the game.
    if (config.smallBlind && config.bigBlind) {
        const auto stake = [&](const char* name) {
            // Drops the fraction and multiplies by 100: a `lowStakes` of 2 becomes an amount of
            // 200.
            const double units = std::trunc(numberOf(at(launch, name)));
            return ChipType(units * 100, config.smallBlind->currency()).clientString();
        };
        if (core::textOf(at(launch, "limit")) == "FL")
            text += "\nStakes " + stake("lowStakes") + "/" + stake("highStakes");
        else
            text += "\nBlinds " + config.smallBlind->clientString() + "/" + config.bigBlind->clientString();
        if (config.ante) text += " Ante " + config.ante->clientString();
        // The currency code `TOUR` is left out of the label.
        if (config.bigBlind->currency() != "TOUR") text += " " + std::string(config.bigBlind->currency());
    }
    // Runs on the finished text, so underscores in the name and in the currency are both replaced.
    boost::replace_all(text, "_", " ");
    table->updateTableLabel(text);
}

void BackgroundManager::updateTableMessage(const TableMessage& message) {
    if (message.text.empty())
        delayedMessages.clear();
    else
        delayedMessages.push_back(message);
    // An empty text takes effect immediately, even while a message is showing. Any other text
    // waits its turn if one is showing.
    if (message.text.empty() || !isDelayActive) showNextMessage();
}

void BackgroundManager::showNextMessage() {
    constexpr double MIN_DURATION = 1000;
    // A direct call from `updateTableMessage` can come while a delayed one is pending. That one
    // would otherwise cut the next message short.
    cancelCall(this, &BackgroundManager::showNextMessage);
    while (!delayedMessages.empty() && delayedMessages.front().timeout <= MIN_DURATION) delayedMessages.pop_front();
    // Messages of at most 1000 ms have been dropped above, even if nothing else was waiting. If
    // none is left, the table's message is hidden.
    isDelayActive = !delayedMessages.empty();
    if (!isDelayActive) return table->updateTableMessage("");
    // Copied, because `pop_front` destroys the element.
    const TableMessage next = delayedMessages.front();
    delayedMessages.pop_front();
    table->updateTableMessage(next.text);
    // Converts milliseconds to whole seconds: 2500 becomes 2. As shorter messages were dropped,
    // the result is at least 1.
    delayedCall(std::trunc(next.timeout / 1000), this, &BackgroundManager::showNextMessage);
}

}  // namespace poker
