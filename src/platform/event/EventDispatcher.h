#pragma once

#include <functional>
#include <list>
#include <string_view>
#include <type_traits>
#include <typeinfo>

#include "platform/event/Callback.h"
#include "platform/event/Owner.h"
#include "platform/event/Turn.h"

namespace platform {

class EventDispatcher;

/// The name of an event and the type of the data that comes with it:
///
///     static constexpr EventType<TouchPoint> MOUSE_DOWN{"MOUSE_DOWN"};
///     static constexpr EventType<> CLICKED{"CLICKED"};
///
/// Two constants with the same text and data name the same event.
template <class Data = void>
struct EventType {
    std::string_view text;
};

/// An event on its way. A handler that wants more than the data takes it as its last parameter.
class Event {
public:
    std::string_view type() const { return typeText; }
    bool bubbles() const { return isBubbling; }
    /// Where the event was raised, and where it is now.
    EventDispatcher* target() const { return raisedOn; }
    EventDispatcher* currentTarget() const { return current; }

    /// Keeps the event from the objects further up.
    void stopPropagation() { isStopped = true; }
    /// Keeps it from the remaining listeners of this object, too.
    void stopImmediatePropagation() { isStopped = isStoppedHere = true; }
    /// Asks whoever raised the event not to do what it does otherwise.
    void preventDefault() { isPrevented = true; }
    bool isDefaultPrevented() const { return isPrevented; }

private:
    friend class EventDispatcher;
    Event(std::string_view type, const std::type_info& data, bool bubbles)
        : typeText(type), dataType(data), isBubbling(bubbles) {}

    std::string_view typeText;
    const std::type_info& dataType;
    bool isBubbling;
    EventDispatcher* raisedOn = nullptr;
    EventDispatcher* current = nullptr;
    bool isStopped = false;
    bool isStoppedHere = false;
    bool isPrevented = false;
};

/// Raises events, and holds the listeners of its own.
class EventDispatcher : public Owner {
public:
    /// Calls `function` of `owner` at each such event, until either of the two ends. The function
    /// takes the event's data, the data and the `Event&`, the `Event&` alone, or nothing. Asking
    /// twice for the same member function is asking once.
    template <class Data, class T, class F>
    void on(const EventType<Data>& type, T* owner, F function) {
        addListener({type.text, &typeid(Data), bind<Data>(owner, std::move(function))});
    }

    /// Ends one function of an owner, all functions of an owner for an event, or all that an owner has here.
    template <class Data, class F>
    void off(const EventType<Data>& type, const Owner* owner, F function) {
        const FunctionId id(function);
        removeListeners([&](const Listener& l) {
            return l.hears(type.text, typeid(Data)) && l.call.owner == owner && l.call.id == id;
        });
    }
    template <class Data>
    void off(const EventType<Data>& type, const Owner* owner) {
        removeListeners([&](const Listener& l) { return l.hears(type.text, typeid(Data)) && l.call.owner == owner; });
    }
    void off(const Owner* owner) {
        removeListeners([&](const Listener& l) { return l.call.owner == owner; });
    }

    template <class Data>
    bool hasListener(const EventType<Data>& type) const {
        return hasListener(type.text, typeid(Data));
    }

    /// Raises an event here. Answers false when a listener prevented the default.
    bool dispatch(const EventType<>& type) { return raise(type, nullptr, false); }
    template <class Data>
    bool dispatch(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
        return raise(type, &data, false);
    }

    /// Raises an event here and then on every object further up.
    bool dispatchBubbling(const EventType<>& type) { return raise(type, nullptr, true); }
    template <class Data>
    bool dispatchBubbling(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
        return raise(type, &data, true);
    }

protected:
    /// The next object up for events that bubble.
    virtual EventDispatcher* eventParent() const { return nullptr; }
    /// Called when somebody starts listening to an event here.
    virtual void onListened(std::string_view) {}

    void removeAllListeners() {
        removeListeners([](const Listener&) { return true; });
    }

private:
    struct Call {
        template <class T, class F>
        Call(T* owner, const F& function, std::function<void(const void*, Event&)> invoke)
            : owner(owner), life(owner->lifeline()), id(function), invoke(std::move(invoke)) {}

        const Owner* owner;
        std::weak_ptr<const void> life;
        FunctionId id;
        std::function<void(const void* data, Event&)> invoke;
    };

    struct Listener {
        std::string_view type;
        const std::type_info* data;
        Call call;
        bool isRemoved = false;

        bool hears(std::string_view event, const std::type_info& eventData) const {
            return !isRemoved && type == event && *data == eventData;
        }
    };

    template <class Data, class T, class F>
    static Call bind(T* owner, F function);

    template <class Data>
    bool raise(const EventType<Data>& type, const void* data, bool bubbles) {
        Event event(type.text, typeid(Data), bubbles);
        return send(event, data);
    }

    template <class Predicate>
    void removeListeners(Predicate matches) {
        for (Listener& listener : listeners)
            if (matches(listener)) listener.isRemoved = true;
        forgetRemoved();
    }

    void addListener(Listener listener);
    bool hasListener(std::string_view type, const std::type_info& data) const;
    bool send(Event& event, const void* data);
    void notify(Event& event, const void* data);
    void forgetRemoved();

    std::list<Listener> listeners;
    size_t sizeToTidy = 8;
    int notifying = 0;
    /// Somebody on the list listens no more. What its handler holds would live on with it.
    bool hasLeavers = false;
};

template <class Data, class T, class F>
EventDispatcher::Call EventDispatcher::bind(T* owner, F function) {
    return {owner, function, [owner, function]([[maybe_unused]] const void* data, Event& event) mutable {
                if constexpr (std::is_void_v<Data>) {
                    callWithFirst<1>(owner, function, std::tie(event));
                } else {
                    const Data& value = *static_cast<const Data*>(data);
                    constexpr bool wantsData = canCall<T, F, const Data&>() || canCall<T, F, const Data&, Event&>();
                    if constexpr (!wantsData && canCall<T, F, Event&>())
                        callWithFirst<1>(owner, function, std::tie(event));
                    else
                        callWithFirst<2>(owner, function, std::tie(value, event));
                }
            }};
}

}  // namespace platform
