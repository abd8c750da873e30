#pragma once

#include <cstddef>
#include <cstring>
#include <tuple>
#include <type_traits>
#include <typeinfo>

#include "platform/event/Owner.h"

namespace platform {

/// Identifies a member function, so that a listener or a delayed call can be found by the function that it calls. A
/// lambda never compares equal, so it can't be found.
class FunctionId {
public:
    template <class F>
    explicit FunctionId(const F& function) {
        if constexpr (std::is_member_function_pointer_v<F>) {
            static_assert(sizeof function <= sizeof bytes);
            type = &typeid(F);
            std::memcpy(bytes.data(), &function, sizeof function);
        }
    }

    bool operator==(const FunctionId& other) const {
        return type && other.type && *type == *other.type && bytes == other.bytes;
    }

private:
    const std::type_info* type = nullptr;
    std::array<std::byte, 2 * sizeof(void*)> bytes{};
};

/// Whether `function(args…)`, or `(owner->*function)(args…)`, compiles.
template <class T, class F, class... Args>
constexpr bool canCall() {
    if constexpr (std::is_member_function_pointer_v<F>)
        return std::is_invocable_v<F, T*, Args...>;
    else
        return std::is_invocable_v<F&, Args...>;
}

/// Calls a member function of the owner, or a lambda, with as many of the first arguments as it accepts.
template <size_t Count, class T, class F, class... Args>
void callWithFirst(T* owner, F& function, const std::tuple<Args&...>& args) {
    constexpr auto first = std::make_index_sequence<Count>();
    constexpr bool fits = []<size_t... I>(std::index_sequence<I...>) {
        return canCall<T, F, std::tuple_element_t<I, std::tuple<Args&...>>...>();
    }
    (first);

    if constexpr (fits) {
        [&]<size_t... I>(std::index_sequence<I...>) {
            if constexpr (std::is_member_function_pointer_v<F>)
                (owner->*function)(std::get<I>(args)...);
            else
                function(std::get<I>(args)...);
        }
        (first);
    } else {
        static_assert(Count > 0, "this function takes something else than what it is called with");
        callWithFirst<Count - 1>(owner, function, args);
    }
}

/// A function that is called later on behalf of an owner, and only while the owner exists:
///
///     Callback<Reply> done(this, &Login::onReply);
///
/// The function accepts all of `Args`, the first few of them, or none.
template <class... Args>
class Callback {
public:
    Callback() = default;

    template <class T, class F>
    Callback(T* owner, F function)
        : ownerObject(owner),
          life(owner->lifetime()),
          id(function),
          call(std::make_shared<Function>([owner, function](const Args&... args) mutable {
              callWithFirst<sizeof...(Args)>(owner, function, std::tie(args...));
          })) {}

    void operator()(const Args&... args) const {
        if (!isAlive()) return;
        // The function may replace or destroy this callback. This pointer keeps the function until it returns.
        const auto running = call;
        (*running)(args...);
    }

    /// False after the owner was destroyed, and for an empty callback.
    bool isAlive() const { return !life.expired(); }
    explicit operator bool() const { return isAlive(); }

    bool belongsTo(const Owner* owner) const { return ownerObject == owner; }
    bool calls(const FunctionId& function) const { return id == function; }

private:
    using Function = std::function<void(const Args&...)>;

    const Owner* ownerObject = nullptr;
    std::weak_ptr<const void> life;
    FunctionId id{nullptr};
    std::shared_ptr<const Function> call;
};

}  // namespace platform
