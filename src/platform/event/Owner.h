#pragma once

#include <memory>

namespace platform {

/// Whatever listeners, tweens and delayed calls belong to. They end with it, or earlier when it
/// lets them go.
class Owner {
public:
    Owner() = default;
    Owner(const Owner&) = delete;
    Owner& operator=(const Owner&) = delete;
    virtual ~Owner() = default;

    /// Expires when the owner ends or lets go.
    std::weak_ptr<const void> lifeline() {
        if (!life) life = std::make_shared<char>();
        return life;
    }

protected:
    /// Ends every listener, tween and delayed call that belongs to this owner. It can take new ones.
    void letGo() { life.reset(); }

private:
    std::shared_ptr<const void> life;
};

}  // namespace platform
