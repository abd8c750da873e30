/*
 * Supplies the parts from which the rows of a list are put together, and reads their texts from
 * the game's server data. Subclasses choose the positions and keep the returned fields to update
 * them.
 */
#include "lobby/GameListRow.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/ChipType.h"
#include "core/Readers.h"
#include "core/TovraVozudiColors.h"

namespace lobby {

const boost::json::value& GameListRow::field(std::string_view key) const { return at(data->data, "value", key); }

std::string GameListRow::buyinText() const {
    // The comparison ignores case, and "Freeroll" is returned in capitals.
    if (const std::string buyin = boost::to_upper_copy(textOf(field("buyin"))); buyin == "FREEROLL") return buyin;
    const auto* details = field("buyin_details").if_array();
    if (!details || details->empty()) return "";
    double units = 0;
    // The player pays the sum of all three parts, taken from the first entry only. Amounts of 5,
    // 10 and 1 add up to 16, which becomes a ChipType value of 1600.
    for (const char* part : {"buyin_bounty_amount", "buyin_amount", "buyin_fee"})
        units += numberOf(at(details->front(), part));
    return ChipType(units * 100, textOf(at(details->front(), "buyin_chip_type"))).clientString();
}

void GameListRow::addBackground() {
    add<Image>(GlobalAssets::getTextureVector("ListItem_").at(background + 1))->setSize(WIDTH, HEIGHT);
}

std::shared_ptr<TextField> GameListRow::addText(const Rectangle& place, int size, HorizontalAlign align) {
    const auto text =
        add<TextField>(place.width, place.height, "", SSFonts(TTFonts::LATO, size, TovraVozudiColors::BROWN));
    text->setAlign(align);
    // Longer texts are scaled to fit the box instead of growing beyond it.
    text->setAutoScale(true);
    text->moveTo(place.x, place.y);
    text->setTouchable(false);
    return text;
}

std::shared_ptr<LabelMultiMovieButton> GameListRow::addButton(double x) {
    const auto button = add<LabelMultiMovieButton>("list_button_", SSFonts(TTFonts::LUCKIESTGUY, 22));
    button->moveTo(x, HEIGHT / 2);
    return button;
}

}  // namespace lobby
