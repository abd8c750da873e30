#pragma once

#include <boost/json.hpp>

#include "platform/display/Sprite.h"

namespace progress {

/// What a returning player sees first each day. So far it only closes; the house has no spins to give yet.
class DailyWheelVozudiGpu : public Sprite {
public:
    static constexpr EventType<> CLOSE_DAILY_WHEEL_VOZUDI{"CLOSE_DAILY_WHEEL_VOZUDI"};

    /// The spin as the server sent it.
    explicit DailyWheelVozudiGpu(boost::json::value spin) : spin(std::move(spin)) {}

protected:
    void build() override;

private:
    const boost::json::value spin;
};

}  // namespace progress
