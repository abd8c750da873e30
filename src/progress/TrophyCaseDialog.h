#pragma once

#include "progress/Achievements.h"
#include "progress/Leaderboards.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/ToggleButton.h"

namespace progress {

/// How the player and everybody else stand: three dialogs, which share a frame and a row of tabs.
class TrophyCaseDialog : public TemplateDialogScene {
protected:
    /// The scene's name, and the pictures that only this dialog has.
    TrophyCaseDialog(std::string scene, Locations pictures) : scene(std::move(scene)), pictures(std::move(pictures)) {}
    /// A folder's, by the names that the views ask for.
    static Locations picturesOf(const std::string& folder, Locations files);
    /// The same with the grounds of players' rows.
    static Locations picturesOfLeaders(const std::string& folder, Locations files);

    void build() override;
    void buildDialog() override;
    virtual std::shared_ptr<Sprite> makeView() = 0;

private:
    std::shared_ptr<ToggleButton> addTab(const std::string& name, const char* dialog);

    const std::string scene;
    const Locations pictures;
    std::shared_ptr<ToggleButton> btnLeaderboards, btnWorldRecords, btnAchievements;
    double nextTab = 0;
};

class WeeklyLeaderboardDialog : public TrophyCaseDialog {
public:
    WeeklyLeaderboardDialog();

protected:
    std::shared_ptr<Sprite> makeView() override { return make<WeeklyLeaderboard>(assetManager); }
};

class WorldRecordsDialog : public TrophyCaseDialog {
public:
    WorldRecordsDialog();

protected:
    std::shared_ptr<Sprite> makeView() override { return make<WorldRecords>(assetManager); }
};

/// Waits under a picture until the badges are here.
class AchievementsDialog : public TrophyCaseDialog {
public:
    AchievementsDialog();

protected:
    void buildDialog() override;
    std::shared_ptr<Sprite> makeView() override;

private:
    std::shared_ptr<Sprite> sprLoading;
};

}  // namespace progress
