/*
 * Leads a new player through a tour of host dialogs that differ in their pictures, bubble and
 * text. The close method of each tour step passes its own constant to endStep, which stores the
 * number of the following step and reports a login, so no dialog needs to know its successor.
 * IntroAvatar isn't part of the tour: it opens the avatar dialog and leaves the stored step alone.
 */
#include "account/Introduction.h"

#include "services/UserInfo.h"

namespace account {

namespace {

constexpr const char *CASINO = "casino_bg.jpg", *DRESSING_ROOM = "avatar_bg.jpg";
constexpr const char *NEAR = "kessa_close.png", *FAR = "kessa_far.png";
constexpr Point NEAR_POSITION{0, 19};
constexpr Rectangle SMALL_BUBBLE{420, 90, 650, 320};

constexpr const char *SLOT_ICON = "ICON_hobbleford-frenzy.png", *HUD_SAMPLE = "hud_sampler.png";

}  // namespace

void endStep(DisplayObject& dialog, int step) {
    // Store the step before the event, so that its handlers already see the new value. Adding one
    // relies on the step constants being consecutive, and after the final step the value lies one
    // beyond FTU_STEP_FINAL.
    UserInfo::getInstance().firstTimeUserStep = step + 1;
    dialog.dispatchBubbling(SceneEvents::LOGIN_SUCCESSFUL);
    // Comes last, because both events bubble up from the dialog and need it to be still in place.
    dialog.dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE);
}

// ---------------------------------------------------------------- introduction

IntroFTU::IntroFTU() : HostDialog({CASINO, NEAR, NEAR_POSITION, {420, 70, 650, 520}, 32}) {}

void IntroFTU::buildDialog() {
    HostDialog::buildDialog();
    // These must match the text below: nine lines, counting the two blank ones, with the icon on
    // the line of index 4. Change them together with the text, also if a line starts to wrap.
    constexpr int LINES = 9, LINE_WITH_ICON = 4;
    constexpr const char* WITH_ICON = "   Rewards Points and get real";
    const auto text =
        addSpeech(std::string("Hi, I'm Kessa. Your personal\ncasino host from Tovra.\n\nAre you ready to earn\n") +
                  WITH_ICON + "\nrewards at Tovra Casino, Spa\nand Resort?\n\nLet's start with some free chips!");

    // The icon is placed on the spaces at the beginning of its line. Measure the line, because it is centred.
    const auto line = make<TextField>(text->width(), 40, WITH_ICON, SSFonts(TTFonts::LATO, setting.textSize));
    line->setAutoSize(AutoSize::HORIZONTAL);
    const double lineHeight = text->height() / LINES;
    const auto icon = addPicture("icon_RP", 0, 0, 0.9);
    // A centred line starts after half of the free width: in a field of 600, a line of 400 starts
    // at 100. Vertically the icon is centred on its line: with a text height of 360 each line
    // takes 40, so the middle lies at 4.5 * 40 = 180.
    icon->moveTo(text->x() + (text->width() - line->width()) / 2 - 4,
                 text->y() + lineHeight * (LINE_WITH_ICON + 0.5) - icon->height() / 2);
}

void IntroFTU::close() { endStep(*this, UserInfo::FTU_STEP_INTRO); }

// ---------------------------------------------------------------- nickname and avatar

IntroAvatarFTU::IntroAvatarFTU() : HostDialog({DRESSING_ROOM, NEAR, NEAR_POSITION, SMALL_BUBBLE, 32}) {}

void IntroAvatarFTU::buildDialog() {
    HostDialog::buildDialog();
    addSpeech("Time to show off your\npersonality. Let's pick your\nplayer name and avatar.");
}

void IntroAvatarFTU::close() { endStep(*this, UserInfo::FTU_STEP_INTRO_AVATAR); }

void ChangeAvatarFTU::close() { endStep(*this, UserInfo::FTU_STEP_AVATAR); }

IntroAvatar::IntroAvatar() : HostDialog({DRESSING_ROOM, NEAR, NEAR_POSITION, SMALL_BUBBLE, 32}) {}

void IntroAvatar::buildDialog() {
    HostDialog::buildDialog();
    addSpeech("Sorry, you need to pick a nickname before playing a game of this type.");
}

void IntroAvatar::close() { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = "ChangeAvatar"}); }

// ---------------------------------------------------------------- first slot

SlotFTU::SlotFTU() : HostDialog({"", FAR, {14, 40}, {500, 250, 600, 370}, 28, {SLOT_ICON, HUD_SAMPLE}}) {}

void SlotFTU::buildDialog() {
    // Added before the common frame, so that the host and the bubble lie over these pictures where
    // they overlap.
    addPicture(assetManager->texture(HUD_SAMPLE), 290, 20);
    addPicture(assetManager->texture(SLOT_ICON), 290, 420, 0.6);
    HostDialog::buildDialog();
    // The inset of 60 on both sides leaves 480 of the bubble's 600 for the text.
    addSpeech(
        "The more Rewards Points and XP\nyou earn, the faster you'll unlock\n"
        "new games, earn free play chips, and get real rewards at Tovra.\n\nLet's start your first game!",
        60);
}

void SlotFTU::close() { endStep(*this, UserInfo::FTU_STEP_FIRST_SLOT); }

// ---------------------------------------------------------------- summary

SummaryFTU::SummaryFTU() : HostDialog({CASINO, NEAR, {-36, 19}, {366, 30, 750, 580}, 28}) {}

// Places its texts one by one instead of using addSpeech, because they are aligned left beside
// icons. The last argument of addReminder is the middle of a row, measured from the bubble's top,
// so the rows move with the bubble.
void SummaryFTU::buildDialog() {
    HostDialog::buildDialog();
    addText("So remember,", setting.bubble.x + 50, setting.bubble.y + 50, 600)->setAlign(HorizontalAlign::LEFT);
    addReminder("rewards_card_connect", 1, "Connect your Tovra Privileges card.", 145);
    addReminder("coin_large", 1, "Return every day to get free chips.", 235);
    addReminder("icon_RP", 1.8, "Play and earn Rewards Points to\nget real rewards at Tovra Casino,\nResorts and Spa.",
                355);
}

/// Centres the icon and the text vertically on the same line.
void SummaryFTU::addReminder(const char* icon, double scale, const std::string& text, double y) {
    const double left = setting.bubble.x + 50, middle = setting.bubble.y + y;
    const auto picture = addPicture(icon, 0, 0, scale);
    // The icon is centred in a column 96 wide, so icons of different sizes line up. The text
    // starts 20 behind that column, at left + 116.
    picture->moveTo(left + (96 - picture->width()) / 2, middle - picture->height() / 2);
    const auto field = addText(text, left + 116, 0, 520);
    field->setAlign(HorizontalAlign::LEFT);
    // The field was created at y = 0, because its height depends on the number of lines and is
    // known only now.
    field->setY(middle - field->height() / 2);
}

void SummaryFTU::close() { endStep(*this, UserInfo::FTU_STEP_FINAL); }

}  // namespace account
