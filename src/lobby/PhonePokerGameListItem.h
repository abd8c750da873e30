#pragma once

#include "lobby/GameListRow.h"
#include "lobby/TournamentStatus.h"
#include "shell/Dialog.h"

namespace lobby {

/// The selected item of a list. The game is only launched if `launch` is set.
struct GameSelection {
    bool launch = false;
    GameVOPtr gameVO;
};

/// A row for a poker table or tournament, with a button that opens it. Scheduled tournaments also have a
/// `TournamentStatus`.
class PhonePokerGameListItem : public GameListRow {
public:
    /// Bubbles to the lobby's main page.
    static constexpr EventType<GameSelection> GAME_SELECTED{"GAME_SELECTED"};

    /// `type` is a list type of `RestOptions`.
    PhonePokerGameListItem(GameVOPtr gameVO, size_t index, std::string type);

    void updateGameVO(const GameVOPtr& newer) override;

    /// For example "Mar 7 1:05PM", in the device's time zone.
    static std::string startDate(double milliseconds);

protected:
    void build() override;

private:
    /// A field of the server's data as text.
    std::string text(std::string_view key) const;
    std::string stakes(std::string_view low, std::string_view high) const;
    std::string gameType(std::string_view key) const;
    void showRush();
    void showCashGame();
    void showTournament();
    void showSitAndGo();

    void addTournamentStatus();
    void showButton();
    void onButton();
    void askForBuyin();

    const std::string type;
    std::shared_ptr<TextField> lblGameName, lblTopRight, lblBottomLeft, lblBottomRight, lblBottomMiddle;
    std::shared_ptr<LabelMultiMovieButton> btnRegister;
    /// Only for scheduled tournaments.
    std::shared_ptr<TournamentStatus> tournamentStatus;
    OwnedDialog buyinDialog;
};

}  // namespace lobby
