/*
 * Takes the player from a reward in the catalogue to the claim for it, in two steps that share the
 * JSON item. The details page shows picture, price and text, and its next button replaces the text
 * with the confirmation once the terms are accepted. The confirmation collects the email address
 * and sends the claim. Success opens another dialog, while a refusal shows a message and then
 * dispatches an event that bubbles up through the details page.
 */
#include "store/RewardsStoreDetails.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "core/Refusal.h"
#include "core/StringUtil.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"
#include "shell/OptIn.h"
#include "shell/SceneEvents.h"
#include "store/RewardParts.h"

namespace store {

namespace {

/// The right column, beside the picture.
constexpr double COLUMN_X = 326, COLUMN_WIDTH = 700, LAST_ROW = 436;
constexpr double PICTURE_WIDTH = 300, PICTURE_HEIGHT = 280;

constexpr Refusal PURCHASE_REFUSALS[] = {
    {"INSUFFICIENT_FUNDS", "Sorry, You do not have enough points to make that purchase."},
    {"MaxAwardExceeded",
     "Sorry, This reward exceeds your maximum allowed Added Play for this month.\n\nPlease choose a lower amount or "
     "try again next month."},
    {"AddedPlayIsZero",
     "Sorry, You have redeemed your maximum allowed Added Play for this month.\n\nPlease try again next month."},
};
// Also used when the service fails and there is no reply to search for a known code.
constexpr const char* DEFAULT_REFUSAL =
    "Sorry, there seems to be an issue with the rewards store at the moment.\n\nPlease try again later or if the "
    "problem persists please contact customer support";

}  // namespace

// ---------------------------------------------------------------- details

void RewardsStoreDetails::build() {
    frame = add<RewardFrame>(PICTURE_WIDTH, PICTURE_HEIGHT);
    addPrice();
    addDescription();
    addTerms();
    // Shows what find returns now, and loadOne gets showImage as its callback to show the picture
    // again. Both need the frame, so it is made first.
    showImage();
    pictures->loadOne(textOf(at(item, "thumbnailImage")), this, &RewardsStoreDetails::showImage);
}

void RewardsStoreDetails::showImage() { frame->show(pictures->find(textOf(at(item, "thumbnailImage"))), true); }

void RewardsStoreDetails::addPrice() {
    constexpr double BOX = PICTURE_HEIGHT + 10, BOX_HEIGHT = 48, MAX_PRICE_WIDTH = 92;
    const auto box = add<Quad>(PICTURE_WIDTH, BOX_HEIGHT, TovraVozudiColors::BROWN);
    box->setY(BOX);
    addText(*this, {12, BOX + 12, 180, HorizontalAlign::LEFT}, "Rewards Points:", plainFont(20, WHITE));
    // The price is cut to whole points, so 1250.7 is shown as 1,250.
    const auto price = add<TextField>(10, 10, StringUtil::injectCommas(std::trunc(numberOf(at(item, "pointsPrice")))),
                                      titleFont(26, WHITE));
    price->setAutoSize(AutoSize::BOTH);
    // Shrinks a long price but never enlarges a short one: a width of 115 gives a scale of 0.8.
    // This comes before moveTo, because the right alignment and the icon's place depend on the
    // final width.
    price->setScale(std::min(1.0, MAX_PRICE_WIDTH / price->width()));
    price->moveTo(PICTURE_WIDTH - 12 - price->width(), BOX + (BOX_HEIGHT - price->height()) / 2);
    const auto icon = add<Image>(pictures->texture("imgRPIcon"));
    icon->moveTo(price->x() - 6 - icon->width(), BOX + (BOX_HEIGHT - icon->height()) / 2);

    const double level = BOX + BOX_HEIGHT + 12;
    addText(*this, {0, level, 200, HorizontalAlign::LEFT}, "Tovra Privileges Level:", plainFont(18));
    addText(*this, {PICTURE_WIDTH - 120, level, 120, HorizontalAlign::RIGHT}, textOf(at(item, "CardLevel")),
            plainFont(18));
}

void RewardsStoreDetails::addDescription() {
    description = add<Sprite>();
    description->setX(COLUMN_X);
    const auto name = addText(*description, {0, 0, COLUMN_WIDTH, HorizontalAlign::LEFT, 60},
                              textOf(at(item, "displayTitle")), titleFont(30));
    // The height of the texts varies, so each part is placed by the measured bottom of the one
    // above it.
    const auto summary =
        addText(*description, {0, name->textBounds().bottom() + 4, COLUMN_WIDTH, HorizontalAlign::LEFT, 100},
                textOf(at(item, "summaryDescription")), plainFont(20));
    const double rule = summary->y() + summary->textBounds().bottom() + 10;
    description->add<Quad>(COLUMN_WIDTH, 2, TovraVozudiColors::LIGHT_BROWN)->setY(rule);
    // Gets the space that is left, so it ends at 400 whatever the length of the texts above. With
    // the rule at 100 it starts at 110 and is 290 high.
    description->add<RewardText>(COLUMN_WIDTH, LAST_ROW - 46 - rule, item)->setY(rule + 10);
}

void RewardsStoreDetails::addTerms() {
    // A sold-out reward gets neither the button nor the check box, so it can't be claimed from
    // here.
    if (textOf(at(item, "rewardStatus")) == "SOLD_OUT") {
        addText(*description, {0, LAST_ROW - 12, COLUMN_WIDTH, HorizontalAlign::LEFT}, "This reward is out of stock.",
                titleFont(24));
        return;
    }
    const auto btnNext = addButton(*description, pictures->texture("btnNext"), {COLUMN_WIDTH - 90, LAST_ROW}, this,
                                   &RewardsStoreDetails::onNext);
    btnNext->setEnabled(false);
    const auto agreement = description->add<CheckBox>("checkbox_off", "checkbox_on", plainFont(18));
    agreement->setText("I have read and agree to all");
    agreement->setY(LAST_ROW);
    // The handler captures raw pointers, since a shared pointer to the box in the box's own
    // handler would keep it from ever being freed.
    agreement->on(BaseAsset::CLICKED, this,
                  [btnNext = btnNext.get(), box = agreement.get()] { btnNext->setEnabled(box->isChecked()); });
    // The check box must have its text by now, because the link is placed by its measured width.
    const auto link = addTermsLink(*description, {agreement->width() + 8, 0});
    link->setY(LAST_ROW - link->label->height() / 2);
}

void RewardsStoreDetails::onNext() {
    if (UserInfo::getInstance().rewardsAccountId.empty())
        return void(dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "RewardsStoreConnectDialog"}));
    // Only the right column is swapped. Picture, price and card level belong to the page itself
    // and remain visible.
    description->setVisible(false);
    add<RewardsStoreConfirmation>(item, pictures)->setX(COLUMN_X);
}

