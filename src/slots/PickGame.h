#pragma once

#include "core/NumberToString.h"
#include "platform/display/AssetManager.h"
#include "platform/display/TextField.h"
#include "platform/event/Timeline.h"
#include "widgets/CountingText.h"
#include "widgets/TextureButton.h"

namespace slots {

/// The results of a bonus game, decided by the server: for each level, the symbols in the order in which picks reveal
/// them.
struct PickScript {
    using Level = std::deque<std::string>;
    std::vector<Level> levels;

    /// Returns nothing if a level has fewer symbols than `sizes` requires.
    static std::optional<PickScript> read(const std::string& text, const std::vector<size_t>& sizes);
};

/// The last page of a bonus game. Counts up to the total win, then enables the button to collect it.
class PickGameEnd : public Sprite {
public:
    static constexpr EventType<> END_GAME{"END_GAME"};

    /// The prefix of the texture names, font size and vertical positions.
    struct Look {
        const char* prefix;
        int titleSize;
        double titleY, messageY, collectY;
    };
    PickGameEnd(const AssetManager& assets, const Look& look) : assets(assets), look(look) {}

    void show(const std::string& message, int64_t score);

protected:
    void build() override;

private:
    void centreTotal();

    const AssetManager& assets;
    const Look look;
    std::shared_ptr<TextField> labelFinalMessage;
    std::shared_ptr<CountingText> labelFinalTotalWin;
    std::shared_ptr<Image> coin;
    std::shared_ptr<TextureButton> btnCollect;
};

/// A bonus game in which the player picks objects to find prizes. The server has already decided what each pick
/// reveals, whatever the player chooses.
class PickGame : public Sprite {
public:
    static constexpr EventType<> GAME_COMPLETE{"GAME_COMPLETE"};

protected:
    PickGame(std::shared_ptr<AssetManager> assets, PickScript script, const PickGameEnd::Look& end);

    /// `startPage` is shown first. `board` is hidden until the player taps the play button.
    std::shared_ptr<Sprite> startPage, board;
    void addPlayButton(const std::string& picture, const Point& place);
    virtual void onStart() = 0;

    std::shared_ptr<Image> addPicture(Sprite& page, const std::string& name, const Point& topLeft) const;
    std::shared_ptr<Image> addCentred(Sprite& page, const std::string& name, const Point& centre) const;
    static std::shared_ptr<TextField> addText(Sprite& page, const Rectangle& box, int size,
                                              const std::string& text = "", const char* font = TTFonts::LUCKIESTGUY);

    /// Adds the text that shows the total won so far.
    std::shared_ptr<TextField> addTotal(const Rectangle& box, int size, const std::string& label = "");
    void win(const std::string& prize) { score += toInteger<int64_t>(leadingNumber(prize)); }
    void countUp() { labelTotal->countTo(double(score), 0.5); }
    void showEnd(const std::string& message);
    /// Shortens an amount above 99,999: "123456" becomes "123K".
    static std::string shortPrize(const std::string& prize);

    const std::shared_ptr<AssetManager> assets;
    PickScript script;
    Timeline steps;

private:
    int64_t score = 0;
    std::shared_ptr<CountingText> labelTotal;
    std::shared_ptr<PickGameEnd> endPage;
};

}  // namespace slots
