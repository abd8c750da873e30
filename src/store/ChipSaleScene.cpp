/*
 * Follows up a completed chip purchase: it requests the new balance, confirms the purchase in a
 * message and, once that is cleared, calls onMessageClosed. The message names only the first
 * grant's chips, or no amount if that is empty.
 */
#include "store/ChipSaleScene.h"

#include "core/Readers.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace store {

void ChipSaleScene::onBought(const boost::json::value& payload) {
    UserInfo::getInstance().requestCustomerBalance();
    const auto* const grants = payload.if_array();
    const std::string chips = grants && !grants->empty() ? textOf(at(grants->front(), "chip_grant")) : std::string();
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = chips.empty() ? "Your chip purchase was successful."
                               : "Your purchase of " + chips + " chips was successful."});
    whenClear("GPU", this, &ChipSaleScene::onMessageClosed);
}

}  // namespace store
