/*
 * Shows the history of claimed rewards as a list, and the details of one reward with a button to
 * cancel it. `loadHistory` starts an empty list and requests the records, which `onHistory` turns
 * into rows. A row refers to its reward by the index in `rewards`, so the list and that vector
 * have to be renewed together. `showDetails` hides the list behind a copy of the chosen row and a
 * details panel. When a cancellation has been answered, the panel dispatches
 * `CANCEL_STORE_REWARD`, and the page closes it and loads the history again.
 */
#include "store/RewardsMyRewards.h"

#include "core/GlobalConfig.h"
#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "platform/controls/Button.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"
#include "store/RewardParts.h"

namespace store {

using boost::json::value;

namespace {

// `DETAILS` is 141. The single row above the details starts at 36 and takes 40 for the header and
// 54 for itself, so it ends at 130 and leaves a gap of 11.
constexpr double LIST = 36, LIST_HEIGHT = 410, HEADER_HEIGHT = 40, ROW_HEIGHT = 54, DETAILS = LIST + 105;
constexpr double BUTTON_WIDTH = 126, BUTTON_HEIGHT = 50;

struct Column {
    const char* title;
    double width;
    int fontSize;
};
// The order must match the cells that `addRow` passes. The last column has no title and holds the
// button, whose width of 126 has to fit into 130.
constexpr Column COLUMNS[] = {
    {"Date", 155, 18}, {"Reward Title", 476, 18}, {"Expiry Date", 135, 18}, {"Status", 120, 14}, {"", 130, 14}};

/// Returns the text from the server if it isn't a valid date.
std::string dateText(const value& date) {
    const auto time = TimeUtil::readDate(textOf(date));
    return time ? TimeUtil::writeDate(*time) : textOf(date);
}

}  // namespace

// ---------------------------------------------------------------- the list

GenericListDescriptor RewardsMyRewards::rewardListDescriptor() {
    GenericListDescriptor descriptor;
    descriptor.width = GlobalConfig::stageWidth - 100;
    descriptor.height = LIST_HEIGHT;
    for (const auto& [title, width, fontSize] : COLUMNS) {
        GenericListItemDescriptor column;
        column.columnID = column.headerText = title;
        column.width = width;
        column.headerHeight = HEADER_HEIGHT;
        column.itemHeight = ROW_HEIGHT;
        column.textureToUse = "ListItem_";
        column.textureHeaderIndex = 0;
        column.textureItem1Index = 1;
        column.textureItem2Index = 2;
        column.fontHeader = plainFont(18, WHITE);
        column.fontItem = plainFont(fontSize);
        column.seperatorAlphaHeader = column.seperatorAlphaItem = 0;
        descriptor.addColumnDescriptor(column);
    }
    return descriptor;
}

void RewardsMyRewards::build() {
    addText(*this, {0, 0, GlobalConfig::stageWidth - 100}, "Status and History of your Rewards", titleFont(24));
    service->on(VozudiService::SUCCESSFUL, this, &RewardsMyRewards::onHistory);
    loadHistory();
}

void RewardsMyRewards::loadHistory() {
    // There is no list yet at the first call. Later the old one has to go along with `rewards`,
    // because its buttons hold indexes into that vector.
    if (history) history->removeFromParent(true);
    rewards.clear();
    history = add<GenericList>(rewardListDescriptor());
    history->setY(LIST);
    service->callGetRewardStoreHistory();
}

void RewardsMyRewards::onHistory(const std::string& text) {
    const value reply = parsed(text);
    if (const auto* const records = at(reply, "payload").if_array())
        for (const value& record : *records) {
            // Rewards without a claim date are left out, so the numbers count the rows and not the
            // records. If the second of three records is unclaimed, row 1 is the third record.
            if (textOf(at(record, "rewardClaimed")).empty()) continue;
            const size_t number = rewards.size();
            rewards.push_back(record);
            // Captures the index and not a reference, because a later `push_back` may move the
            // records.
            addRow(*history, number, "Details", [this, number] { showDetails(number); });
        }
    // Also runs for a reply without records, which leaves a list with just its header.
    history->readjustLayout();
}

// Serves both the history and the single row above the details, which differ in the label and in
// what a tap does.
void RewardsMyRewards::addRow(GenericList& to, size_t number, const char* label, std::function<void()> onTap) {
    const auto button = make<controls::Button>(label);
    button->setSize(BUTTON_WIDTH, BUTTON_HEIGHT);
    // Puts the button's origin at its middle, so the position that it gets in the row is that of
    // its centre.
    button->setPivot(BUTTON_WIDTH / 2, BUTTON_HEIGHT / 2);
    button->on(controls::Button::TRIGGERED, this, std::move(onTap));
    const value& reward = rewards[number];
    to.addRow(number, {dateText(at(reward, "rewardClaimed")), textOf(at(reward, "displayTitle")),
                       dateText(at(reward, "rewardExpire")), textOf(at(reward, "customerRewardStatus")), button});
}

void RewardsMyRewards::showDetails(size_t number) {
    // Has to come before the list is hidden, because it makes the list visible again.
    closeDetails();
    history->setVisible(false);
    chosen = add<GenericList>(rewardListDescriptor());
    chosen->setY(LIST);
    addRow(*chosen, number, "Close", [this] { closeDetails(); });
    details = add<RewardsMyRewardsDetails>(rewards[number], pictures);
    details->setY(DETAILS);
    details->on(RewardsMyRewardsDetails::CANCEL_STORE_REWARD, this, [this] {
        closeDetails();
        loadHistory();
    });
}

// Can be called with nothing open: the members are then null, and the list just becomes visible.
// Each member is emptied before its object is removed, so no stale pointer is left behind.
void RewardsMyRewards::closeDetails() {
    if (const auto row = std::exchange(chosen, nullptr)) row->removeFromParent(true);
    if (const auto panel = std::exchange(details, nullptr)) panel->removeFromParent(true);
    history->setVisible(true);
}

// ---------------------------------------------------------------- details of a reward

void RewardsMyRewardsDetails::build() {
    constexpr double COLUMN_X = 326, COLUMN_WIDTH = 700, TEXT_HEIGHT = 254, TERMS = 322;
    frame = add<RewardFrame>(300, 280);
    addText(*this, {COLUMN_X, 0, COLUMN_WIDTH, HorizontalAlign::LEFT, 36}, textOf(at(reward, "displayTitle")),
            titleFont(26));
    add<Quad>(COLUMN_WIDTH, 2, TovraVozudiColors::LIGHT_BROWN)->moveTo(COLUMN_X, 38);
    const auto text = add<RewardText>(COLUMN_WIDTH, TEXT_HEIGHT, reward);
    text->moveTo(COLUMN_X, 48);
    // There is no button for a reward that is cancelled or can't be cancelled.
    if (const auto button = makeCancelButton()) text->addBelow(button);

    const auto here = add<LinkText>(200, 24, "Click here for rewards", TTFonts::LATO, 18, TovraVozudiColors::BROWN,
                                    TovraVozudiColors::BROWN);
    here->removeUnderline();
    here->moveTo(COLUMN_X, TERMS - 12);
    here->on(BaseAsset::CLICKED, this, openTerms);
    // Placed by the width of the first link's text, not by the 200 given to that link, so the gap
    // between the two is 12.
    addTermsLink(*this, {COLUMN_X + here->label->width() + 12, TERMS - 12});

    service->on(VozudiService::SUCCESSFUL, this, &RewardsMyRewardsDetails::onReply);
    // `btnCancel` is set by then, because it is the tap on it that sends the request. The panel
    // stays open, so the button must work again for another try.
    service->on(VozudiService::FAILED, this, [this] {
        btnCancel->setTouchable(true);
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "Sorry, a problem occurred while completing your request."});
    });
    // Shows a picture that is already loaded without waiting. If there is none yet, the frame
    // stays empty until the call below reports back, and if there is one, the second `show` has no
    // effect.
    showImage();
    pictures->loadOne(pictureFile(), this, &RewardsMyRewardsDetails::showImage);
}

