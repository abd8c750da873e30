#pragma once

#include "pokerlobby/PokerLobbyRestServices.h"
#include "widgets/GenericList.h"

namespace pokerlobby {

/// A column's title and width. The last one leaves room for the scroll bar.
using ListColumns = std::span<const std::pair<const char*, double>>;

/// A table as all panels have it.
GenericListDescriptor lobbyListDescriptor(const PokerLobbyConfig& config, ListColumns columns, const Point& size,
                                          bool isSelectable);

/// A heading above a table that is built anew with each update. Its scroll position stays, and so does the marked row's
/// place, whoever stands there.
class ListPanel : public Sprite {
protected:
    ListPanel(const PokerLobbyConfig& config, ListColumns columns, const Point& size, std::string title,
              bool isSelectable)
        : config(config), columns(columns), size(size), title(std::move(title)), isSelectable(isSelectable) {}

    void build() override;
    /// Empty, in the old one's place.
    GenericList& renewList();
    /// After its rows were added. False without a marked row, which may be gone.
    bool markAgain();
    void scrollBack();

    const PokerLobbyConfig& config;
    std::shared_ptr<TextField> heading;
    std::shared_ptr<GenericList> list;

private:
    const ListColumns columns;
    const Point size;
    const std::string title;
    const bool isSelectable;
    int marked = -1;
    double place = 0;
};

class PlayerListPanel : public ListPanel {
public:
    explicit PlayerListPanel(const PokerLobbyConfig& config);

    void update(const boost::json::array& players);

    boost::json::array currentPlayerList;
};

class TableListPanel : public ListPanel {
public:
    /// By the player, or again with each update. Without a choice it is the first table. It bubbles.
    static constexpr EventType<TournamentTable> TABLE_SELECTED{"TABLE_SELECTED"};

    explicit TableListPanel(const PokerLobbyConfig& config);

    void update(const std::vector<TournamentTable>& tables);

protected:
    void build() override;
};

class SelectedTableListPanel : public ListPanel {
public:
    explicit SelectedTableListPanel(const PokerLobbyConfig& config);

    void update(const boost::json::array& players);

protected:
    void build() override;
};

}  // namespace pokerlobby
