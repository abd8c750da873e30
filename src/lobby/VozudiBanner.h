#pragma once

#include "lobby/VozudiMultiHourBonus.h"
#include "shell/LinkedNetwork.h"
#include "store/CurrentOfferButton.h"
#include "widgets/TextureButton.h"

namespace lobby {

/// The lobby's two bars, with the doors to everything that is no game.
class VozudiBanner : public Sprite {
public:
    void onLoginComplete() { btnMultiHourBonus->startBonus(); }
    void onLogoutComplete() { btnMultiHourBonus->stopBonus(); }
    /// During a game only the upper bar is there.
    void setLobbyState(bool visible) { bottom->setVisible(visible); }

    std::shared_ptr<store::CurrentOfferButton> btnSaleOffer;

protected:
    void build() override;

private:
    struct Door;

    std::shared_ptr<TextureButton> addDoor(Sprite& bar, const Door& door);
    void open(const std::string& scene, std::optional<boost::json::value> templateData = std::nullopt);
    /// Friends come from the social network: it must be the account's own that is signed in on this device.
    void openWithNetwork(const char* scene, const char* purpose, const char* mismatch);
    void onLogoTapped();

    std::shared_ptr<Sprite> bottom;
    std::shared_ptr<VozudiMultiHourBonus> btnMultiHourBonus;
    shell::LinkedNetwork network{*this};
    int counterLogoClick = 0;
};

}  // namespace lobby