std::string RewardsMyRewardsDetails::pictureFile() const {
    const std::string thumbnail = textOf(at(reward, "thumbnailImage"));
    return thumbnail.empty() ? textOf(at(reward, "mainImage")) : thumbnail;
}

void RewardsMyRewardsDetails::showImage() { frame->show(pictures->find(pictureFile())); }

/// Null if the reward is already cancelled or can never be cancelled. For an expired reward, a button without a
/// function.
std::shared_ptr<TextureButton> RewardsMyRewardsDetails::makeCancelButton() {
    if (textOf(at(reward, "customerRewardStatus")) == "CANCELLED" || !isFlagSet(at(reward, "isPurchasable")))
        return nullptr;
    const auto expiry = TimeUtil::readDate(textOf(at(reward, "rewardExpire")));
    // The expiry is in seconds and the current time in milliseconds, hence the factor. A date that
    // can't be read doesn't count as expired, so such a reward gets the working button.
    if (expiry && double(*expiry) * 1000 < TimeUtil::currentTimeStamp()) {
        const auto expiredButton = make<TextureButton>("rewards_not_cancelable_button");
        expiredButton->setScale(1);
        return expiredButton;
    }
    btnCancel = make<TextureButton>("cancel_button");
    btnCancel->on(BaseAsset::CLICKED, this, [this] {
        // A second request would replace the first.
        btnCancel->setTouchable(false);
        service->callRewardStoreCancel(textOf(at(reward, "customer_reward_id")));
    });
    return btnCancel;
}

// Any reply leads to a reload, even one that refuses the cancellation, so the list shows the
// status that the server has now.
void RewardsMyRewardsDetails::onReply(const std::string& text) {
    const value reply = parsed(text);
    if (textOf(at(reply, "code")) == "CANCEL_CONFIRMATION_FAILED")
        DialogManager::getInstance().showGpuMessageDialog({.text = "Sorry, this reward is not cancelable."});
    // Comes last, because the page removes this panel in response.
    dispatch(CANCEL_STORE_REWARD);
}

}  // namespace store
