#pragma once

#include "platform/display/Sprite.h"

namespace widgets {

/// A page with most widgets of the library, for tests of their look and behaviour. Widgets are found by name.
class Gallery : public Sprite {
public:
    template <class Widget>
    Widget& find(const std::string& name) const {
        DisplayObject* found = childByName(name);
        if (!found) throw std::runtime_error("no widget " + name);
        return dynamic_cast<Widget&>(*found);
    }

protected:
    void build() override;

private:
    template <class Widget, class... Args>
    std::shared_ptr<Widget> place(const std::string& name, double x, double y, Args&&... args);
    void addButtons();
    void addForms();
    void addDropdowns();
    void addList();
    void addShapes();
};

}  // namespace widgets
