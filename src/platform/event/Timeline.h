#pragma once

#include "platform/event/Loop.h"

namespace platform {

/// Timed steps that belong together. Clearing or destroying the timeline cancels the pending ones. Steps with the same
/// time run in the order in which they were added.
///
///     show.after(0.2, this, [this] { popup->show(); });
///     show.after(1, this, &CelebrationManager::complete);
///     show.alwaysAfter(2, this, [this] { popup->hide(); });
class Timeline : public Owner {
public:
    template <class T, class F>
    void after(double seconds, T* owner, F function) {
        add(*this, seconds, owner, std::move(function));
    }
    /// Adds a step that `clear` doesn't cancel.
    template <class T, class F>
    void alwaysAfter(double seconds, T* owner, F function) {
        add(always, seconds, owner, std::move(function));
    }

    void clear() { cancelCallbacks(); }
    void clearAll() {
        clear();
        always.clear();
    }

private:
    struct Steps : Owner {
        void clear() { cancelCallbacks(); }
    };

    template <class T, class F>
    static void add(Owner& steps, double seconds, T* owner, F function) {
        delayedCall(seconds, &steps, [step = Callback<>(owner, std::move(function))] { step(); });
    }

    Steps always;
};

}  // namespace platform
