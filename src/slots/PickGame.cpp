/*
 * Provides the common frame of the bonus games: reading the scripted results, the start page, the
 * board and the end page. The play button swaps the start page for the board and calls onStart,
 * from where the derived game takes over. It adds prizes to the score with win, shows them with
 * countUp and finishes with showEnd. The end page counts up to the score, and its collect button
 * leads through END_GAME to GAME_COMPLETE.
 */
#include "slots/PickGame.h"

#include "core/Readers.h"
#include "core/StringUtil.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

namespace {

// Fractions that occur while an amount is counting up are cut off, so the text never runs ahead of
// the count.
std::string withCommas(double amount) { return StringUtil::injectCommas(std::floor(amount)); }

// Uses only the position of `box`. The field must already have been created with its size.
void placeText(TextField& field, const Rectangle& box) {
    field.setGlow({BLACK, 1, 3, 2});
    field.moveTo(box.x, box.y);
    field.setAutoScale(true);
    field.setTouchable(false);
}

}  // namespace

// `sizes` holds the number of picks needed per level. With {3, 2}, a text with one level or with
// only two symbols in the first is rejected as a whole, while surplus levels and symbols are
// ignored.
std::optional<PickScript> PickScript::read(const std::string& text, const std::vector<size_t>& sizes) {
    const auto document = parsed(text);
    const auto* levels = at(document, "levels").if_array();
    if (!levels || levels->size() < sizes.size()) return std::nullopt;
    PickScript script;
    for (size_t i = 0; i < sizes.size(); ++i) {
        Level level;
        if (const auto* symbols = at((*levels)[i], "symbols").if_array())
            for (const auto& symbol : *symbols)
                if (level.size() < sizes[i]) level.push_back(textOf(at(symbol, "value")));
        // A missing or malformed list of symbols leaves the level empty and so fails here too,
        // unless no symbols are required.
        if (level.size() < sizes[i]) return std::nullopt;
        script.levels.push_back(std::move(level));
    }
    return script;
}

// ---------------------------------------------------------------- game

PickGame::PickGame(std::shared_ptr<AssetManager> assets, PickScript script, const PickGameEnd::Look& end)
    : assets(std::move(assets)), script(std::move(script)) {
    board = add<Sprite>();
    board->setVisible(false);
    startPage = add<Sprite>();
    // The parameter `assets` has been moved from by now, so the member must be used. The end page
    // keeps a reference to the manager, which the member keeps alive.
    endPage = add<PickGameEnd>(*this->assets, end);
    endPage->setVisible(false);
    endPage->on(PickGameEnd::END_GAME, this, [this] { dispatch(GAME_COMPLETE); });
}

std::shared_ptr<Image> PickGame::addPicture(Sprite& page, const std::string& name, const Point& topLeft) const {
    const auto picture = page.add<Image>(assets->texture(name));
    picture->moveTo(topLeft.x, topLeft.y);
    picture->setTouchable(false);
    return picture;
}

std::shared_ptr<Image> PickGame::addCentred(Sprite& page, const std::string& name, const Point& centre) const {
    const auto picture = addPicture(page, name, centre);
    // The picture was placed by its corner. Moving its pivot to the middle puts that middle on
    // `centre`.
    picture->centerPivot();
    return picture;
}

std::shared_ptr<TextField> PickGame::addText(Sprite& page, const Rectangle& box, int size, const std::string& text,
                                             const char* font) {
    const auto field = page.add<TextField>(box.width, box.height, text, SSFonts(font, size, WHITE));
    placeText(*field, box);
    return field;
}

void PickGame::addPlayButton(const std::string& picture, const Point& place) {
    const auto play = startPage->add<TextureButton>(assets->texture(picture));
    play->setScale(1, 1);
    play->moveTo(place.x, place.y);
    play->on(BaseAsset::CLICKED, this, [this] {
        startPage->setVisible(false);
        board->setVisible(true);
        // Called last, when the board is already visible, so the derived game can start its
        // animations at once.
        onStart();
    });
}

