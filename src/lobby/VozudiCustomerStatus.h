#pragma once

#include "services/VozudiService.h"
#include "widgets/MovieButton.h"
#include "widgets/TextureButton.h"

namespace lobby {

/// The player's avatar, name, chips, reward points and level. Updated every 15 seconds.
class VozudiCustomerStatus : public Sprite {
public:
    /// Starts the regular updates. If the player has logged out, clears all texts instead.
    void refreshAccountStatus();
    /// During a game, the balance is shown at the table instead.
    void setLobbyState(bool visible);

protected:
    void build() override;

private:
    std::shared_ptr<TextField> addText(double x, double y, double width, int size, const char* font);
    void addArea(double x, double width, std::function<std::string()> scene);
    void addRewards();
    void addLoyalty();
    void clear();
    void displayCustomerBalances();
    void displayLoyalty();
    void onUpdateRewardsCard();

    const std::shared_ptr<VozudiService> userBalanceRequest = make<VozudiService>(),
                                         userLoyaltyRequest = make<VozudiService>();
    std::shared_ptr<MovieButton> btnAvatar;
    std::shared_ptr<TextField> txtPlayerName, txtPlayerBalance, txtPlayerInPlay;
    std::shared_ptr<TextureButton> btnRewardCard;
    std::shared_ptr<TextField> txtRPBalance;
    std::shared_ptr<Image> imgXPLevelProgress;
    std::shared_ptr<TextField> txtXPLevelNumber, txtXPLevelPercent;
};

}  // namespace lobby
