#pragma once

#include <memory>
#include <utility>

namespace platform {

/// One entry from the loop into app code: one touch, one timer, one reply. What is let go
/// meanwhile is freed when the turn ends, so nothing dies under a running member function.
/// Turns nest; only the outermost one frees. All of it happens on the one thread of the app.
class Turn {
public:
    Turn() { ++depth; }
    ~Turn();
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

    template <class T>
    static void release(T* object) {
        keepUntilEnd(object, [](void* released) { delete static_cast<T*>(released); });
    }

private:
    static void keepUntilEnd(void* object, void (*free)(void*));

    inline static int depth = 0;
};

/// Makes a shared object that lives at least until the end of the turn that lets it go.
template <class T, class... Args>
std::shared_ptr<T> make(Args&&... args) {
    return {new T(std::forward<Args>(args)...), Turn::release<T>};
}

}  // namespace platform
