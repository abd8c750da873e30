#pragma once

#include "core/ContentDownloader.h"
#include "core/GameVO.h"
#include "core/NumberToString.h"
#include "platform/display/MovieClip.h"
#include "widgets/Button.h"

namespace lobby {

/// A button of the line-up: the picture of a game, of a group of games or of a list, with a badge if it has one. Its
/// picture may still be on its way.
class VozudiCasinoButton : public Button {
public:
    VozudiCasinoButton(std::string id, core::GameVOPtr gameVO);

    /// Shows the picture if it has come.
    void updateImage();
    /// The server tells anew what this button stands for.
    virtual void refreshGameVO(const core::GameVOPtr& newer);

    const std::string buttonID;
    core::GameVOPtr gameVO;

protected:
    void build() override;

    static constexpr double ITEM_WIDTH = 360, ITEM_HEIGHT = 380;

private:
    void updateTypeModifier();

    const std::string textureName;
    std::shared_ptr<Image> icon, badge;
    std::shared_ptr<MovieClip> spinner;
};

/// A game: it may have to be unlocked, or its package loaded, before it can be played.
class VozudiCasinoGameButton : public VozudiCasinoButton {
public:
    using VozudiCasinoButton::VozudiCasinoButton;

    void refreshGameVO(const core::GameVOPtr& newer) override;

protected:
    void build() override;
    void onClick() override;

private:
    enum class State { READY, LOCKED, OLD };

    void addStatus();
    void listenToDownloader();
    void refreshState();
    void show(const std::string& upper, const std::string& lower, Color upperColor, const char* icon);
    void onLoadFailed(const char* text);
    int package() const { return core::toWhole(gameVO->number("gameTypeId")); }

    State state = State::READY;
    core::ContentDownloader* downloader = nullptr;
    std::shared_ptr<Sprite> status;
    std::shared_ptr<TextField> upperLine, lowerLine;
    std::shared_ptr<Image> statusIcon;
};

/// Writes into a game's record how it is launched: by its type, else by its maker.
void setGameVOLaunchType(core::GameVO& gameVO);

}  // namespace lobby
