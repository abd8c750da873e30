#pragma once

#include "core/ContentDownloader.h"
#include "lobby/GameListRow.h"
#include "lobby/TournamentDesk.h"

namespace lobby {

/// A slot tournament in its list: when it begins, who plays for what, and the way in and out.
class SlotTournamentGameListItem : public GameListRow {
public:
    /// It is long over: the list takes it away.
    static constexpr EventType<> TOURNAMENT_COMPLETE{"TOURNAMENT_COMPLETE"};

    SlotTournamentGameListItem(core::GameVOPtr gameVO, size_t background);

    void updateGameVO(const core::GameVOPtr& newer) override;
    int64_t tourneyStartTime() const { return desk->startTime(); }
    bool isComplete() const { return desk->isComplete(); }

protected:
    void build() override;

private:
    bool isOpen() const;
    void showTexts();
    void showButton();
    void onButton();
    void listenToDownloader();

    const std::shared_ptr<TournamentDesk> desk;
    core::ContentDownloader* downloader = nullptr;
    std::shared_ptr<TextField> txtName, txtClock, txtEnrolled, txtPrize, txtBuyin;
    std::shared_ptr<LabelMultiMovieButton> button;
};

}  // namespace lobby
