#pragma once

namespace platform {

/// One entry from the loop into app code: one touch, one timer, one reply. Objects released during a turn are
/// deleted when it ends, so no object is deleted while one of its member functions runs. Turns can be nested; only the
/// outermost one deletes. For the main thread only.
class Turn {
public:
    Turn() { ++depth; }
    ~Turn();
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

    template <class T>
    static void release(T* object) {
        deleteAtEnd(object, [](void* released) { delete static_cast<T*>(released); });
    }

private:
    static void deleteAtEnd(void* object, void (*free)(void*));

    inline static int depth = 0;
};

/// Creates a shared object. When its last reference is dropped, it is deleted at the end of the current turn.
template <class T, class... Args>
std::shared_ptr<T> make(Args&&... args) {
    return {new T(std::forward<Args>(args)...), Turn::release<T>};
}

}  // namespace platform
