#pragma once

#include "jackpotslot/CellHighlighter.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineMessageHandlerJSON.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

/// Three rings of cells that turn one after the other, the outermost first. The player says when each stops; where it
/// does is settled before. One is made for each game.
class BonusWheelGame : public Sprite {
public:
    static constexpr EventType<> FEATURE_GAME_COMPLETE{"FEATURE_GAME_COMPLETE"};

    explicit BonusWheelGame(const JackpotSlotMachineConfig& config) : config(config) {}

    /// Before it is played. Without a layout it only tells what was won.
    void initWheelLayout(const WheelLayout& wheels);
    void playWheelGame(const BonusWheelData& result);
    bool isGameActive() const { return isActive; }

protected:
    /// What beside the wheel ends a ring or, in a preview, all of it.
    struct SidePanel {
        const TexturePtr& background;
        const Textures& button;
    };

    void build() override;
    virtual SidePanel sidePanel() const;
    virtual const char* caption() const { return "REACH THE WHEEL CENTER TO WIN THE MEGA JACKPOT"; }
    virtual void onSideButton();
    /// How long a ring turns when nobody stops it, and from when on the player sees it.
    virtual int autoStopTotalSec() const { return 20; }
    virtual int autoStopMessageSec() const { return 10; }
    virtual void disableStop();
    virtual const char* jackpotTitle(const std::string& symbol) const;

    void enableStop();
    void finish();

    const JackpotSlotMachineConfig& config;
    std::shared_ptr<JackpotSlotMachineButton> sideButton;

private:
    struct Ring {
        std::shared_ptr<Sprite> cells;
        std::shared_ptr<Image> background;
        CellHighlighter::Cells clips;
        std::vector<std::string> symbols;
    };

    void addPanels();
    void addPopups();
    std::shared_ptr<Sprite> addPopup(const TexturePtr& background);
    std::shared_ptr<widgets::CountingText> addValue(Sprite& popup, double height, double y, const SSFonts& font);
    void addRing(size_t number, const std::string& symbols);
    std::shared_ptr<MovieClip> makeCell(size_t ring, const std::string& symbol) const;
    void addCenter();

    /// Null where the ring has no such cell.
    std::shared_ptr<MovieClip> stopCell(size_t ring) const;
    bool isPlayed(size_t ring) const;
    void startRing(size_t number);
    void countDown();
    void finishCurrentRing();
    void lightCellUnderPointer();
    void blink();
    void showResult();
    std::string resultSymbol() const;
    void show(Sprite& popup, widgets::CountingText& value, double seconds, const char* sound);

    std::array<Ring, 3> rings;
    BonusWheelData result;
    bool isActive = false;
    /// The one that turns, if any does.
    std::optional<size_t> activeRing;
    std::shared_ptr<MovieClip> highlightedCell, center, pointer;
    std::unique_ptr<CellHighlighter> closingBlink;

    std::shared_ptr<Sprite> stopPanel, countdownPanel, standardPopup, jackpotPopup;
    std::shared_ptr<TextField> txtCountdown, txtJackpot;
    std::shared_ptr<widgets::CountingText> standardWinRolling, jackpotWinRolling;
    int secondsLeft = 0;
    /// The way of the wheel, and that of its clock.
    Timeline steps, countdown;
};

}  // namespace jackpotslot
