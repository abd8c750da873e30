#include "platform/event/Turn.h"

namespace platform {

namespace {

struct Released {
    void* object;
    void (*free)(void*);
};

// Never destroyed: singletons still release objects while the process exits.
std::vector<Released>& released() {
    static auto* list = new std::vector<Released>;
    return *list;
}

}  // namespace

Turn::~Turn() {
    if (depth == 1) {
        // By index: deleting an object may release others, which are appended to the list.
        for (size_t i = 0; i < released().size(); ++i) {
            const Released next = released()[i];
            next.free(next.object);
        }
        released().clear();
    }
    --depth;
}

void Turn::deleteAtEnd(void* object, void (*free)(void*)) {
    Turn turn;
    released().push_back({object, free});
}

}  // namespace platform
