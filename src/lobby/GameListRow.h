#pragma once

#include "core/GameVO.h"
#include "platform/controls/ScrollContainer.h"
#include "widgets/MovieButton.h"

namespace lobby {

/// A row in a list of tables or tournaments: a background, texts and a button.
class GameListRow : public Sprite {
public:
    static constexpr double WIDTH = 1136, HEIGHT = 80;

    GameListRow(GameVOPtr gameVO, size_t background) : data(std::move(gameVO)), background(background) {}

    const GameVOPtr& gameVO() const { return data; }
    virtual void updateGameVO(const GameVOPtr& newer) = 0;

protected:
    /// A field of the game in the server's data.
    const boost::json::value& field(std::string_view key) const;
    /// "FREEROLL" if the tournament is free. Empty if the buy-in is unknown.
    std::string buyinText() const;

    void addBackground();
    std::shared_ptr<TextField> addText(const Rectangle& place, int size, HorizontalAlign align = HorizontalAlign::LEFT);
    std::shared_ptr<LabelMultiMovieButton> addButton(double x);

    GameVOPtr data;

private:
    const size_t background;
};

/// A vertical list of rows. Only visible rows are drawn. The scroll position is kept when rows change.
template <std::derived_from<GameListRow> Row>
class GameRows : public controls::ScrollContainer {
public:
    GameRows() {
        setElastic(false);
        setCulling(true);
    }

    std::shared_ptr<Row> rowOf(const std::string& id) const {
        const auto row = std::ranges::find(rows, id, [](const auto& one) { return one->gameVO()->id(); });
        return row == rows.end() ? nullptr : *row;
    }
    void addRow(const std::shared_ptr<Row>& row) {
        rows.push_back(row);
        page().addChild(row);
    }
    void removeRow(const std::shared_ptr<Row>& row) {
        if (std::erase(rows, row) > 0) row->removeFromParent(true);
    }
    /// Positions the rows in the order of `rows`.
    void arrange() {
        for (size_t i = 0; i < rows.size(); ++i) rows[i]->setY(double(i) * Row::HEIGHT);
        readjustLayout();
    }

    std::vector<std::shared_ptr<Row>> rows;
};

}  // namespace lobby
