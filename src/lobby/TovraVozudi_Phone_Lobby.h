#pragma once

#include "lobby/VozudiBanner.h"
#include "lobby/VozudiCustomerStatus.h"
#include "lobby/VozudiMainPage.h"
#include "lobby/VozudiServerStatus.h"
#include "shell/TovraScene.h"

namespace lobby {

/// The lobby, which is shown after login. It guides new players through the introduction, and starts the regular
/// requests of the session.
class TovraVozudi_Phone_Lobby : public TovraScene {
public:
    /// The player can spin the daily wheel. With the complete reply.
    static constexpr EventType<boost::json::value> SHOW_DAILY{"SHOW_DAILY"};

    /// Does nothing during the introduction for new players.
    void showLobby(bool show);
    void onLoginComplete();
    void onLogoutComplete();

protected:
    void build() override;

private:
    void onDailyWheel(const std::string& text);
    void onDailyWheelComplete();
    void startIntroduction();
    void startSession();
    void launchFirstSlot();
    void openDialog(const std::string& scene, std::optional<boost::json::value> templateData = std::nullopt);
    void onShowOfferDialog(const boost::json::object& offer);
    void updateSaleOffer(const boost::json::object& offer);
    void onShowNotificationDialog(const boost::json::object& notification);

    const std::shared_ptr<VozudiService> dailySpin = make<VozudiService>();
    /// The shadow of the upper bar.
    std::shared_ptr<Image> shadow;
    std::shared_ptr<VozudiMainPage> page;
    std::shared_ptr<VozudiBanner> banner;
    std::shared_ptr<VozudiCustomerStatus> status;
    std::shared_ptr<VozudiServerStatus> clock;
};

}  // namespace lobby
