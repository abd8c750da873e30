#pragma once

#include "lobby/VozudiCasinoButton.h"
#include "platform/controls/ScrollContainer.h"

namespace lobby {

/// A carousel of the lobby: a grid of buttons that scrolls horizontally. `refresh` keeps the existing buttons.
class VozudiGameLineUp : public Sprite {
public:
    static constexpr EventType<GameVOPtr> LAUNCH_GAME{"LAUNCH_GAME"};
    static constexpr EventType<GameVOPtr> LAUNCH_CAROUSEL{"LAUNCH_CAROUSEL"};
    static constexpr EventType<GameVOPtr> LAUNCH_LOBBY{"LAUNCH_LOBBY"};

    explicit VozudiGameLineUp(const boost::json::object& carousel) : carousel(carousel) {}

    void refresh(const boost::json::object& newer);
    std::string title() const;

protected:
    void build() override;

private:
    std::shared_ptr<VozudiCasinoButton> makeButton(const std::string& id, const GameVOPtr& gameVO);
    void placeButtons(const std::vector<VozudiCasinoButton*>& inOrder);
    void loadIcons(const std::vector<GameVOPtr>& games);
    void updateImages();

    boost::json::object carousel;
    std::shared_ptr<controls::ScrollContainer> container;
    std::map<std::string, std::shared_ptr<VozudiCasinoButton>> buttons;
    /// Names of the pictures that are being loaded. If one fails, it is requested again at the next `refresh`, because
    /// a button can't be tapped without its picture.
    std::set<std::string> requested;
};

}  // namespace lobby
