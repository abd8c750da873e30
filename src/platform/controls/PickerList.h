#pragma once

#include <any>

#include "platform/controls/Button.h"
#include "platform/controls/ScrollContainer.h"

namespace platform::controls {

/// The open list of a `PickerList`.
class PopUpList : public Control {
public:
    /// A row was tapped. The payload is its index.
    static constexpr EventType<size_t> CHOSEN{"chosen"};

    PopUpList(std::vector<std::string> labels, int selected) : labels(std::move(labels)), selected(selected) {}

    void setSkin(std::shared_ptr<DisplayObject> value);
    void setFont(FontDescriptor value) { font = std::move(value); }
    void setPadding(const Insets& insets) { padding = insets; }
    void setRowSkins(std::function<Skins()> make) { makeRowSkins = std::move(make); }

protected:
    void layOut() override;

private:
    std::vector<std::string> labels;
    int selected;
    std::shared_ptr<DisplayObject> skin;
    FontDescriptor font{"Arial18", 18, BLACK};
    Insets padding{10, 10, 10, 10};
    std::function<Skins()> makeRowSkins;
    std::shared_ptr<ScrollContainer> scroller;
};

/// A drop-down list: shows the selected item, and opens a list of all items when it is tapped.
class PickerList : public Button {
public:
    struct Item {
        std::string label;
        std::any data;
    };

    const std::vector<Item>& items() const { return choices; }
    /// Also selects the first item.
    void setItems(std::vector<Item> items);
    /// Sets items without data.
    template <class Texts>
    void setLabels(const Texts& texts) {
        std::vector<Item> items;
        for (const auto& text : texts) items.push_back({std::string(text), {}});
        setItems(std::move(items));
    }
    /// −1 without items.
    int selectedIndex() const { return selected; }
    void setSelectedIndex(int index);
    /// Sets the arrow at the right edge.
    void setArrow(std::shared_ptr<DisplayObject> value);
    void setListStyleName(std::string name) { listStyle = std::move(name); }

protected:
    void layOut() override;
    void onTap(const Touch& touch) override;
    void onRemovedFromStage() override { closeList(); }

private:
    void choose(size_t index);
    void closeList();

    std::vector<Item> choices;
    int selected = -1;
    std::string listStyle;
    std::shared_ptr<DisplayObject> arrow;
    std::shared_ptr<PopUpList> list;
};

}  // namespace platform::controls
