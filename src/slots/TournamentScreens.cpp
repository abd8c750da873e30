/*
 * Builds the panels that cover the machine before and after a tournament, and animates them. The
 * base class creates the backdrop and the centred panel, so a derived `build` must call it before
 * adding its own contents. `ScreenIntro::start` plays the transition into the game once, while
 * `ScreenEnd` waits for a tap and reports it as `CLOSE_CLICK`.
 */
#include "slots/TournamentScreens.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "slots/PlayerPlaque.h"
#include "widgets/QuadButton.h"

namespace slots {

void TournamentScreen::build() {
    moveTo(TOURNAMENT_MACHINE.x, TOURNAMENT_MACHINE.y);
    backdrop = add<Quad>(TOURNAMENT_MACHINE.width, TOURNAMENT_MACHINE.height, BLACK);
    backdrop->setAlpha(0.8);
    panel = add<Sprite>();
    // The panel's origin is the centre of the machine, so positions in it count from there, and
    // scaling shrinks it towards that point.
    panel->moveTo(TOURNAMENT_MACHINE.width / 2, TOURNAMENT_MACHINE.height / 2);
}

std::shared_ptr<Image> TournamentScreen::addPicture(Sprite& to, const std::string& name, double y) const {
    const auto picture = to.add<Image>(config.assets->texture("TovraVozudi_SlotTournament_" + name));
    picture->centerPivot();
    picture->setY(y);
    return picture;
}

// The height grows with the number of lines: four lines of size 16 get 16 * 1.5 * 4 = 96.
std::shared_ptr<TextField> TournamentScreen::addText(double y, double width, const SSFonts& font,
                                                     const std::string& text, int lines) {
    const auto field = panel->add<TextFieldFilters>(width, font.size * 1.5 * lines, text, font);
    field->setY(y);
    field->setAutoScale(true);
    return field;
}

// ---------------------------------------------------------------- start

void ScreenIntro::build() {
    TournamentScreen::build();
    const auto& tournament = *config.tournament;
    addPicture(*panel, "screen_intro", -130);
    const auto howTo = addPicture(*panel, "howto_bg", 95);
    addText(35, howTo->width(), FontFactory::getFont("ArialBold24"), "HOW TO PLAY!");
    // Whole minutes stay an integer, so 300 seconds give 5. Other times need a fraction: 90 / 60.0
    // = 1.5.
    std::string minutes = std::to_string(tournament.seconds / 60);
    if (tournament.seconds % 60) minutes = textOf(boost::json::value(tournament.seconds / 60.0));
    addText(110, howTo->width() - 10, FontFactory::getFont("ArialBold16"),
            "1. Everyone starts with " + tournament.startCredit.clientString() + " credits.\n2. You have " + minutes +
                " minutes to spin and win.\n3. Top winners share the Prize Pool.",
            4);

    // The sign isn't part of the panel, because it has to grow after the panel has shrunk to
    // nothing.
    goSign = addPicture(*this, "screen_intro_go", panel->y());
    goSign->setX(panel->x());
    goSign->setAlpha(0);
    goSign->setScale(0);
}

// The backdrop's visibility also marks whether the intro has started, so a second call does
// nothing. The panel is gone after 0.66 seconds, the sign has its full size at 0.99, and it turns
// twice while it vanishes between 1.33 and 1.66.
void ScreenIntro::start() {
    if (!backdrop->isVisible()) return;
    backdrop->setVisible(false);
    tween(*panel, 0.66).scale(0);
    tween(*goSign, 0.33).delay(0.66).scale(1).alpha(1).then(this, [this] {
        tween(*goSign, 0.33).delay(0.34).rotation(4 * M_PI).scale(0).alpha(0).then(this, [this] { setVisible(false); });
    });
}

// ---------------------------------------------------------------- end

void ScreenEnd::build() {
    TournamentScreen::build();
    const SSFonts font = FontFactory::getFont("ArialBold32");
    constexpr double WIDTH = 620;
    // This is 40 above the lower edge, counted from the panel's centre: 533 / 2 - 40 = 226.5.
    const double foot = TOURNAMENT_MACHINE.height / 2 - 40;
    if (prize.empty()) {
        addPicture(*panel, "screen_lose", 0);
        addText(-30, WIDTH, font, player);
    } else {
        addPicture(*panel, "screen_win", -30);
        addText(-40, WIDTH, font, player);
        addText(10, WIDTH, font, "YOU FINISHED " + std::to_string(rank) + PlayerPlaque::rankSuffix(rank));
        addText(60, WIDTH, font, "YOU WIN " + prize);
    }
    addText(foot, WIDTH, font, "TAP ANYWHERE TO CONTINUE");
    panel->setScale(0);
    panel->setAlpha(0);
    tween(*panel, 0.66).scale(1).alpha(1);

    // The invisible button is added last, so it lies over the other parts and takes a tap even
    // while the panel is still growing.
    const auto anywhere = add<QuadButton>(TOURNAMENT_MACHINE.width, TOURNAMENT_MACHINE.height);
    anywhere->button->setAlpha(0);
    anywhere->setScale(1, 1);
    anywhere->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(CLOSE_CLICK); });
}

}  // namespace slots
