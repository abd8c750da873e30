/*
 * Checks how events reach their listeners: which parameters a handler may take, how events bubble
 * through eventParent(), and what happens when listeners or whole objects go away during a
 * dispatch. A small node counts what its handlers receive, and the last test follows an exception
 * from a delayed call to the loop's error event.
 */
#include <gtest/gtest.h>

#include "platform/event/EventDispatcher.h"
#include "platform/event/Loop.h"

namespace platform {

namespace {

struct Point {
    int x, y;
};

constexpr EventType<Point> MOVED{"moved"};
constexpr EventType<> CLICKED{"clicked"};

struct Node : EventDispatcher {
    explicit Node(Node* parent = nullptr) : parent(parent) {}
    ~Node() override { ++destroyed; }
    // Gives the path for bubbling, from a node to the one it was constructed with.
    EventDispatcher* eventParent() const override { return parent; }

    void onMoved(const Point& point) { sum += point.x + point.y; }
    void onClicked() { ++clicks; }
    void onAny(Event& event) { types += event.type(); }

    Node* parent;
    int sum = 0, clicks = 0;
    std::string types;
    // Shared by all nodes and tests, so a test has to reset it before counting.
    inline static int destroyed = 0;
};

TEST(EventDispatcherTest, AdaptsToTheHandlersParameters) {
    Node source, listener;
    source.on(MOVED, &listener, &Node::onMoved);
    // Adding the same handler again has no effect: the sum gets 1 + 2 once, and the lambda below
    // adds 100 * 1.
    source.on(MOVED, &listener, &Node::onMoved);
    source.on(MOVED, &listener, &Node::onClicked);
    source.on(MOVED, &listener, &Node::onAny);
    source.on(MOVED, &listener,
              [&](const Point& point, Event& event) { listener.sum += event.bubbles() ? 0 : 100 * point.x; });
    source.dispatch(MOVED, {1, 2});
    EXPECT_EQ(listener.sum, 103);
    EXPECT_EQ(listener.clicks, 1);
    EXPECT_EQ(listener.types, "moved");
}

TEST(EventDispatcherTest, BubblesUntilStopped) {
    Node stage, parent(&stage), child(&parent);
    stage.on(CLICKED, &stage, &Node::onClicked);
    parent.on(CLICKED, &parent, [&](Event& event) {
        EXPECT_EQ(event.target(), &child);
        EXPECT_EQ(event.currentTarget(), &parent);
        // Makes dispatchBubbling() return false, but the event still goes on to the stage.
        event.preventDefault();
    });
    EXPECT_FALSE(child.dispatchBubbling(CLICKED));
    EXPECT_EQ(stage.clicks, 1);

    // Stopping is the reverse case: the result stays true, and the stage gets no second click.
    child.on(CLICKED, &child, [](Event& event) { event.stopPropagation(); });
    EXPECT_TRUE(child.dispatchBubbling(CLICKED));
    EXPECT_EQ(stage.clicks, 1);
}

TEST(EventDispatcherTest, RemovesListenersWithTheirOwner) {
    auto dialog = make<Node>();
    Node screen;
    {
        Node gone;
        // The owner ends with this block. Its listener must go with it, or the dispatch below
        // would call a dead object.
        dialog->on(CLICKED, &gone, &Node::onClicked);
    }
    Node::destroyed = 0;
    dialog->on(CLICKED, &screen, [&] {
        // Drops the last owning pointer in the middle of the dispatch. The node must live until
        // its dispatch is over.
        dialog.reset();
        EXPECT_EQ(Node::destroyed, 0) << "destroyed while its event was dispatched";
        screen.onClicked();
    });
    // A plain pointer, as the owning one is emptied by the listener.
    Node* button = dialog.get();
    button->dispatch(CLICKED);
    EXPECT_EQ(Node::destroyed, 1);
    EXPECT_EQ(screen.clicks, 1);
}

TEST(EventDispatcherTest, AllowsListenerChangesDuringDispatch) {
    Node source, a, b;
    source.on(CLICKED, &a, [&] {
        // Removal works at once, even for a listener whose turn hasn't come. A listener added
        // during a dispatch waits for the next one.
        source.off(CLICKED, &b);
        source.on(CLICKED, &a, &Node::onClicked);
    });
    source.on(CLICKED, &b, &Node::onClicked);
    source.dispatch(CLICKED);
    EXPECT_EQ(b.clicks, 0);
    EXPECT_EQ(a.clicks, 0);
    source.dispatch(CLICKED);
    EXPECT_EQ(a.clicks, 1);
}

TEST(LoopTest, ReportsUncaughtErrorsAndContinues) {
    Node owner;
    std::string error;
    Loop& loop = Loop::instance();
    loop.on(Loop::UNCAUGHT_ERROR, &owner, [&](const std::string& text, Event& event) {
        error = text;
        event.preventDefault();
    });
    // The error must not keep the call after it from running. Handling it with preventDefault()
    // keeps the loop from exiting.
    delayedCall(0, &owner, [] { throw std::runtime_error("no such seat"); });
    delayedCall(0, &owner, &Node::onClicked);
    loop.pass();
    loop.pass();
    EXPECT_EQ(error, "no such seat");
    EXPECT_EQ(owner.clicks, 1);
    EXPECT_FALSE(loop.isExiting());
}

}  // namespace

}  // namespace platform
