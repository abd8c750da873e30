#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"
#include "widgets/CountingText.h"

namespace slots {

/// A player's name and score in a tournament. A tab with the rank or the prize slides out from behind it.
class PlayerPlaque : public Sprite {
public:
    enum class Place { SIDE, TOP };

    explicit PlayerPlaque(const SlotMachineConfig& config, Place place = Place::SIDE) : config(config), place(place) {}

    /// Returns "st", "nd", "rd" or "th".
    static std::string rankSuffix(int rank);

    const std::string& playerName() const { return txtName->text(); }
    void setPlayerName(const std::string& name);
    int playerRank() const { return rank; }
    void setPlayerRank(int value);
    /// Replaces the rank on the tab.
    void setPlayerPayout(const std::string& prize);
    /// In hundredths. Only whole units are shown.
    void setPlayerScoreAmount(double value) { txtScore->setAmount(value); }
    void countPlayerScoreTo(double value, double seconds) { txtScore->countTo(value, seconds); }

    void showRank(double seconds);
    void hideRank(double seconds);

    /// The customer id of the player, or empty.
    std::string playerId;
    /// The y position of the plaque, or the one that it moves to. Empty while it is being removed.
    std::optional<double> targetY;

protected:
    void build() override;

private:
    const SlotMachineConfig& config;
    const Place place;
    int rank = 0;
    std::shared_ptr<Sprite> tab;
    std::shared_ptr<Image> highlight;
    std::shared_ptr<TextField> txtRank, txtName;
    std::shared_ptr<CountingText> txtScore;
};

}  // namespace slots
