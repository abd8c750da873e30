#pragma once

#include "core/ContentDownloader.h"
#include "services/RestService.h"
#include "services/VozudiServiceTournaments.h"
#include "widgets/MovieButton.h"

namespace lobby {

/// A slot tournament in its list: when it begins, who plays for what, and the way in and out.
class SlotTournamentGameListItem : public Sprite {
public:
    /// It is long over: the list takes it away.
    static constexpr EventType<> TOURNAMENT_COMPLETE{"TOURNAMENT_COMPLETE"};

    static constexpr double HEIGHT = 80;

    SlotTournamentGameListItem(core::GameVOPtr gameVO, size_t background);

    void updateGameVO(const core::GameVOPtr& newer);
    core::GameVOPtr tournament() const { return gameVO; }
    /// In milliseconds since 1970.
    int64_t tourneyStartTime() const { return startTime; }
    bool isComplete() const { return complete; }

    /// What is read of a start that lies so far ahead.
    static std::string clockText(std::chrono::milliseconds left);

protected:
    void build() override;

private:
    const boost::json::value& field(std::string_view key) const;
    std::string status() const;
    bool isOpen() const;
    std::string quotedName() const;
    std::shared_ptr<TextField> addText(double x, double y, double width, int size);
    void showTexts();

    void updateClock();
    void setRegistered(bool value);
    void setAsking(bool value);
    void requestPlayers();
    void onPlayers(const std::string& text);

    void onButton();
    void sendRegistration(const std::string& label);
    void onRegistered(const std::string& text);
    void onUnregistered(const std::string& text);
    void offerChips();
    void open();

    void listenToDownloader();
    void tell(const std::string& text, double timeout = 0, const std::string& title = "REGISTRATION") const;

    core::GameVOPtr gameVO;
    const size_t background;
    int64_t startTime = -1;
    bool started = false, complete = false, registered = false, isAsking = false;
    core::ContentDownloader* downloader = nullptr;

    const std::shared_ptr<services::VozudiServiceTournaments> registration, unregistration;
    const std::shared_ptr<services::RestServiceTournamentLobby> playerList;
    std::shared_ptr<TextField> txtName, txtClock, txtEnrolled, txtPrize, txtBuyin;
    std::shared_ptr<LabelMultiMovieButton> button;
};

}  // namespace lobby
