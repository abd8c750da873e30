#pragma once

#include "lobby/GameListRow.h"
#include "lobby/TournamentDesk.h"

namespace lobby {

/// What the player chose in a list. A table or a tournament is only launched when it says so.
struct GameSelection {
    bool launch = false;
    core::GameVOPtr gameVO;
};

/// A poker table or tournament in its list: one button leads there. A scheduled tournament's row is a desk, too.
class PhonePokerGameListItem : public GameListRow {
public:
    /// It bubbles to the lobby's page.
    static constexpr EventType<GameSelection> GAME_SELECTED{"GAME_SELECTED"};

    /// The type is one of the lists that `RestOptions` names.
    PhonePokerGameListItem(core::GameVOPtr gameVO, size_t index, std::string type);

    void updateGameVO(const core::GameVOPtr& newer) override;

    /// "Mar 7 1:05PM", in the device's time.
    static std::string startDate(double milliseconds);

protected:
    void build() override;

private:
    /// A field as people read it.
    std::string text(std::string_view key) const;
    std::string stakes(std::string_view low, std::string_view high) const;
    std::string gameType(std::string_view key) const;
    void showRush();
    void showCashGame();
    void showTournament();
    void showSitAndGo();

    void startDesk();
    void showButton();
    void onButton();
    void askForBuyin();

    const std::string type;
    std::shared_ptr<TextField> lblGameName, lblTopRight, lblBottomLeft, lblBottomRight, lblBottomMiddle;
    std::shared_ptr<LabelMultiMovieButton> btnRegister;
    /// Only for scheduled tournaments.
    std::shared_ptr<TournamentDesk> desk;
};

}  // namespace lobby
