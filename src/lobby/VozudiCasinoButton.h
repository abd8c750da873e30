#pragma once

#include "core/ContentDownloader.h"
#include "core/GameVO.h"
#include "core/NumberToString.h"
#include "platform/display/MovieClip.h"
#include "widgets/Button.h"

namespace lobby {

/// A button for a game, a carousel or a list, with a picture and an optional badge. The picture may be loaded later.
class VozudiCasinoButton : public Button {
public:
    VozudiCasinoButton(std::string id, GameVOPtr gameVO);

    /// Shows the picture if it is loaded.
    void updateImage();
    /// Applies new data from the server.
    virtual void refreshGameVO(const GameVOPtr& newer);

    const std::string buttonID;
    GameVOPtr gameVO;

protected:
    void build() override;
    void removeBadge();

    static constexpr double ITEM_WIDTH = 360, ITEM_HEIGHT = 380;

private:
    void updateTypeModifier();

    std::shared_ptr<Image> icon, badge;
    std::shared_ptr<MovieClip> spinner;
};

/// A button for a game. The game may be locked, or its package may have to be downloaded first.
class VozudiCasinoGameButton : public VozudiCasinoButton {
public:
    using VozudiCasinoButton::VozudiCasinoButton;

    void refreshGameVO(const GameVOPtr& newer) override;

protected:
    void build() override;
    void onClick() override;

private:
    enum class State { READY, LOCKED, OLD };

    void addStatus();
    void listenToDownloader();
    void refreshState();
    void show(const std::string& upper, const std::string& lower, Color upperColor, const char* icon);
    void showProgress(const std::string& share);
    void onLoadFailed(const char* text);
    int package() const { return toInteger(gameVO->number("gameTypeId")); }

    State state = State::READY;
    ContentDownloader* downloader = nullptr;
    std::shared_ptr<Sprite> status;
    std::shared_ptr<TextField> upperLine, lowerLine;
    std::shared_ptr<Image> statusIcon;
};

/// Sets the game's `id` and `launchType`. The latter depends on the game type or, if that is unknown, on the vendor.
void setGameVOLaunchType(GameVO& gameVO);

}  // namespace lobby
