/*
 * Shows one page of friends at a time and sends a gift to those the player has ticked. A page
 * arrives in two asynchronous steps: the native layer delivers the friends to onPage, which asks
 * listService who may get a gift, and onGiftList turns the answer into cells. `page` is the last
 * page accepted from the network and `cells` are the rows on screen, and the state of the buttons
 * follows from these two. Once a reply to the gift request comes, onSent stops listening for pages
 * and leaves only the result.
 */
#include "account/FacebookFriendsGiftDialog.h"

#include "core/Readers.h"
#include "shell/DialogManager.h"

namespace account {

using Cell = FacebookFriendsGiftListItem;

namespace {

constexpr const char* GIFTS_FOLDER = "friends/gifts/default/";
// Cells fill a column from top to bottom before the next one starts, so ten friends take two
// columns.
constexpr int ROWS = 5;
constexpr double ROW_GAP = 10, COLUMN_GAP = 35;

constexpr const char* NO_FRIENDS_LEFT =
    "You don't have any friends remaining to send gifts to today.\n\nPlease try again tomorrow.";
constexpr const char* NO_FRIENDS_LEFT_ON_PAGE =
    "You can't send more gifts to the friends on this page today.\n\nPlease try another page.";
constexpr const char* LIST_UNAVAILABLE = "We are unable to find your friends at this time.\n\nPlease try again later.";

}  // namespace

void FacebookFriendsGiftDialog::build() {
    const auto art = [](const char* file) { return packagePicture(std::string(GIFTS_FOLDER) + file); };
    loadDialogAssets({{"imgBG", art("bg_gift.png")},
                      {"btnClose", art("close_blue.png")},
                      {"btnNext", art("next_green_button.png")},
                      {"btnPrevious", art("prev_green_button.png")},
                      {"btnSend", art("send_chips_button.png")},
                      {"cellBGOn", art("player_selected.png")},
                      {"cellBGOff", art("player_unselected.png")}});
}

void FacebookFriendsGiftDialog::buildDialog() {
    addCloseButton(assetManager->texture("btnClose"))->moveTo(RIGHT - 36, TOP + 36);
    cellContainer = add<Sprite>();
    // Centres two columns with their gap: 2 * 432 + 35 = 899, so the container starts 449.5 left
    // of the centre.
    cellContainer->moveTo(CENTER_X - (2 * Cell::LIST_ITEM_WIDTH + COLUMN_GAP) / 2, TOP + 112);

    btnPrevious = addButton("btnPrevious", LEFT + 110, BOTTOM - 62, 0.6, 0.55);
    btnPrevious->on(BaseAsset::CLICKED, this, [this] { turnPage("previous"); });
    btnNext = addButton("btnNext", LEFT + 250, BOTTOM - 62, 0.6, 0.55);
    btnNext->on(BaseAsset::CLICKED, this, [this] { turnPage("next"); });
    btnSend = addButton("btnSend", RIGHT - 180, BOTTOM - 62, 1, 0.9);
    btnSend->on(BaseAsset::CLICKED, this, &FacebookFriendsGiftDialog::send);

    message = add<TextField>(800, 120, "", SSFonts(TTFonts::LATO, 28, 0xDCECFC));
    message->moveTo(CENTER_X - 400, CENTER_Y - 60);
    message->setTouchable(false);

    listService->on(VozudiService::SUCCESSFUL, this, &FacebookFriendsGiftDialog::onGiftList);
    sendService->on(VozudiService::SUCCESSFUL, this, &FacebookFriendsGiftDialog::onSent);
    auto& network = NativeVozudiKitManager::getInstance();
    network.on(NativeVozudiKitManager::FACEBOOK_FRIENDS_LIST, this, &FacebookFriendsGiftDialog::onPage);
    // Request the first page last, because the handlers use the buttons, the container and the
    // message created above.
    network.getFacebookFriendsGift();
}

std::shared_ptr<TextureButton> FacebookFriendsGiftDialog::addButton(const char* texture, double x, double y,
                                                                    double scale, double pressedScale) {
    const auto button = add<TextureButton>(assetManager->texture(texture));
    button->disabledAlpha = 0.7;
    button->setScale(scale, pressedScale);
    button->moveTo(x, y);
    // The buttons start disabled and hidden. onPage decides which page buttons are enabled, and
    // onGiftList shows all three together once it knows what to offer.
    button->setEnabled(false);
    button->setVisible(false);
    return button;
}

// ---------------------------------------------------------------- pages of friends

void FacebookFriendsGiftDialog::turnPage(const char* direction) {
    // The page buttons stay disabled until onPage sets them again, so a second tap can't ask for
    // another page in the meantime.
    for (const auto& button : {btnPrevious, btnNext, btnSend}) button->setEnabled(false);
    NativeVozudiKitManager::getInstance().getFacebookFriendsGift(direction);
}

void FacebookFriendsGiftDialog::onPage(const NativeVozudiKitManager::FriendsPage& next) {
    // After a full page the network always announces another one, which may be empty. In this case keep the current
    // page.
    if (next.friends.empty() && !page.friends.empty()) {
        // btnNext stays disabled, as turnPage left it, because nothing follows the current page.
        btnPrevious->setEnabled(page.hasPrevious);
        // For example, a first page without anybody to give to had suggested trying another page.
        // Now that the next one is empty and there is none before, nobody is left for today.
        if (cells.empty() && !page.hasPrevious) {
            showControls(false);
            message->setText(NO_FRIENDS_LEFT);
        }
        // The old cells are still there with their selection, so btnSend, which turnPage disabled,
        // gets its state back from them.
        return onChosen();
    }
    page = next;
    btnNext->setEnabled(page.hasNext);
    btnPrevious->setEnabled(page.hasPrevious);
    std::string ids;
    // Each id is followed by a comma, the last one too, as in "12,34,". A first page without
    // friends is also sent, and its reply leads to the message about the empty list.
    for (const auto& person : page.friends) ids += textOf(at(person, "id")) + ",";
    listService->callGetFriendsGiftList("Facebook", ids);
}

/// The reply contains those friends who play this game and haven't received a gift today.
void FacebookFriendsGiftDialog::onGiftList(const std::string& text) {
    // onPage drops an empty page once it has one with friends, so this happens only if no friends
    // have come at all.
    if (page.friends.empty()) {
        showControls(false);
        return message->setText("Your Facebook friends list is empty.");
    }
    const boost::json::value reply = parsed(text);
    // Null if the value there isn't an array, which means that the list is unavailable. An empty
    // array is a valid answer: nobody on this page can get a gift.
    const auto* players = at(reply, "payload", "app_friends").if_array();
    boost::json::array giftable;
    for (const auto& person : page.friends) {
        if (!players) break;
        const auto player =
            std::ranges::find_if(*players, [&](const auto& one) { return isSame(at(one, "uid"), at(person, "id")); });
        if (player == players->end()) continue;
        // The cell needs the name and the picture from the network's record, so copy that record
        // and add the game's customer_id. The person in `page` stays unchanged.
        giftable.push_back(person);
        giftable.back().as_object()["customer_id"] = at(*player, "customer_id");
    }
    addCells(giftable);
    // Without a usable reply this is false even if there are more pages, so the controls are
    // hidden. With one, they stay visible on a page without cells, so that the player can turn to
    // another page.
    const bool hasOtherPages = players && (page.hasNext || page.hasPrevious);
    showControls(!giftable.empty() || hasOtherPages);
    message->setText(!players            ? LIST_UNAVAILABLE
                     : !giftable.empty() ? ""
                     : hasOtherPages     ? NO_FRIENDS_LEFT_ON_PAGE
                                         : NO_FRIENDS_LEFT);
}

void FacebookFriendsGiftDialog::addCells(const boost::json::array& giftable) {
    cellContainer->removeChildren(true);
    cells.clear();
    // On a new page nobody is selected, even if the player has tapped a friend while it was loading.
    btnSend->setEnabled(false);
    for (const auto& person : giftable) {
        const int number = int(cells.size());
        const auto cell = cellContainer->add<Cell>(person.as_object(), *assetManager);
        // The integer division comes first and gives the column. The seventh friend has number 6:
        // column 1 and row 1, so x = 467 and y = 78.
        cell->moveTo(number / ROWS * (Cell::LIST_ITEM_WIDTH + COLUMN_GAP),
                     number % ROWS * (Cell::LIST_ITEM_HEIGHT + ROW_GAP));
        // Capture a plain pointer, because a shared one in the cell's own listener would keep the
        // cell alive forever. Change the selection before onChosen, which reads it.
        cell->on(BaseAsset::CLICKED, this, [this, cell = cell.get()] {
            cell->setSelected(!cell->isSelected());
            onChosen();
        });
        cells.push_back(cell);
    }
}

// Run this after each change of a selection. Without cells the result is false, so the button is
// disabled.
void FacebookFriendsGiftDialog::onChosen() { btnSend->setEnabled(std::ranges::any_of(cells, &Cell::isSelected)); }

// ---------------------------------------------------------------- gift

void FacebookFriendsGiftDialog::send() {
    btnSend->setEnabled(false);
    std::string ids;
    for (const auto& cell : cells)
        if (cell->isSelected()) ids += (ids.empty() ? "" : ",") + textOf(at(cell->itemVO, "id"));
    if (!ids.empty()) sendService->callSendFriendsGift(ids);
}

void FacebookFriendsGiftDialog::onSent(const std::string& text) {
    // Ignore a page that is still loading, because it would replace the result.
    NativeVozudiKitManager::getInstance().off(this);
    listService->off(this);
    const boost::json::value reply = parsed(text);
    const auto& result = at(reply, "result");
    // A null result counts as success, as does a number other than 0. Only 0 reports a failure.
    const bool isSent = result.is_null() || numberOf(result) != 0;
    cellContainer->setVisible(false);
    showControls(false);
    message->setText(isSent ? "Your gifts were successfully sent." : "");
    if (isSent) return;
    // A missing nickname is something the player can put right, so it gets its own text.
    const bool isNameless = textOf(at(reply, "code")) == "SENDER_NICKNAME_NOT_DEFINED";
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = isNameless
                     ? "You must set a Nickname to send gifts to friends. Please choose a Nickname and try again."
                     : "There was an issue sending gifts. Please try again and if the problem persists contact "
                       "customer support.",
         .title = "OOPS"});
}

// Changes only the visibility. Whether a button can be tapped is set separately, by onPage,
// turnPage, addCells and onChosen.
void FacebookFriendsGiftDialog::showControls(bool shown) {
    for (const auto& button : {btnPrevious, btnNext, btnSend}) button->setVisible(shown);
}

}  // namespace account
