#pragma once

#include "core/GameVO.h"
#include "platform/controls/ScrollContainer.h"
#include "widgets/MovieButton.h"

namespace lobby {

/// A row in one of the lobby's lists of tables and tournaments: parchment, brown texts, and one button.
class GameListRow : public Sprite {
public:
    static constexpr double WIDTH = 1136, HEIGHT = 80;

    GameListRow(core::GameVOPtr gameVO, size_t background) : data(std::move(gameVO)), background(background) {}

    const core::GameVOPtr& gameVO() const { return data; }
    virtual void updateGameVO(const core::GameVOPtr& newer) = 0;

protected:
    /// What the server has sent of the game, under its own names.
    const boost::json::value& field(std::string_view key) const;
    /// The buy-in as people read it, "FREEROLL" for none.
    std::string buyinText() const;

    void addGround();
    std::shared_ptr<TextField> addText(const Rectangle& place, int size, HorizontalAlign align = HorizontalAlign::LEFT);
    std::shared_ptr<LabelMultiMovieButton> addButton(double x);

    core::GameVOPtr data;

private:
    const size_t background;
};

/// Rows below one another. They are drawn while they are in sight, and stay where the player has scrolled.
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
    /// Puts each in its place in the row of `rows`.
    void arrange() {
        for (size_t i = 0; i < rows.size(); ++i) rows[i]->setY(double(i) * Row::HEIGHT);
        readjustLayout();
    }

    std::vector<std::shared_ptr<Row>> rows;
};

}  // namespace lobby
