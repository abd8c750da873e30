/*
 * Builds the tabbed frame that three dialogs share and puts each dialog's own view into it. A
 * subclass passes its scene name and extra pictures to the constructor; `build` loads them
 * together with the shared ones, and `buildDialog` then creates the tabs and asks `makeView` for
 * the content. Tapping a tab doesn't swap the view but launches the scene of that tab's dialog.
 * The achievements dialog also lays a loading picture over everything until its view reports that
 * it has finished.
 */
#include "progress/TrophyCaseDialog.h"

#include "core/GlobalConfig.h"
#include "widgets/QuadButton.h"

namespace progress {

auto TrophyCaseDialog::picturesOf(const std::string& folder, Locations files) -> Locations {
    // `files` is a copy, so its file names can be replaced in place. In the folder "shared",
    // "close_orange.png" becomes the packaged picture "trophycase/shared/close_orange.png".
    for (auto& [name, file] : files) file = packagePicture("trophycase/" + folder + "/" + file);
    return files;
}

auto TrophyCaseDialog::picturesOfLeaders(const std::string& folder, Locations files) -> Locations {
    Locations all = picturesOf("shared", {{"cellTan", "tan_cell.png"}, {"cellDarkTan", "darktan_cell.png"}});
    std::ranges::move(picturesOf(folder, std::move(files)), std::back_inserter(all));
    return all;
}

void TrophyCaseDialog::build() {
    Locations all = picturesOf("shared", {{"imgBG", "dialog_bg.png"},
                                          {"btnClose", "close_orange.png"},
                                          {"btnLeaderboardsOn", "leader_button_on.png"},
                                          {"btnLeaderboardsOff", "leader_button_off.png"},
                                          {"btnWorldRecordsOn", "worldrecord_button_on.png"},
                                          {"btnWorldRecordsOff", "worldrecord_button_off.png"},
                                          {"btnAchievementsOn", "achieve_button_on.png"},
                                          {"btnAchievementsOff", "achieve_button_off.png"}});
    // `pictures` holds locations already resolved by the constructor's caller, so they are
    // appended unchanged.
    all.insert(all.end(), pictures.begin(), pictures.end());
    loadDialogAssets(all);
}

void TrophyCaseDialog::buildDialog() {
    constexpr double VIEW_LEFT = 46, VIEW_TOP = 76;
    addCloseButton(assetManager->texture("btnClose"));
    // The order of these calls is the order of the tabs from left to right, because `addTab`
    // advances `nextTabX`. The first argument plus "On" or "Off" must be a texture name listed in
    // `build`.
    btnLeaderboards = addTab("btnLeaderboards", "WeeklyLeaderboardDialog");
    btnWorldRecords = addTab("btnWorldRecords", "WorldRecordsDialog");
    btnAchievements = addTab("btnAchievements", "AchievementsDialog");
    const auto view = makeView();
    view->moveTo(LEFT + VIEW_LEFT, TOP + VIEW_TOP);
    addChild(view);
}

/// A tap on the selected tab reloads the dialog.
std::shared_ptr<ToggleButton> TrophyCaseDialog::addTab(const std::string& name, const char* dialog) {
    constexpr double SPACING = 7, CORNER = 12;
    const auto tab = add<ToggleButton>(assetManager->texture(name + "On"), assetManager->texture(name + "Off"));
    tab->setScale(1);
    // Compares the text of the names, so the string given to the constructor must match the one
    // given to `addTab` for the dialog's own tab to be lit.
    tab->setOn(scene == dialog);
    // Half the size is added because the position is that of the tab's centre. With tabs 100 wide,
    // the first centre is at LEFT + 12 + 0 + 50 and the second at LEFT + 12 + 107 + 50.
    tab->moveTo(LEFT + CORNER + nextTabX + tab->width() / 2, TOP + CORNER + tab->height() / 2);
    nextTabX += tab->width() + SPACING;
    // The handler keeps the bare pointer `dialog` beyond this call. That works because
    // `buildDialog` passes string literals, which live as long as the program.
    tab->on(BaseAsset::CLICKED, this,
            [this, dialog] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = dialog}); });
    return tab;
}

// ---------------------------------------------------------------- dialogs

WeeklyLeaderboardDialog::WeeklyLeaderboardDialog()
    : TrophyCaseDialog("WeeklyLeaderboardDialog",
                       picturesOfLeaders("weeklyleaderboard", {{"cellPurple", "purple_cell.png"},
                                                               {"cellBlue", "blue_cell.png"},
                                                               {"cellGreen", "green_cell.png"},
                                                               {"firstMedal", "first_medal_icon.png"},
                                                               {"secondMedal", "second_medal_icon.png"},
                                                               {"thirdMedal", "third_medal_icon.png"}})) {}

// `picturesOfLeaders` is static, so it can be called here, before the base class is constructed.
WorldRecordsDialog::WorldRecordsDialog()
    : TrophyCaseDialog("WorldRecordsDialog",
                       picturesOfLeaders("worldrecords", {{"purpleTopSquare", "purple_top_square.png"},
                                                          {"blueTopSquare", "blue_top_square.png"},
                                                          {"greenTopSquare", "green_top_square.png"},
                                                          {"smallCoin", "small_coin_worldrecord.png"}})) {}

AchievementsDialog::AchievementsDialog()
    : TrophyCaseDialog("AchievementsDialog",
                       picturesOf("achievements", {{"imgLoading", "loading-achievements-nobutton.jpg"},
                                                   {"blueLock", "blue_lock.png"},
                                                   {"cellDarkTanLeft", "darktan_cell_achieve_left.png"},
                                                   {"cellDarkTanRight", "darktan_cell_achieve_right.png"},
                                                   {"cellTanLeft", "tan_cell_achieve_left.png"},
                                                   {"cellTanRight", "tan_cell_achieve_right.png"}})) {}

std::shared_ptr<Sprite> AchievementsDialog::makeView() {
    const auto achievements = make<Achievements>(assetManager);
    // The handler uses `sprLoading`, so that must exist before the view can send this event.
    achievements->on(Achievements::ACHIEVEMENTS_LOAD_COMPLETE, this, [this] { sprLoading->setVisible(false); });
    return achievements;
}

void AchievementsDialog::buildDialog() {
    constexpr double DIM = 0.2, CORNER = 100;
    // Create it before the view, which may finish loading immediately.
    sprLoading = make<Sprite>();
    // Calls `makeView` and so creates the achievements view.
    TrophyCaseDialog::buildDialog();
    // Added after the frame, the tabs and the view, so that it covers them. If loading has
    // finished by now, it is already hidden and stays so.
    addChild(sprLoading);
    // Dims the whole stage. It is added first, so it lies beneath the loading picture.
    sprLoading->add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK)->setAlpha(DIM);
    const auto picture = sprLoading->add<Image>(assetManager->texture("imgLoading"));
    picture->centerPivot();
    picture->moveTo(CENTER_X, CENTER_Y);
    // An invisible button over the close button in the picture.
    const auto btnLoadClose = sprLoading->add<QuadButton>(CORNER, CORNER, BLACK);
    btnLoadClose->button->setAlpha(0);
    // Puts the button's 100 by 100 area into the picture's top right corner. For a picture of 800
    // by 600 that is CENTER_X + 300 and CENTER_Y - 300. As a child of `sprLoading` it disappears
    // together with the picture.
    btnLoadClose->moveTo(CENTER_X + picture->width() / 2 - CORNER, CENTER_Y - picture->height() / 2);
    btnLoadClose->on(BaseAsset::CLICKED, this, [this] { close(); });
}

}  // namespace progress
