#pragma once

#include "platform/event/Loop.h"

namespace platform {

/// Timed steps that belong together and end together: clearing or dropping it cancels those still to come.
///
///     show.after(0.2, this, [this] { popup->show(); });
///     show.after(2, this, &CelebrationManager::hideWin);
class Timeline : public Owner {
public:
    template <class T, class F>
    void after(double seconds, T* owner, F function) {
        delayedCall(seconds, this, [step = Callback<>(owner, std::move(function))] { step(); });
    }
    void clear() { letGo(); }
};

}  // namespace platform
