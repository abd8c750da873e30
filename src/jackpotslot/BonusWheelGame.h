#pragma once

#include "jackpotslot/CellHighlighter.h"
#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineMessageHandlerJSON.h"
#include "widgets/CountingText.h"

namespace jackpotslot {

/// The bonus wheel: three rings of cells that turn one after the other, starting with the outermost. The player decides
/// when each ring stops, but the server has already decided on which cell. Each game needs a new instance.
class BonusWheelGame : public Sprite {
public:
    static constexpr EventType<> FEATURE_GAME_COMPLETE{"FEATURE_GAME_COMPLETE"};

    explicit BonusWheelGame(const JackpotSlotMachineConfig& config) : config(config) {}

    /// Call it before `playWheelGame`. Without a valid layout, only the amount won is shown.
    void initWheelLayout(const WheelLayout& wheels);
    void playWheelGame(const BonusWheelData& result);
    bool isGameActive() const { return isActive; }

protected:
    /// The panel beside the wheel. Its button stops the current ring or, in a preview, closes the wheel.
    struct SidePanel {
        const TexturePtr& background;
        const Textures& button;
    };

    void build() override;
    virtual SidePanel sidePanel() const;
    virtual const char* caption() const { return "REACH THE WHEEL CENTER TO WIN THE MEGA JACKPOT"; }
    virtual void onSideButton();
    /// Seconds until a ring stops automatically, and how many of them are left when the countdown appears.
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
    std::shared_ptr<CountingText> addValue(Sprite& popup, const Point& size, double y, const SSFonts& font);
    void addRing(size_t number, const std::string& symbols);
    std::shared_ptr<MovieClip> makeCell(size_t ring, const std::string& symbol) const;
    void addCenter();

    /// The cell on which a ring stops, or null if the ring isn't played.
    std::shared_ptr<MovieClip> finalCell(size_t ring) const;
    bool isPlayed(size_t ring) const;
    void startRing(size_t number);
    void countDown();
    void finishCurrentRing();
    void highlightCellUnderPointer();
    void blink();
    void showResult();
    std::string resultSymbol() const;
    void show(Sprite& popup, CountingText& value, double seconds, const char* sound);

    std::array<Ring, 3> rings;
    BonusWheelData result;
    bool isActive = false;
    /// The ring that is turning.
    std::optional<size_t> activeRing;
    std::shared_ptr<MovieClip> highlightedCell, center, pointer;
    std::unique_ptr<CellHighlighter> closingBlink;

    std::shared_ptr<Sprite> stopPanel, countdownPanel, standardPopup, jackpotPopup;
    std::shared_ptr<TextField> txtCountdown, txtJackpot;
    std::shared_ptr<CountingText> standardWinRolling, jackpotWinRolling;
    int secondsLeft = 0;
    /// `steps` are the steps of the game; `countdown` is the automatic stop.
    Timeline steps, countdown;
};

}  // namespace jackpotslot