// Has to be called before countUp, which uses the label without a check.
std::shared_ptr<TextField> PickGame::addTotal(const Rectangle& box, int size, const std::string& label) {
    // The lambda copies `label` because it is still called for later counts, after this function
    // has returned.
    labelTotal = board->add<CountingText>(box.width, box.height, SSFonts(TTFonts::LUCKIESTGUY, size, WHITE),
                                          [label](double amount) { return label + withCommas(amount); });
    placeText(*labelTotal, box);
    return labelTotal;
}

void PickGame::showEnd(const std::string& message) {
    board->setVisible(false);
    endPage->setVisible(true);
    // The score is the sum of all prizes passed to win, whether or not countUp has shown them.
    endPage->show(message, score);
}

std::string PickGame::shortPrize(const std::string& prize) {
    // Cuts off the last three characters without rounding, so "123999" becomes "123K" and "99999"
    // stays as it is. The prize has to consist of digits only.
    return std::atoll(prize.c_str()) > 99'999 ? prize.substr(0, prize.size() - 3) + "K" : prize;
}

// ---------------------------------------------------------------- end page

void PickGameEnd::build() {
    const std::string prefix = look.prefix;
    const auto background = add<Image>(assets.texture(prefix + "_Start_End_Background"));
    background->centerPivot();
    background->moveTo(STAGE_WIDTH / 2, STAGE_HEIGHT / 2);

    // Boxes are 860 wide, centred on the stage, and one and a half font sizes high: size 92 gives
    // 138.
    const auto boxAt = [](double y, int size) { return Rectangle{(STAGE_WIDTH - 860) / 2, y, 860, size * 1.5}; };
    const auto addText = [&](double y, int size, const char* font, const std::string& text) {
        const Rectangle box = boxAt(y, size);
        const auto field = add<TextField>(box.width, box.height, text, SSFonts(font, size, WHITE));
        placeText(*field, box);
        return field;
    };
    addText(look.titleY, look.titleSize, TTFonts::LUCKIESTGUY, "WELL DONE!");
    labelFinalMessage = addText(look.messageY, 32, TTFonts::LATO, "");
    const Rectangle box = boxAt(360, 92);
    labelFinalTotalWin = add<CountingText>(box.width, box.height, SSFonts(TTFonts::LUCKIESTGUY, 92, WHITE), withCommas);
    placeText(*labelFinalTotalWin, box);
    labelFinalTotalWin->setAlign(HorizontalAlign::LEFT);
    // The field's width now follows its digits. centreTotal needs that real width, not the 860 of
    // the box.
    labelFinalTotalWin->setAutoSize(AutoSize::HORIZONTAL);
    coin = add<Image>(assets.texture(prefix + "_End_Coin"));
    coin->setY(box.y + (box.height - coin->height()) / 2);
    centreTotal();

    btnCollect = add<TextureButton>(assets.texture(prefix + "_End_CollectBtn"));
    btnCollect->setScale(1, 1);
    btnCollect->moveTo(668, look.collectY);
    // Stays disabled until show has finished counting.
    btnCollect->setEnabled(false);
    btnCollect->on(BaseAsset::CLICKED, this, [this] {
        // Disabled before the event goes out, so a second tap can't collect twice.
        btnCollect->setEnabled(false);
        dispatch(END_GAME);
    });
}

/// Centres the coin and the amount as a group.
void PickGameEnd::centreTotal() {
    // The gap between coin and amount is 20. A coin 80 wide and an amount 300 wide make a group of
    // 400, so the coin starts 200 left of the middle of the stage.
    const double width = coin->width() + 20 + labelFinalTotalWin->width();
    coin->setX((STAGE_WIDTH - width) / 2);
    labelFinalTotalWin->setX(coin->x() + coin->width() + 20);
}

void PickGameEnd::show(const std::string& message, int64_t score) {
    labelFinalMessage->setText(message);
    // The amount gets wider as digits are added, so the group is centred again on every update.
    labelFinalTotalWin->countTo(double(score), 1).onUpdate(this, &PickGameEnd::centreTotal).then(this, [this] {
        btnCollect->setEnabled(true);
    });
}

}  // namespace slots
