#pragma once

#include <memory>
#include <vector>

#include "services/ListItemVO.h"

namespace services {

/// A lobby list, as a reply brought it, with the changes since.
class GameListVO {
public:
    /// `requestType` is one of the lists that `RestOptions` names; any other stays empty. The option is the owner's.
    GameListVO(const std::string& reply, std::string requestType, std::string gameOption = "");

    /// Takes over the rows of a later reply, which tell only what has changed.
    void updateGameList(const boost::json::value& rows);

    const std::string requestType, gameOption;
    /// Another one in a later reply means that the list must be fetched anew.
    int64_t fullId = 0;
    /// Whoever shows or launches an item sees what changes in it.
    std::vector<std::shared_ptr<ListItemVO>> gameList;

private:
    void add(const boost::json::value& row);
};

}  // namespace services
