#pragma once

#include "core/ContentDownloader.h"
#include "reels/SlotGame.h"
#include "slots/SlotMachine.h"
#include "slots/SlotTitles.h"
#include "slots/SlotTournamentUI.h"

namespace slots {

/// The controller of one slot game: loads the title's assets, and connects the machine with the table and the dialogs.
class SlotMachineController : public SlotGame {
public:
    explicit SlotMachineController(const SlotTitle& title);

    /// Plays a demo without a server.
    void initializeOffline(const GameSettings& settings);
    void removePreloader() override;
    void gameInForeground() override;

protected:
    void queueAssets(AssetManager& queue) override;
    void loadSounds() override;
    bool loadSkin() override;
    void loadFonts() override;
    void startGame() override;
    void connectToTable() override;
    void setControlsEnabled(bool enabled) override;
    void returnToBetting() override { slotMachine->receiveBetFailed(); }
    void showBalance(const ChipType& balance) override;
    void setCovered(bool covered) override;

private:
    void addSound(size_t number);
    /// Logs a step of the start-up.
    void logStep(const std::string& step) const;
    void playOffline();
    void listenToMachine();
    void listenToTournament();
    void setUpTournament();
    void endTournament(const TournamentEnd& end);

    const SlotTitle& title;
    SlotMachineConfig config;
    bool isOffline = false;
    std::shared_ptr<SlotMachine> slotMachine;
    /// Null outside a tournament.
    std::shared_ptr<SlotTournamentUI> slotTournamentUI;
    std::shared_ptr<SlotMachineMessageHandlerJSON> handler;
};

class PhoneSlot : public HouseGameWindow {
public:
    explicit PhoneSlot(GameVOPtr gameVO, bool isTournament = false)
        : HouseGameWindow(std::move(gameVO), GameLayout()), isTournament(isTournament) {}

    bool canBeInterrupted() const override { return !isTournament; }

protected:
    std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) override;

private:
    const bool isTournament;
};

/// Opens a slot from the lobby.
class PhoneSlotScene : public HouseGameScene {
public:
    explicit PhoneSlotScene(GameVOPtr gameVO) : HouseGameScene("PhoneSlotScene", gameVO, make<PhoneSlot>(gameVO)) {}
};

/// Opens the slot of a tournament that begins. The game's package may still have to be downloaded.
class TovraSlotTournamentScene : public HouseGameScene {
public:
    explicit TovraSlotTournamentScene(GameVOPtr gameVO)
        : HouseGameScene("TovraSlotTournamentScene", gameVO, make<PhoneSlot>(gameVO, true)) {}

protected:
    void requestGameData() override { launchRequest->launchCasinoTourneyRequest(*gameVO); }
    void initGame() override;

private:
    void openGame();
    void leave(const std::string& message);

    ContentDownloader* downloader = nullptr;
    /// Tells the player to wait for the download.
    OwnedDialog updateMessage;
};

}  // namespace slots
