#pragma once

#include "shell/TemplateDialogScene.h"

namespace lobby {

/// Shows the player's level and progress in the loyalty programme, and the awards of the next level.
class LoyaltyLevelDialog : public TemplateDialogScene {
public:
    void dispose() override;

protected:
    void build() override;

private:
    void addLevelProgress(const boost::json::value& loyalty);
    /// An award with its picture. If `amount` is null, only the picture is shown.
    std::shared_ptr<Sprite> addAward(const std::string& picture, const std::string& caption,
                                     const boost::json::value& amount);
    void addNextGame(const boost::json::value& loyalty);
    void spread(double share);
    std::shared_ptr<TextField> addText(Sprite& to, const Point& place, double width, int size, const std::string& text,
                                       const char* font = TTFonts::LUCKIESTGUY);

    void onLoadComplete() override;

    std::shared_ptr<Sprite> chips, points, nextGame;
};

}  // namespace lobby
