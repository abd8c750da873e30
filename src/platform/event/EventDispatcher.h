#pragma once

#include <type_traits>
#include <typeinfo>

#include "platform/event/Callback.h"
#include "platform/event/Owner.h"
#include "platform/event/Turn.h"

namespace platform {

class EventDispatcher;

/// The name of an event and the type of its data:
///
///     static constexpr EventType<TouchPoint> MOUSE_DOWN{"MOUSE_DOWN"};
///     static constexpr EventType<> CLICKED{"CLICKED"};
///
/// Two constants with the same text and data type are the same event.
template <class Data = void>
struct EventType {
    std::string_view text;
};

/// An event that is being dispatched. A handler that needs more than the data takes it as its last parameter.
class Event {
public:
    std::string_view type() const { return typeText; }
    bool bubbles() const { return isBubbling; }
    /// The object that dispatched the event, and the object whose listeners are being called.
    EventDispatcher* target() const { return dispatchedBy; }
    EventDispatcher* currentTarget() const { return current; }

    /// Skips the parents of the current object.
    void stopPropagation() { isStopped = true; }
    /// Asks the dispatching code to skip its default action.
    void preventDefault() { isPrevented = true; }

private:
    friend class EventDispatcher;
    Event(std::string_view type, const std::type_info& data, bool bubbles)
        : typeText(type), dataType(data), isBubbling(bubbles) {}

    std::string_view typeText;
    const std::type_info& dataType;
    bool isBubbling;
    EventDispatcher* dispatchedBy = nullptr;
    EventDispatcher* current = nullptr;
    bool isStopped = false;
    bool isPrevented = false;
};

/// Dispatches events and keeps the listeners for them.
class EventDispatcher : public Owner {
public:
    /// Calls `function` of `owner` for each event of this type, until the owner or the dispatcher is destroyed. The
    /// function takes the event's data, the data and the `Event&`, only the `Event&`, or nothing. Adding the same
    /// member function twice has no effect.
    template <class Data, class T, class F>
    void on(const EventType<Data>& type, T* owner, F function) {
        addListener({type.text, &typeid(Data), bind<Data>(owner, std::move(function))});
    }

    /// Removes one function of an owner, all functions of an owner for an event, or all listeners of an owner.
    template <class Data, class F>
    void off(const EventType<Data>& type, const Owner* owner, F function) {
        const FunctionId id(function);
        removeListeners([&](const Listener& l) {
            return l.listensTo(type.text, typeid(Data)) && l.call.owner == owner && l.call.id == id;
        });
    }
    template <class Data>
    void off(const EventType<Data>& type, const Owner* owner) {
        removeListeners(
            [&](const Listener& l) { return l.listensTo(type.text, typeid(Data)) && l.call.owner == owner; });
    }
    void off(const Owner* owner) {
        removeListeners([&](const Listener& l) { return l.call.owner == owner; });
    }

    template <class Data>
    bool hasListener(const EventType<Data>& type) const {
        return hasListener(type.text, typeid(Data));
    }

    /// Calls the listeners of this object. Returns false if one of them prevented the default action.
    bool dispatch(const EventType<>& type) { return dispatchEvent(type, nullptr, false); }
    template <class Data>
    bool dispatch(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
        return dispatchEvent(type, &data, false);
    }

    /// Calls the listeners of this object, then those of its parents.
    bool dispatchBubbling(const EventType<>& type) { return dispatchEvent(type, nullptr, true); }
    template <class Data>
    bool dispatchBubbling(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
        return dispatchEvent(type, &data, true);
    }

protected:
    /// The parent that receives bubbling events next.
    virtual EventDispatcher* eventParent() const { return nullptr; }
    /// Called when a listener is added.
    virtual void onListenerAdded(std::string_view) {}

    void removeAllListeners() {
        removeListeners([](const Listener&) { return true; });
    }

private:
    struct Call {
        template <class T, class F>
        Call(T* owner, const F& function, std::function<void(const void*, Event&)> invoke)
            : owner(owner), life(owner->lifetime()), id(function), invoke(std::move(invoke)) {}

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

        bool listensTo(std::string_view event, const std::type_info& eventData) const {
            return !isRemoved && type == event && *data == eventData;
        }
    };

    template <class Data, class T, class F>
    static Call bind(T* owner, F function);

    template <class Data>
    bool dispatchEvent(const EventType<Data>& type, const void* data, bool bubbles) {
        Event event(type.text, typeid(Data), bubbles);
        return send(event, data);
    }

    template <class Predicate>
    void removeListeners(Predicate matches) {
        for (Listener& listener : listeners)
            if (matches(listener)) listener.isRemoved = true;
        eraseRemovedListeners();
    }

    void addListener(Listener listener);
    bool hasListener(std::string_view type, const std::type_info& data) const;
    bool send(Event& event, const void* data);
    void notify(Event& event, const void* data);
    void eraseRemovedListeners();

    std::list<Listener> listeners;
    size_t cleanupThreshold = 8;
    int notifying = 0;
    /// Listeners were removed during a dispatch. Erase them after it, because their handlers may keep objects alive.
    bool hasRemovedListeners = false;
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
