#pragma once

#include "lobby/VozudiBanner.h"
#include "lobby/VozudiCustomerStatus.h"
#include "lobby/VozudiMainPage.h"
#include "lobby/VozudiServerStatus.h"
#include "shell/TovraScene.h"

namespace lobby {

/// What a player comes home to. After a login it leads new players through their first minutes, and starts everything
/// that goes on by itself as long as the player stays.
class TovraVozudi_Phone_Lobby : public TovraScene {
public:
    /// The whole reply: a spin of the daily wheel is due.
    static constexpr EventType<boost::json::value> SHOW_DAILY{"SHOW_DAILY"};

    /// Not while a new player is led around.
    void showLobby(bool show);
    void onLoginComplete();
    void onLogoutComplete();

protected:
    void build() override;

private:
    void onDailyWheel(const std::string& text);
    void onDailyWheelComplete();
    void startSession();
    void launchFirstSlot();
    void openDialog(const std::string& scene, std::optional<boost::json::value> templateData = std::nullopt);
    void onShowOfferDialog(const boost::json::object& offer);
    void updateSaleOffer(const boost::json::object& offer);
    void onShowNotificationDialog(const boost::json::object& notification);

    const std::shared_ptr<services::VozudiService> dailySpin = make<services::VozudiService>();
    std::shared_ptr<VozudiMainPage> page;
    std::shared_ptr<VozudiBanner> banner;
    std::shared_ptr<VozudiCustomerStatus> status;
    std::shared_ptr<VozudiServerStatus> clock;
};

}  // namespace lobby
