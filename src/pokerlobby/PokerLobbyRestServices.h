#pragma once

#include "pokerlobby/PokerLobbyConfig.h"
#include "services/RestService.h"

namespace pokerlobby {

/// A table of a tournament with its players, the largest stack first.
struct TournamentTable {
    std::string table;
    boost::json::array players;
    double max_stack = 0, min_stack = 0;
};

/// Polls the data of a tournament: four documents every 15 seconds, the list of players every 30 seconds.
class PokerLobbyRestServices : public EventDispatcher {
public:
    // The server's documents, unchanged.
    static constexpr EventType<boost::json::value> INFO_DATA{"INFO_DATA"};
    static constexpr EventType<boost::json::value> STATS_DATA{"STATS_DATA"};
    static constexpr EventType<boost::json::value> PRIZES_DATA{"PRIZES_DATA"};
    static constexpr EventType<boost::json::value> BLINDS_DATA{"BLINDS_DATA"};
    /// Dispatched in this order after each update of the list of players. `config` is already updated then.
    static constexpr EventType<std::vector<TournamentTable>> TABLE_LIST_DATA{"TABLE_LIST_DATA"};
    static constexpr EventType<boost::json::array> PLAYER_LIST_DATA{"PLAYER_LIST_DATA"};

    PokerLobbyRestServices(GameVOPtr gameVO, PokerLobbyConfig& config, bool verbose = false);

    void requestFullPlayerData();
    void requestUpdatePlayerData();
    void requestGameData();
    /// Switches to the id that a sit-and-go gets when it starts.
    void updateTID(const std::string& id);

private:
    using Request = std::shared_ptr<RestServiceTournamentLobby>;

    Request makeRequest(const GameVOPtr& gameVO, bool verbose) const;
    void onPlayerList(const std::string& text);
    void buildPlayerList(const boost::json::value& reply);
    void checkPlayerListForFirstTime();
    void addOrRemoveLocalEntry();
    bool updatePlayerList(const boost::json::value& rows);
    void showPlayerList();
    void sortPlayerList();
    void updatePlayerState();
    void buildTableList();

    static constexpr double REFRESH_INTERVAL = 30, DOCUMENTS_INTERVAL = 15;

    PokerLobbyConfig& config;
    const Request playerListRequest, tourneyInfoRequest, tourneyStatsRequest, tourneyPrizesRequest,
        tourneyBlindsRequest;
    bool isFirstPlayerListCheck = true, isUpdateRequested = false;
    int64_t currentFullID = -1, currentDeltaID = 0;
    /// No value before the first reply, and after the last player was removed.
    std::optional<boost::json::array> currentPlayerList;
};

}  // namespace pokerlobby
