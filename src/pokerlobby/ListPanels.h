#pragma once

#include "pokerlobby/PokerLobbyRestServices.h"
#include "widgets/GenericList.h"

namespace pokerlobby {

/// Titles and widths of the columns. The last column has no title: it leaves room for the scroll bar.
using ListColumns = std::span<const std::pair<const char*, double>>;

/// The look that all tables in this lobby share.
GenericListDescriptor lobbyListDescriptor(const PokerLobbyConfig& config, ListColumns columns, const Point& size,
                                          bool isSelectable);

/// A heading and a table that is rebuilt at each update. The scroll position and the index of the selected row are
/// kept, even if that row shows another entry afterwards.
class ListPanel : public Sprite {
protected:
    ListPanel(const PokerLobbyConfig& config, ListColumns columns, const Point& size, std::string title,
              bool isSelectable)
        : config(config), columns(columns), size(size), title(std::move(title)), isSelectable(isSelectable) {}

    void build() override;
    /// Replaces the table by an empty one, and stores the scroll position and the selection.
    GenericList& replaceList();
    /// Restores the selection after the rows were added. Returns false if there was none or if the row no longer
    /// exists.
    bool restoreSelection();
    void restoreScrollPosition();

    const PokerLobbyConfig& config;
    std::shared_ptr<TextField> heading;
    std::shared_ptr<GenericList> list;

private:
    const ListColumns columns;
    const Point size;
    const std::string title;
    const bool isSelectable;
    int selectedRow = -1;
    double scrollPosition = 0;
};

class PlayerListPanel : public ListPanel {
public:
    explicit PlayerListPanel(const PokerLobbyConfig& config);

    void update(const boost::json::array& players);

    boost::json::array currentPlayerList;
};

class TableListPanel : public ListPanel {
public:
    /// Dispatched when the player selects a table, and after each update with the selected table or the first one.
    /// Bubbles.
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
