#pragma once

#include "pokerlobby/InformationPanels.h"
#include "pokerlobby/ListPanels.h"
#include "pokerlobby/Registration.h"
#include "widgets/QuadButton.h"

namespace pokerlobby {

/// The lobby of one tournament: its details, players and tables, and the buttons to register, observe and take a seat.
class PokerLobby : public Sprite {
public:
    static constexpr EventType<> CLOSE_CLICKED{"CLOSE_CLICKED"};

    PokerLobby(GameVOPtr gameVO, PokerLobbyConfig& config);

    /// Called when a sit-and-go has started. The running tournament has a new id.
    void startSnGTournament(const std::string& id);

protected:
    void build() override;
    /// `MoneyRegistration`, unless an edition overrides this function.
    virtual std::shared_ptr<Registration> makeRegistration();

    const GameVOPtr gameVO;
    PokerLobbyConfig& config;

private:
    void addStructures();
    void showStructure(bool isBlinds);
    void addServices();
    void addButtons();
    std::shared_ptr<TextureButton> addButton(const char* picture, const Point& place, void (PokerLobby::*onClick)());
    void updateStatus();
    void showRegister(bool isRegistered);
    void onInfoData(const boost::json::value& info);
    void updateConfig(const boost::json::value& info);
    void onPlayerListData(const boost::json::array& players);
    void onTableListData(const std::vector<TournamentTable>& tables);
    void onTableSelected(const TournamentTable& table);
    void onRegisterClick();
    void onTakeSeatClicked();
    void onObserveClicked();

    std::shared_ptr<Registration> registration;
    std::shared_ptr<PokerLobbyRestServices> restPokerLobby;

    std::shared_ptr<GeneralInformationPanel> mcGeneralInfo;
    std::shared_ptr<PayoutPanel> mcPayouts;
    std::shared_ptr<BlindsPanel> mcBlinds;
    std::shared_ptr<PlayerListPanel> mcPlayerList;
    std::shared_ptr<TableListPanel> mcTableList;
    std::shared_ptr<SelectedTableListPanel> mcSelectedTableList;
    std::shared_ptr<QuadButton> btnPayouts, btnBlinds;
    std::shared_ptr<TextField> lblPayouts, lblBlinds;
    std::shared_ptr<TextureButton> btnRegister, btnObserve, btnTakeSeat;
    /// Whether the register button unregisters the player now, and whether the blinds are already shown.
    bool isUnregister = false, hasBlinds = false;
};

/// The lobby in the social casino, where players register with play chips.
class PokerLobbyVozudi : public PokerLobby {
public:
    using PokerLobby::PokerLobby;

protected:
    std::shared_ptr<Registration> makeRegistration() override;
};

}  // namespace pokerlobby