// ---------------------------------------------------------------- confirmation

void RewardsStoreConfirmation::build() {
    const auto& user = UserInfo::getInstance();
    addMark(20, "Your Tovra Privileges Number is connected", true);
    cardNumber = addField(44, user.rewardsAccountId);
    cardNumber->setEditable(false);

    // A placeholder address counts as none: the mark stays off, the field empty and the confirm
    // button disabled.
    const bool isKnown = !user.email.empty() && !user.hasPlaceholderEmail();
    emailMark = addMark(134, "Receipt Email Address on file:", isKnown);
    email = addField(158, isKnown ? user.email : "");
    email->ignoreSpaces();
    // An address that the server has accepted may still be invalid. Then the player can correct it here.
    email->setEditable(!isKnown || !StringUtil::isEmail(user.email));
    // Attached after addField has set the text, as btnConfirm doesn't exist yet. Any text enables
    // the button; the address itself is checked in onConfirm.
    email->on(controls::Control::CHANGE, this, [this] { btnConfirm->setEnabled(!email->text().empty()); });
    addText(*this, {0, 216, COLUMN_WIDTH, HorizontalAlign::LEFT}, "This email is attached to your account.",
            plainFont(18, TovraVozudiColors::LIGHT_BROWN));

    double y = 270;
    for (const char* notice :
         {"* Your ID and Tovra Privileges Card must match in order to redeem your reward.",
          "* Confirmation will be sent to your email.", "* You must be 21 years or older to participate."}) {
        addText(*this, {0, y, COLUMN_WIDTH, HorizontalAlign::LEFT}, notice, plainFont(18));
        y += 30;
    }
    btnConfirm = addButton(*this, pictures->texture("btnConfirm"), {COLUMN_WIDTH - 90, LAST_ROW}, this,
                           &RewardsStoreConfirmation::onConfirm);
    btnConfirm->setEnabled(isKnown);

    service->on(VozudiService::SUCCESSFUL, this, &RewardsStoreConfirmation::onReply);
    // The null pointer becomes a JSON null, which stands for the missing reply.
    service->on(VozudiService::FAILED, this, [this] { refuse(nullptr); });
}

// A disabled check box serves as an indicator that the code can change but the player can't.
std::shared_ptr<CheckBox> RewardsStoreConfirmation::addMark(double y, const std::string& text, bool isChecked) {
    const auto mark = add<CheckBox>("checkbox_off", "checkbox_on", plainFont(20));
    mark->setText(text);
    mark->setY(y);
    mark->setChecked(isChecked);
    mark->setEnabled(false);
    return mark;
}

std::shared_ptr<TovraFormTextInput> RewardsStoreConfirmation::addField(double y, const std::string& text) {
    const auto field = add<TovraFormTextInput>();
    field->setSize(460, 50);
    field->setY(y);
    field->setText(text);
    return field;
}

void RewardsStoreConfirmation::onConfirm() {
    // An address that fails the check stops here, before anything is locked or sent.
    if (!isEmailValid(email->text())) return;
    emailMark->setChecked(true);
    btnConfirm->setEnabled(false);
    // The field is locked together with the button, because an edit would run the CHANGE handler
    // and enable the button again. Neither is unlocked later, so a confirmation page sends its
    // claim only once.
    email->setEditable(false);
    service->callRewardStoreClaim(cardNumber->text(), textOf(at(item, "id")), email->text());
    dispatchBubbling(REWARDS_PURCHASE_SENT);
}

void RewardsStoreConfirmation::onReply(const std::string& text) {
    const boost::json::value reply = parsed(text);
    if (!isFlagSet(at(reply, "result"))) return refuse(reply);
    Logger::log("REWARDS STORE PURCHASE SUCCESS = " + serialize(item));
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE,
                     {.scene = "RewardsStorePurchaseSuccessDialog", .templateData = item});
}

/// The points may have been spent even if there was no clear reply. So return to the catalogue instead of letting
/// the player try again.
void RewardsStoreConfirmation::refuse(const boost::json::value& reply) {
    const char* const known = Refusal::textFor(reply, PURCHASE_REFUSALS);
    DialogManager::getInstance().showGpuMessageDialog({.text = known ? known : DEFAULT_REFUSAL});
    // The store removes this page on the event, so the event is held back until the message has
    // been closed.
    whenClear("GPU", this, [this] { dispatchBubbling(REWARDS_PURCHASE_COMPLETE); });
    Logger::log("REWARDS STORE PURCHASE FAILED");
}

}  // namespace store
