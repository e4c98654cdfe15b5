/*
 * Raises events whose handlers unsubscribe, destroy a listener or the sender, or throw, and checks
 * who is still called. What each listener heard is recorded in order, so a call too many or too
 * few shows. The last test compares callbacks directly.
 */
#include "Engine/Base/Event.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

using engine::Callback;
using engine::Event;

namespace {

struct Listener : engine::Subscriber {
    std::vector<int> heard;
    Event<int>* source = nullptr;
    Listener* other = nullptr;

    void OnHeard(int value) { heard.push_back(value); }
    // Changes the event's list in three ways from within its own call: it removes itself, removes
    // the other listener and adds a new handler.
    void OnHeardOnce(int value) {
        heard.push_back(value);
        source->Unsubscribe(this, &Listener::OnHeardOnce);
        source->Unsubscribe(other, &Listener::OnHeard);
        source->Subscribe(this, &Listener::OnHeard);
    }
};

TEST(EventTest, HandlersMayChangeTheListWhileItIsWalked) {
    Event<int> event;
    Listener first, second;
    first.source = &event;
    first.other = &second;
    event.Subscribe(&first, &Listener::OnHeardOnce);
    event.Subscribe(&second, &Listener::OnHeard);

    event.Raise(1); // the second is taken away, but still called; the first's new handler waits
    event.Raise(2);

    // The 2 arrives through OnHeard, the handler added during the first call.
    EXPECT_EQ(first.heard, (std::vector{1, 2}));
    EXPECT_EQ(second.heard, std::vector{1});
}

TEST(EventTest, WhoeverIsGoneIsNotCalled) {
    Event<int> event;
    Listener last;
    auto gone = std::make_unique<Listener>();
    // Destroys the listener that is next in line, after the event has already begun to call its
    // handlers.
    event.Subscribe([&](int) { gone.reset(); });
    event.Subscribe(gone.get(), &Listener::OnHeard);
    event.Subscribe(&last, &Listener::OnHeard);

    event.Raise(1);

    EXPECT_EQ(last.heard, std::vector{1});
}

TEST(EventTest, AHandlerMayDestroyTheSender) {
    auto event = std::make_unique<Event<int>>();
    Listener last;
    // The handlers being called, this one included, must outlive the event until the walk is over.
    event->Subscribe([&](int) { event.reset(); });
    event->Subscribe(&last, &Listener::OnHeard);

    event->Raise(1);

    EXPECT_EQ(last.heard, std::vector{1});
}

TEST(EventTest, AnExceptionReachesWhoeverRaised) {
    Event<int> event;
    event.Subscribe([](int) { throw std::runtime_error("broken"); });
    EXPECT_THROW(event.Raise(1), std::runtime_error);
}

TEST(CallbackTest, IsEqualToAnotherOfTheSameObjectAndMethod) {
    auto listener = std::make_unique<Listener>();
    Listener other;
    const Callback callback(listener.get(), &Listener::OnHeard);
    EXPECT_EQ(callback, Callback(listener.get(), &Listener::OnHeard));
    EXPECT_NE(callback, Callback(listener.get(), &Listener::OnHeardOnce));
    EXPECT_NE(callback, Callback(&other, &Listener::OnHeard));

    // A new object at the old address is somebody else.
    Listener* address = listener.get();
    // Ends the object and makes a new one in the same memory, so the addresses are equal and only
    // something besides the address can tell the two apart. The unique_ptr still has a living
    // object to delete.
    std::destroy_at(address);
    std::construct_at(address);
    EXPECT_NE(callback, Callback(address, &Listener::OnHeard));
}

} // namespace
