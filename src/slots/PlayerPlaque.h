#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "slots/SlotMachineConfig.h"
#include "table/TextFieldFilters.h"
#include "widgets/CountingText.h"

namespace slots {

/// A player's name and score in a tournament, with the rank or the prize on a tab that slides out from behind.
class PlayerPlaque : public Sprite {
public:
    enum class Place { SIDE, TOP };

    explicit PlayerPlaque(const SlotMachineConfig& config, Place place = Place::SIDE) : config(config), place(place) {}

    /// 1st, 2nd, 3rd, 11th.
    static std::string rankSuffix(int rank);

    const std::string& playerName() const { return txtName->text(); }
    void setPlayerName(const std::string& name);
    int playerRank() const { return rank; }
    void setPlayerRank(int value);
    /// Stands on the tab in place of the rank.
    void setPlayerPayout(const std::string& prize);
    /// In hundredths; whole units are shown.
    void setPlayerScoreAmount(double value) { txtScore->setAmount(value); }
    void countPlayerScoreTo(double value, double seconds) { txtScore->countTo(value, seconds); }

    void showRank(double seconds);
    void hideRank(double seconds);

    /// Whose it is.
    std::string playerId;
    /// How far down it stands, or is on its way to. Nothing while it leaves.
    std::optional<double> restY;

protected:
    void build() override;

private:
    void setTabText(const std::string& text);

    const SlotMachineConfig& config;
    const Place place;
    int rank = 0;
    std::shared_ptr<Sprite> tab;
    std::shared_ptr<Image> highlight;
    std::shared_ptr<TextField> txtRank, txtName;
    std::shared_ptr<CountingText> txtScore;
};

}  // namespace slots
