#pragma once

#include "pokerlobby/PokerLobbyConfig.h"
#include "widgets/GenericList.h"

namespace pokerlobby {

/// What a tournament is, how it stands, and how the chips are spread. It tells the lobby what the server says of
/// registration.
class GeneralInformationPanel : public Sprite {
public:
    explicit GeneralInformationPanel(PokerLobbyConfig& config) : config(config) {}

    void updateInfo(const boost::json::value& info);
    void updateStats(const boost::json::value& stats);

    /// "01:35"
    static std::string toTimeCode(double milliseconds);
    /// An hour in milliseconds while the device is in its summer time.
    static int64_t getDSTOffset();

protected:
    void build() override;

private:
    using Lines = std::vector<std::pair<std::string, std::string>>;
    /// Captions, and values beside them.
    void write(Sprite& block, const Lines& lines, double valuesLeft) const;
    std::string startText(const boost::json::value& info) const;
    std::string rebuysText(const boost::json::value& info) const;
    std::string reentryText(const boost::json::value& info) const;
    void showStacks();

    PokerLobbyConfig& config;
    std::shared_ptr<TextField> name, players, playersHeading, details;
    std::shared_ptr<Sprite> information, statistics;
    struct Stack {
        std::shared_ptr<TextField> caption, figure;
    };
    std::array<Stack, 3> stacks;
};

/// Who gets what.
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

/// How the blinds go up.
class BlindsPanel : public Sprite {
public:
    explicit BlindsPanel(const PokerLobbyConfig& config) : config(config) {}

    void update(const boost::json::value& levels);

private:
    const PokerLobbyConfig& config;
    std::shared_ptr<GenericList> list;
};

}  // namespace pokerlobby
