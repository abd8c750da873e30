/*
 * Shows the player's achievements as a scrolling list of two columns, with a count of the earned
 * ones above it. `build` sends the request, and the reply fills the list with rows that have texts
 * but no pictures yet. The pictures are queued while the rows are made and loaded together
 * afterwards. When loading ends, each row adds its own picture and `ACHIEVEMENTS_LOAD_COMPLETE` is
 * dispatched.
 */
#include "progress/Achievements.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "shell/DialogParts.h"
#include "shell/TemplateDialogScene.h"

namespace progress {

using boost::json::value;

namespace {

/// An achievement without a value counts as earned.
bool isLocked(const value& earned) {
    // A boolean decides directly. Other values are compared as text: "0" and an empty text are
    // locked, while "1" or a date is earned.
    if (const bool* flag = earned.if_bool()) return !*flag;
    if (earned.is_null()) return false;
    const std::string text = textOf(earned);
    return text.empty() || text == "0";
}

}  // namespace

AchievementsListItem::AchievementsListItem(value achievement, size_t index, const AssetManager& assets)
    : itemVO(std::move(achievement)) {
    constexpr double TEXT = 105, EDGE = 2;
    constexpr const char* BACKGROUNDS[2][2] = {{"cellDarkTanLeft", "cellDarkTanRight"},
                                               {"cellTanLeft", "cellTanRight"}};
    // The first subscript alternates by row, the second selects the column. Index 5 is in row 2,
    // column 1, and gets `cellDarkTanRight`.
    add<Image>(assets.texture(BACKGROUNDS[index / 2 % 2][index % 2]));
    if (isLocked(at(itemVO, "earned"))) {
        const auto lock = add<Image>(assets.texture("blueLock"));
        lock->moveTo(LIST_ITEM_WIDTH - lock->width() - EDGE, LIST_ITEM_HEIGHT - lock->height() - EDGE);
    }
    addText(*this, {TEXT, 10, LIST_ITEM_WIDTH - TEXT - 8, HorizontalAlign::LEFT, 22}, textOf(at(itemVO, "name")),
            titleFont(15));
    addText(*this, {TEXT, 32, 185, HorizontalAlign::LEFT}, textOf(at(itemVO, "action")),
            plainFont(12, TovraVozudiColors::LIGHT_BROWN));
    flatten();
}

void AchievementsListItem::updateImage(const AssetManager& assets) {
    constexpr double SCALE = 0.35;
    const std::string file = textOf(at(itemVO, "filename"));
    // Textures are looked up by the file name up to its first dot: "star.png" gives "star". If
    // there is no such texture, the row stays without a picture.
    const auto texture = file.empty() ? nullptr : assets.findTexture(file.substr(0, file.find('.')));
    if (!texture) return;
    // The constructor left the row flattened, so it is opened for the new child and flattened
    // again afterwards.
    unflatten();
    const auto icon = add<Image>(texture);
    icon->centerPivot();
    icon->setScale(SCALE);
    // Half the row's height in both directions centres the picture in a square of 102 at the left
    // edge, just before the texts at 105.
    icon->moveTo(LIST_ITEM_HEIGHT / 2, LIST_ITEM_HEIGHT / 2);
    flatten();
}

// ---------------------------------------------------------------- list

void Achievements::build() {
    constexpr double WIDTH = 684, HEIGHT = 377, HEADER = 40;
    lblEarned = addText(*this, {0, 0, WIDTH, HorizontalAlign::LEFT}, "achievements earned: ", titleFont(26));
    list = add<controls::ScrollContainer>();
    list->setSize(WIDTH, HEIGHT);
    list->setY(HEADER);
    list->setCulling(true);
    service->on(VozudiService::SUCCESSFUL, this, &Achievements::onGetAchievementsSuccess);
    service->callGetAchievements("MILESTONES");
}

void Achievements::onGetAchievementsSuccess(const std::string& text) {
    const value reply = parsed(text);
    // `listRows` and the page hold the same rows and must be emptied together. `addRow` takes the
    // next index from `listRows`, so leftovers would shift the new rows down.
    listRows.clear();
    list->page().removeChildren(true);
    // Without an array in the reply, the list stays empty and the label keeps its text without
    // numbers.
    if (const auto* const achievements = at(reply, "payload", "achievements").if_array()) {
        lblEarned->setText("achievements earned: " + textOf(at(reply, "payload", "earned_count")) + " / " +
                           std::to_string(achievements->size()));
        for (const value& achievement : *achievements) addRow(achievement);
    }
    list->readjustLayout();
    assets->loadQueue(this, &Achievements::onLoadProgress);
}

void Achievements::addRow(const value& achievement) {
    if (const std::string file = textOf(at(achievement, "filename")); !file.empty()) {
        const std::string url = TemplateDialogScene::serverPicture("achievements/" + file);
        Logger::log(url);
        assets->enqueue(url);
    }
    const size_t index = listRows.size();
    const auto row = list->page().add<AchievementsListItem>(achievement, index, *assets);
    // Index 3 gives column 1, row 1, and so the position (342, 102). Two columns of 342 fill the
    // list's width of 684.
    row->moveTo(double(index % 2) * AchievementsListItem::LIST_ITEM_WIDTH,
                double(index / 2) * AchievementsListItem::LIST_ITEM_HEIGHT);
    listRows.push_back(row);
}

void Achievements::onLoadProgress(double ratio) {
    Logger::log("Achievements.onLoadProgress " + std::to_string(int(ratio * 100)) + "%");
    // Earlier calls only report progress. The rows get their pictures at exactly 1, all in one
    // pass.
    if (ratio != 1) return;
    Logger::log("Achievements.onLoadComplete");
    for (const auto& row : listRows) row->updateImage(*assets);
    dispatch(ACHIEVEMENTS_LOAD_COMPLETE);
}

}  // namespace progress
