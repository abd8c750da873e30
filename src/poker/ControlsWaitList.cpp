/*
 * Polls the server for a table's wait list while the panel is visible, and shows the length, the
 * player's position and the one button that applies. show() starts the cycle: each check, whether
 * it succeeds or fails, schedules the next, and hide() breaks it. Joining and leaving update the
 * local WaitListManager at once, and the reply triggers a new check that brings the panel back in
 * line with the server. The buttons stay hidden until a check has shown which one fits.
 */
#include "poker/ControlsWaitList.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/ViewportEvent.h"
#include "managers/WaitListManager.h"
#include "platform/display/Image.h"
#include "poker/PokerFontManagerGpu.h"
#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

/// Wait lists are on the server that has the players' accounts.
std::shared_ptr<RestServiceWaitList> makeService() {
    // Creates a new service on each call, so the three members never share one.
    return make<RestServiceWaitList>(ApplicationConfig::instance().value("appBaseURL"));
}

}  // namespace

ControlsWaitList::ControlsWaitList(const PokerConfig& config)
    : config(config),
      btnJoinWaitList(add<ActionButton>(config, entryOf(config.layout->controlWaitList, "btnJoin"))),
      btnLeaveWaitList(add<ActionButton>(config, entryOf(config.layout->controlWaitList, "btnLeave"))),
      checkWaitListService(makeService()),
      joinWaitListService(makeService()),
      leaveWaitListService(makeService()) {
    Logger::log("ControlsWaitList.onAddedToStage");
    // Places the texts relative to the leave button, so the buttons must exist by now.
    addInfo();
    btnJoinWaitList->on(BaseAsset::CLICKED, this, [this] {
        // Hidden at once, so a second tap can't send the request again. The next successful check
        // decides which button returns.
        btnJoinWaitList->setVisible(false);
        joinWaitListService->joinPokerTableWaitList(table());
        // Don't wait for the reply: it may be lost, or the player may leave the table before it arrives.
        WaitListManager::getInstance().joinWaitList(table());
    });
    btnLeaveWaitList->on(BaseAsset::CLICKED, this, [this] {
        btnLeaveWaitList->setVisible(false);
        leaveWaitListService->leavePokerTableWaitList(table());
        WaitListManager::getInstance().leaveWaitList(table());
    });
    checkWaitListService->on(WebService::SUCCESSFUL, this, &ControlsWaitList::onCheckWaitListSuccess);
    // A failed check still schedules the next one, so polling survives an interruption.
    checkWaitListService->on(WebService::FAILED, this, &ControlsWaitList::checkLater);
    joinWaitListService->on(WebService::SUCCESSFUL, this, &ControlsWaitList::onJoined);
    // After a failed join, the server is asked for the real state, which also brings a button
    // back.
    joinWaitListService->on(WebService::FAILED, this, &ControlsWaitList::checkWaitList);
    leaveWaitListService->on(WebService::SUCCESSFUL, this, &ControlsWaitList::onLeft);
    // Reverses the local leaveWaitList() call made at the tap, then asks the server.
    leaveWaitListService->on(WebService::FAILED, this, [this] {
        // The player may still be on the list.
        WaitListManager::getInstance().joinWaitList(table());
        checkWaitList();
    });
    setVisible(false);
}

void ControlsWaitList::addInfo() {
    constexpr double WIDTH = 300, HEIGHT = 60, INFO_OFFSET = 280;
    const auto container = add<Sprite>();
    container->moveTo(btnLeaveWaitList->x() + INFO_OFFSET, btnLeaveWaitList->y());
    container->setTouchable(false);
    container->add<Image>(GlobalAssets::getTexture("Poker_WaitList_Panel"))->centerPivot();
    // Goes through pointers to the two members, so that both are created with the same size, font
    // and pivot.
    for (auto* const line : {&txtWaitListSize, &txtWaitListPosition}) {
        *line = container->add<TextField>(WIDTH, HEIGHT / 2, "", config.fontsGpu->fontWaitList);
        (*line)->centerPivot();
    }
    updateInfo();
}

void ControlsWaitList::updateInfo() {
    constexpr double LINE_SPACING = 10;
    // With position 3, the lines are at -10 and 10 around the panel's centre. Without a position,
    // the second line is empty and the first moves to 0.
    const bool isWaiting = waitListPosition > 0;
    txtWaitListSize->setText("Players on wait list: " + std::to_string(waitListLength));
    txtWaitListPosition->setText(isWaiting ? "Your position: " + std::to_string(waitListPosition) : "");
    txtWaitListSize->setY(isWaiting ? -LINE_SPACING : 0);
    txtWaitListPosition->setY(LINE_SPACING);
}

void ControlsWaitList::show() {
    // Must come before checkWaitList(), which sends nothing while the panel is hidden.
    setVisible(true);
    hideButtons();
    checkWaitList();
}

// Stops both the timer and a running check, so no late reply can bring the buttons back. A join or
// leave request continues, but the check after its reply does nothing while the panel is hidden.
void ControlsWaitList::hide() {
    cancelCall(this, &ControlsWaitList::checkWaitList);
    checkWaitListService->stopRequest();
    setVisible(false);
    hideButtons();
}

void ControlsWaitList::hideButtons() {
    btnJoinWaitList->setVisible(false);
    btnLeaveWaitList->setVisible(false);
}

// ---------------------------------------------------------------- polling

void ControlsWaitList::checkWaitList() {
    // Drops the scheduled check, as this one replaces it. Otherwise each join or leave would add
    // another polling cycle.
    cancelCall(this, &ControlsWaitList::checkWaitList);
    if (isVisible()) checkWaitListService->getPokerTableWaitList(table());
}

void ControlsWaitList::checkLater() {
    // In seconds.
    constexpr double INTERVAL = 30;
    delayedCall(INTERVAL, this, &ControlsWaitList::checkWaitList);
}

void ControlsWaitList::onCheckWaitListSuccess(const std::string& text) {
    // Scheduled before the reply is read, so the next check doesn't depend on its content.
    checkLater();
    Logger::log("ControlsWaitList.onCheckWaitListSuccess " + text);
    const boost::json::value reply = parsed(text);
    // A null field keeps the number from the previous reply.
    const auto read = [&](const char* field, int& value) {
        if (const auto& number = at(reply, field); !number.is_null()) value = integerOf(number);
    };
    read("numWaiting", waitListLength);
    read("position", waitListPosition);
    // The conditions are opposites, so exactly one button is visible: position 2 shows "leave", 0
    // or -1 shows "join".
    btnLeaveWaitList->setVisible(waitListPosition > 0);
    btnJoinWaitList->setVisible(waitListPosition <= 0);
    updateInfo();
}

// ---------------------------------------------------------------- joining and leaving

void ControlsWaitList::onJoined() {
    // The event is sent only once the server has confirmed, unlike the local list, which changes
    // at the tap.
    ViewportEvent().fireJoinWaitListEvent(table());
    checkWaitList();
}

void ControlsWaitList::onLeft() {
    ViewportEvent().fireLeaveWaitListEvent(table());
    checkWaitList();
}

}  // namespace poker
