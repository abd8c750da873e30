/*
 * Shows the player's loyalty progress, the awards for finishing the level and, if there is one,
 * the game of the next level. `build` first creates the two awards without a horizontal position;
 * `addNextGame` then places them, depending on whether a third item needs room. The game's picture
 * is loaded last, and `onLoadComplete` puts it into the sprite that was prepared for it.
 */
#include "lobby/LoyaltyLevelDialog.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "core/TovraVozudiColors.h"
#include "managers/OfferManager.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "widgets/GlobalAssets.h"

namespace lobby {

using boost::json::value;

namespace {

constexpr double DIALOG_WIDTH = 800, DIALOG_HEIGHT = 400;
constexpr double AWARDS_Y = 250, PICTURE = 76;

}  // namespace

void LoyaltyLevelDialog::build() {
    addDialogBG(DIALOG_WIDTH, DIALOG_HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton();
    const value loyalty = UserInfo::getInstance().loyaltyVozudiXP;
    addLevelProgress(loyalty);
    const bool isFinished = numberOf(at(loyalty, "current_progress")) >= 100;
    // Full progress alone isn't enough: as long as a next award exists, the awards are shown. At
    // the highest level, `chips`, `points` and `nextGame` are never created.
    if (isFinished && at(loyalty, "next_level_award").is_null()) {
        addText(*this, {double(CENTER_X), TOP + 220.0}, 700, 32, "You've reached the highest level!", TTFonts::LATO);
        return;
    }
    addText(*this, {double(CENTER_X), TOP + 152.0}, 700, 24, "Finish the level and receive:", TTFonts::LATO);
    chips = addAward("coin_large", "Play Chips", at(loyalty, "next_level_award", "PLAY"));
    points = addAward("icon_RP", "Rewards Points", at(loyalty, "next_level_award", "RWP"));
    addNextGame(loyalty);
}

std::shared_ptr<TextField> LoyaltyLevelDialog::addText(Sprite& to, const Point& place, double width, int size,
                                                       const std::string& text, const char* font) {
    // `place` is the middle of the text's upper edge, hence the shift by half the width. The box
    // is 1.4 times as high as the font size: 44.8 for size 32.
    const auto field = to.add<TextField>(width, size * 1.4, text, SSFonts(font, size, TovraVozudiColors::BROWN));
    field->shrinkToFit();
    field->moveTo(place.x - width / 2, place.y);
    field->setTouchable(false);
    return field;
}

void LoyaltyLevelDialog::addLevelProgress(const value& loyalty) {
    addText(*this, {CENTER_X - 40.0, TOP + 52.0}, 500, 40, "YOU'RE ON LEVEL:");
    const auto badge = add<Image>(GlobalAssets::getTexture("icon_XP"));
    badge->centerPivot();
    badge->moveTo(CENTER_X + 190, TOP + 80);
    const auto level =
        add<TextField>(60, 34, textOf(at(loyalty, "current_loyalty_level")), SSFonts(TTFonts::LUCKIESTGUY, 24, WHITE));
    // The number shares its centre with the badge, so it turns in place on top of it.
    level->centerPivot();
    level->moveTo(CENTER_X + 190, TOP + 80);
    level->setRotation(-15 * DEGREE);
    // Rounded to whole percent: 49.5 is shown as "50%".
    const std::string done = std::to_string(std::lround(numberOf(at(loyalty, "current_progress")))) + "%";
    addText(*this, {double(CENTER_X), TOP + 106.0}, 700, 32, "YOU'VE COMPLETED: " + done);
}

std::shared_ptr<Sprite> LoyaltyLevelDialog::addAward(const std::string& picture, const std::string& caption,
                                                     const value& amount) {
    const auto award = add<Sprite>();
    award->setY(TOP + AWARDS_Y);
    const auto image = award->add<Image>(GlobalAssets::getTexture(picture));
    image->centerPivot();
    // Gives all pictures the same height of 76, whatever their texture's size: one that is 152
    // high is scaled by 0.5.
    image->setScale(PICTURE / image->height());
    image->setY(72);
    // Without an amount, the picture stands alone. The sprite is still returned, because `spread`
    // moves both awards.
    if (amount.is_null()) return award;
    addText(*award, {0, -52}, 230, 34, StringUtil::injectCommas(std::round(numberOf(amount))));
    addText(*award, {0, -10}, 230, 22, caption, TTFonts::LATO);
    return award;
}

/// Shows the game that the next level unlocks, if any. The levels are in the server's order.
void LoyaltyLevelDialog::addNextGame(const value& loyalty) {
    const auto& levels = StartupInfoVozudi::getInstance().loyaltyLevelsList;
    // Finds the first level that needs more points than the player has. With levels at 0, 100 and
    // 500, a player with 250 points gets the one at 500; a player with exactly 500 has already
    // reached it.
    const auto next = std::ranges::find_if(levels, [&](const value& level) {
        return numberOf(at(level, "pointsRequired")) > numberOf(at(loyalty, "current_loyalty_points"));
    });
    // Without loyalty data, the level found means nothing and is ignored. The two awards then
    // stand 0.25 * 800 = 200 from the sides.
    if (loyalty.is_null() || next == levels.end()) return spread(0.25);
    const std::string picture = textOf(at(*next, "imageName"));
    if (picture.empty()) return spread(0.3);
    // Makes room for three items: the chips are 160 from the left side and the game 640, and the
    // points move to the centre between them.
    spread(0.2);
    nextGame = add<Sprite>();
    nextGame->moveTo(LEFT + 0.8 * DIALOG_WIDTH, TOP + AWARDS_Y);
    points->setX(CENTER_X);
    // Must come after `nextGame` is created, since `onLoadComplete` adds the picture to it.
    loadDialogAssets({{"nextGame", serverPicture("games_small/" + picture)}});
}

/// Places the awards at this share of the dialog's width from its left and right side.
void LoyaltyLevelDialog::spread(double share) {
    chips->setX(LEFT + share * DIALOG_WIDTH);
    points->setX(RIGHT - share * DIALOG_WIDTH);
}

void LoyaltyLevelDialog::onLoadComplete() {
    // Loading is only started for a level with a picture, so `nextGame` exists here.
    const auto picture = nextGame->add<Image>(assetManager->texture("nextGame"));
    picture->centerPivot();
    picture->setY(22);
}

void LoyaltyLevelDialog::dispose() {
    OfferManager::getInstance().killOfferRequest();
    TemplateDialogScene::dispose();
}

}  // namespace lobby
