#pragma once

#include "progress/Achievements.h"
#include "progress/Leaderboards.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/ToggleButton.h"

namespace progress {

/// Common base of the dialogs for leaderboards, world records and achievements. They share a frame with a row of tabs.
class TrophyCaseDialog : public TemplateDialogScene {
protected:
    /// `scene` is the dialog's own scene name. `pictures` are those that only this dialog needs.
    TrophyCaseDialog(std::string scene, Locations pictures) : scene(std::move(scene)), pictures(std::move(pictures)) {}
    /// Turns texture names with file names into texture names with locations in `folder`.
    static Locations picturesOf(const std::string& folder, Locations files);
    /// The same, plus the backgrounds of the players' rows.
    static Locations picturesOfLeaders(const std::string& folder, Locations files);

    void build() override;
    void buildDialog() override;
    virtual std::shared_ptr<Sprite> makeView() = 0;

private:
    std::shared_ptr<ToggleButton> addTab(const std::string& name, const char* dialog);

    const std::string scene;
    const Locations pictures;
    std::shared_ptr<ToggleButton> btnLeaderboards, btnWorldRecords, btnAchievements;
    double nextTabX = 0;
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

/// Shows a loading picture until the pictures of the achievements are loaded.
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
