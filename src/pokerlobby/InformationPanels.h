#pragma once

#include "pokerlobby/PokerLobbyConfig.h"
#include "widgets/GenericList.h"

namespace pokerlobby {

/// Shows the tournament's description, its state and the chip stacks.
class GeneralInformationPanel : public Sprite {
public:
    explicit GeneralInformationPanel(const PokerLobbyConfig& config) : config(config) {}

    void updateInfo(const boost::json::value& info);
    void updateStats(const boost::json::value& stats);

    /// Minutes and seconds, for example "01:35".
    static std::string toTimeCode(double milliseconds);
    /// One hour in milliseconds while the device's time zone observes daylight saving time, otherwise 0.
    static int64_t getDSTOffset();

protected:
    void build() override;

private:
    using Lines = std::vector<std::pair<std::string, std::string>>;
    /// Fills `block` with lines of a caption and a value. The values begin at `valuesLeft`.
    void write(Sprite& block, const Lines& lines, double valuesLeft) const;
    std::string startText(const boost::json::value& info) const;
    std::string rebuysText(const boost::json::value& info) const;
    std::string reentryText(const boost::json::value& info) const;
    void showStacks();

    const PokerLobbyConfig& config;
    std::shared_ptr<TextField> name, players, playersHeading, details;
    std::shared_ptr<Sprite> information, statistics;
    struct Stack {
        std::shared_ptr<TextField> caption, figure;
    };
    std::array<Stack, 3> stacks;
};

/// The prizes of the paid places.
class PayoutPanel : public Sprite {
public:
    explicit PayoutPanel(const PokerLobbyConfig& config) : config(config) {}

    void update(const boost::json::value& prizes);

protected:
    void build() override;

private:
    void showPlaces(const boost::json::array& details);

    const PokerLobbyConfig& config;
    std::shared_ptr<TextField> places, pool;
    std::shared_ptr<GenericList> list;
};

/// The blinds of each level.
class BlindsPanel : public Sprite {
public:
    explicit BlindsPanel(const PokerLobbyConfig& config) : config(config) {}

    void update(const boost::json::value& levels);

private:
    const PokerLobbyConfig& config;
    std::shared_ptr<GenericList> list;
};

}  // namespace pokerlobby
