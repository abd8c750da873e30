#pragma once

#include "account/FacebookFriendsGiftListItem.h"
#include "managers/NativeVozudiKitManager.h"
#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"

namespace account {

/// Sends chips to friends in the social network who play this game, too. A page lists up to ten friends.
class FacebookFriendsGiftDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    std::shared_ptr<TextureButton> addButton(const char* texture, double x, double y, double scale,
                                             double pressedScale);
    void turnPage(const char* direction);
    void onPage(const NativeVozudiKitManager::FriendsPage& next);
    void onGiftList(const std::string& text);
    void addCells(const boost::json::array& giftable);
    void onChosen();
    void send();
    void onSent(const std::string& text);

    void showControls(bool shown);

    const std::shared_ptr<VozudiService> listService = make<VozudiService>(), sendService = make<VozudiService>();
    NativeVozudiKitManager::FriendsPage page;
    std::shared_ptr<Sprite> cellContainer;
    std::vector<std::shared_ptr<FacebookFriendsGiftListItem>> cells;
    std::shared_ptr<TextureButton> btnPrevious, btnNext, btnSend;
    /// Shown in place of the friends.
    std::shared_ptr<TextField> message;
};

}  // namespace account
