/*
 * Shows a tournament player's name and score on a fixed body, with a tab behind it that slides out
 * to the left. The tab's single text field holds either the rank or the prize, whichever was set
 * last. The setters and the sliding methods work on fields that build creates, so it has to run
 * first.
 */
#include "slots/PlayerPlaque.h"

#include "platform/event/Loop.h"
#include "widgets/FontFactory.h"

namespace slots {

namespace {

/// `BODY_X` is the x position of the plaque's body, which covers the closed tab.
constexpr double BODY_X = 64, TEXT_WIDTH = 116;

}  // namespace

std::string PlayerPlaque::rankSuffix(int rank) {
    const int tens = rank % 100;
    // 11 to 13 are exceptions in every hundred: 112 gives "th", but 101 and 121 give "st".
    if (tens >= 11 && tens <= 13) return "th";
    const int ones = rank % 10;
    return ones == 1 ? "st" : ones == 2 ? "nd" : ones == 3 ? "rd" : "th";
}

void PlayerPlaque::build() {
    const auto picture = [this](const char* name) {
        return config.assets->texture(std::string("TovraVozudi_SlotTournament_player_plaque_") + name);
    };
    const auto addText = [](Sprite& to, const Point& at, const Point& size, const SSFonts& font, const char* text) {
        const auto field = to.add<TextField>(size.x, size.y, text, font);
        field->moveTo(at.x, at.y);
        return field;
    };
    setTouchable(false);
    // The tab is added before the body so that the body covers it.
    tab = add<Sprite>();
    tab->add<Image>(picture("tab"));
    // The text is 56 wide from x 8, so it ends exactly where the body begins when the tab is out.
    txtRank = addText(*tab, {8, 9}, {BODY_X - 8, 22}, FontFactory::getFont("ArialBold16"), "N/A");
    txtRank->setAutoScale(true);

    const auto body = add<Sprite>();
    body->setX(BODY_X);
    const auto background = body->add<Image>(picture(place == Place::TOP ? "bg_2" : "bg_1"));
    highlight = body->add<Image>(picture("highlight"));
    highlight->setSize(background->width(), background->height());
    highlight->setVisible(false);
    txtName = addText(*body, {5, 5}, {TEXT_WIDTH, 18}, FontFactory::getFont("Arial18"), "Name");
    txtScore = body->add<CountingText>(TEXT_WIDTH, 21, FontFactory::getFont("ArialBold20"), [this](double score) {
        // Cuts off the hundredths before formatting: 12345 becomes 12300, also at each step of a
        // count.
        return ChipType(std::trunc(score / 100) * 100, config.table.currency).clientString();
    });
    txtScore->moveTo(5, 21);
    txtName->setAutoScale(true);
    txtScore->setGlow(TextFieldFilters::DARK_GLOW);
    // A full outline would fill the gaps between thin letters.
    txtName->setGlow({.color = BLACK, .alpha = 0.4, .blur = 3, .strength = 2});
}

void PlayerPlaque::setPlayerName(const std::string& name) {
    txtName->setText(name);
    // The player's own plaque is recognised by its name alone, so `config.nickname` must be set
    // before this call.
    highlight->setVisible(name == config.nickname);
}

void PlayerPlaque::setPlayerRank(int value) {
    rank = value;
    txtRank->setText(std::to_string(rank) + rankSuffix(rank));
}

void PlayerPlaque::setPlayerPayout(const std::string& prize) {
    // Only the text changes. playerRank() still returns the last rank, and another setPlayerRank
    // would overwrite the prize.
    txtRank->setText(prize);
    showRank(0.4);
}

void PlayerPlaque::showRank(double seconds) {
    txtRank->setVisible(true);
    tween(*tab, seconds).x(0);
}

void PlayerPlaque::hideRank(double seconds) {
    txtRank->setVisible(false);
    // At BODY_X the tab lies at the same x as the body, which hides it.
    tween(*tab, seconds).x(BODY_X);
}

}  // namespace slots
