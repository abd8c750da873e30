#pragma once

#include "shell/TemplateDialogScene.h"

namespace lobby {

/// Where the player stands in the loyalty programme, and what the next level brings.
class LoyaltyLevelDialog : public TemplateDialogScene {
public:
    void dispose() override;

protected:
    void build() override;

private:
    void addStanding(const boost::json::value& loyalty);
    /// Something that the level brings, with its picture. Without a value only the picture shows.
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
