#include "platform/event/EventDispatcher.h"

#include <iterator>

namespace platform {

void EventDispatcher::addListener(Listener added) {
    const bool isKnown = std::ranges::any_of(listeners, [&](const Listener& listener) {
        return listener.listensTo(added.type, *added.data) && listener.call.owner == added.call.owner &&
               listener.call.id == added.call.id && !listener.call.life.expired();
    });
    if (isKnown) return;

    if (listeners.size() >= cleanupThreshold) eraseRemovedListeners();
    listeners.push_back(std::move(added));
    onListenerAdded(listeners.back().type);
}

bool EventDispatcher::hasListener(std::string_view type, const std::type_info& data) const {
    return std::ranges::any_of(listeners, [&](const Listener& listener) {
        return listener.listensTo(type, data) && !listener.call.life.expired();
    });
}

bool EventDispatcher::send(Event& event, const void* data) {
    Turn turn;
    event.dispatchedBy = this;
    if (!event.isBubbling) {
        notify(event, data);
        return !event.isPrevented;
    }

    // Collect the parents first: a handler may remove objects from the tree.
    std::vector<EventDispatcher*> path;
    for (EventDispatcher* next = this; next; next = next->eventParent()) path.push_back(next);
    for (EventDispatcher* dispatcher : path) {
        dispatcher->notify(event, data);
        if (event.isStopped) break;
    }
    return !event.isPrevented;
}

void EventDispatcher::notify(Event& event, const void* data) {
    if (listeners.empty()) return;
    event.current = this;

    // Listeners added during the dispatch get only the next event. None is erased while the list is in use.
    struct Walk {
        explicit Walk(EventDispatcher& dispatcher) : dispatcher(dispatcher) { ++dispatcher.notifying; }
        ~Walk() {
            if (--dispatcher.notifying == 0 && dispatcher.hasRemovedListeners) dispatcher.eraseRemovedListeners();
        }
        EventDispatcher& dispatcher;
    } const walk(*this);

    const auto last = std::prev(listeners.end());
    for (auto listener = listeners.begin();; ++listener) {
        if (listener->call.life.expired())
            hasRemovedListeners = true;
        else if (listener->listensTo(event.typeText, event.dataType))
            listener->call.invoke(data, event);
        if (listener == last) break;
    }
}

void EventDispatcher::eraseRemovedListeners() {
    hasRemovedListeners = notifying > 0;
    if (hasRemovedListeners) return;
    std::erase_if(listeners, [](const Listener& l) { return l.isRemoved || l.call.life.expired(); });
    cleanupThreshold = std::max<size_t>(8, 2 * listeners.size());
}

}  // namespace platform
