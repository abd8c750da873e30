/*
 * Redeems a coupon code in two dialogs that share one frame. The first sends the code and locks
 * its form until a refusal, a failure or a reply without an award unlocks it. A reply with an
 * award launches the second dialog and passes the payload on as its template data. The second
 * shows the amount and requests the new balance when it closes.
 */
#include "store/CouponCodeDialog.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/DialogParts.h"

namespace store {

namespace {

constexpr double CODE_WIDTH = 400, CODE_HEIGHT = 54;

}  // namespace

void CouponScene::addFrame(const std::string& text) {
    addDialogBG(800, 400, TovraVozudiDialogAssets::getGpuBG);
    addText(*this, {LEFT + 60.0, TOP + 38.0, 680}, "GET YOUR COUPON ON!", titleFont(40));
    const auto icon = add<Image>(GlobalAssets::getTexture("coupon_icon"));
    icon->moveTo(LEFT - 6, TOP - 6);
    icon->setTouchable(false);
    addText(*this, {LEFT + 80.0, TOP + 112.0, 640}, text, plainFont(28));
    addCloseButton();
}

void CouponCodeDialog::build() {
    service->on(VozudiService::SUCCESSFUL, this, &CouponCodeDialog::onReply);
    service->on(VozudiService::FAILED, this, &CouponCodeDialog::enableForm);
    addFrame("If you have a play chip code\nfrom us, enter it here:");

    code = add<TovraFormTextInput>();
    code->setSize(CODE_WIDTH, CODE_HEIGHT);
    code->moveTo(CENTER_X - CODE_WIDTH / 2, TOP + 204);
    // The handler uses btnRedeem, which is created on the next line, so the text must not change
    // before then.
    code->on(controls::Control::CHANGE, this, [this] { btnRedeem->setEnabled(!code->text().empty()); });
    btnRedeem = addButton(*this, "redeem_button", {double(CENTER_X), BOTTOM - 74.0}, this, &CouponCodeDialog::onRedeem);
    btnRedeem->setEnabled(false);
}

void CouponCodeDialog::onRedeem() {
    service->callRedeemCoupon(code->text());
    code->setEnabled(false);
    btnRedeem->setEnabled(false);
}

void CouponCodeDialog::onReply(const std::string& text) {
    const boost::json::value reply = parsed(text);
    // A non-empty code in the reply means a refusal, so it is checked before the payload. With
    // neither a code nor a payload, the form is just unlocked.
    if (const std::string why = textOf(at(reply, "code")); !why.empty()) return refuse(why);
    const auto& award = at(reply, "payload");
    if (award.is_null()) return enableForm();
    dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "CouponCodeRedeemedDialog", .templateData = award});
}

void CouponCodeDialog::refuse(const std::string& why) {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = why == "CUSTOMER_COUPON_LIMIT_EXCEEDED"
                     ? "The coupon code " + code->text() + " has already been redeemed."
                     : "Invalid coupon code."});
    // The message above quotes the entered code, so the field is cleared only afterwards. As it is
    // then empty, enableForm leaves the redeem button disabled.
    code->setText("");
    enableForm();
}

void CouponCodeDialog::enableForm() {
    code->setEnabled(true);
    btnRedeem->setEnabled(!code->text().empty());
}

void CouponCodeRedeemedDialog::init(const boost::json::value& award) {
    TemplateDialogScene::init(award);
    addFrame("You have redeemed " + StringUtil::injectCommas(numberOrNaN(at(award, "awardAmount"))) +
             " free play chips from your friends at Tovra Casino, Spa and Resort.");
    addButton(*this, "okay_button", {double(CENTER_X), BOTTOM - 74.0}, this, [this] { close(); });
}

void CouponCodeRedeemedDialog::close() {
    UserInfo::getInstance().requestCustomerBalance();
    CouponScene::close();
}

}  // namespace store
