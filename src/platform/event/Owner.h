#pragma once

namespace platform {

/// Base class of all objects that listeners, tweens and delayed calls belong to. These end when the owner is destroyed
/// or calls `cancelCallbacks`.
class Owner {
public:
    Owner() = default;
    Owner(const Owner&) = delete;
    Owner& operator=(const Owner&) = delete;
    virtual ~Owner() = default;

    /// Expires when the owner is destroyed or calls `cancelCallbacks`.
    std::weak_ptr<const void> lifetime() {
        if (!life) life = std::make_shared<char>();
        return life;
    }

protected:
    /// Cancels all listeners, tweens and delayed calls of this owner. New ones can be added afterwards.
    void cancelCallbacks() { life.reset(); }

private:
    std::shared_ptr<const void> life;
};

}  // namespace platform
