#pragma once

#include "lobby/VozudiMultiHourBonus.h"
#include "shell/LinkedNetwork.h"
#include "store/CurrentOfferButton.h"
#include "widgets/TextureButton.h"

namespace lobby {

/// The lobby's upper and lower bar, with the buttons for everything except games.
class VozudiBanner : public Sprite {
public:
    void onLoginComplete() { btnMultiHourBonus->startBonus(); }
    void onLogoutComplete() { btnMultiHourBonus->stopBonus(); }
    /// During a game, only the upper bar is visible.
    void setLobbyState(bool visible) { bottom->setVisible(visible); }

    std::shared_ptr<store::CurrentOfferButton> btnSaleOffer;

protected:
    void build() override;

private:
    struct SceneButton;

    std::shared_ptr<TextureButton> addSceneButton(Sprite& bar, const SceneButton& sceneButton);
    void open(const std::string& scene, std::optional<boost::json::value> templateData = std::nullopt);
    /// Opens a scene that needs the player's friends. On this device, the player must be logged in to the social
    /// network with the account that is linked to theirs.
    void openWithNetwork(const char* scene, const char* purpose, const char* mismatch);
    void onLogoTapped();

    std::shared_ptr<Sprite> bottom;
    std::shared_ptr<VozudiMultiHourBonus> btnMultiHourBonus;
    LinkedNetwork network{*this};
    int counterLogoClick = 0;
};

}  // namespace lobby
