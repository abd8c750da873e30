#pragma once

#include "core/ContentDownloader.h"
#include "lobby/GameListRow.h"
#include "lobby/TournamentStatus.h"

namespace lobby {

/// A row for a slot tournament: start time, players, prize, buy-in, and a button for registration.
class SlotTournamentGameListItem : public GameListRow {
public:
    /// The tournament started a while ago, and its row must be removed.
    static constexpr EventType<> TOURNAMENT_COMPLETE{"TOURNAMENT_COMPLETE"};

    SlotTournamentGameListItem(GameVOPtr gameVO, size_t background);

    void updateGameVO(const GameVOPtr& newer) override;
    int64_t tourneyStartTime() const { return tournamentStatus->startTime(); }
    bool isComplete() const { return tournamentStatus->isComplete(); }

protected:
    void build() override;

private:
    bool isOpen() const;
    void showTexts();
    void showButton();
    void onButton();
    void listenToDownloader();

    const std::shared_ptr<TournamentStatus> tournamentStatus;
    ContentDownloader* downloader = nullptr;
    std::shared_ptr<TextField> txtName, txtClock, txtRegistered, txtPrize, txtBuyin;
    std::shared_ptr<LabelMultiMovieButton> button;
};

}  // namespace lobby
