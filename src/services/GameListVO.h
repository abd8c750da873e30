#pragma once

#include "services/ListItemVO.h"

namespace services {

/// A game list of the lobby. Created from a full reply, then updated by later ones.
class GameListVO {
public:
    /// `requestType` is one of the list types in `RestOptions` that have rows; for any other, the list stays empty.
    /// `gameOption` is only stored, for the owner.
    GameListVO(const std::string& reply, std::string requestType, std::string gameOption = "");

    /// Applies a later reply, which contains only the changed rows.
    void updateGameList(const boost::json::value& rows);

    const std::string requestType, gameOption;
    /// If a later reply has a different value, the list must be fetched again.
    int64_t fullId = 0;
    /// Shared, so that screens and launched games see updates.
    std::vector<std::shared_ptr<ListItemVO>> gameList;

private:
    void add(const boost::json::value& row);
};

}  // namespace services
