#pragma once

#include <atomic>
#include <memory>

namespace engine {

// Tells whether an object that somebody remembers is still there. Outlives the object.
class Life {
public:
    bool IsOver() const { return _over.load(std::memory_order_relaxed); }
    void End() { _over.store(true, std::memory_order_relaxed); }

private:
    std::atomic<bool> _over = false;
};

// Base of every class whose methods are called back later: by events, callbacks and routines. They hold it weakly,
// so a call that comes after its end is skipped.
class Subscriber {
public:
    const std::shared_ptr<Life>& GetLife() const { return _life; }

protected:
    Subscriber() : _life(std::make_shared<Life>()) {}
    // A copy is an object of its own: nobody calls it back yet.
    Subscriber(const Subscriber&) : Subscriber() {}
    Subscriber& operator=(const Subscriber&) { return *this; }
    ~Subscriber() { EndLife(); }

    // From now on nothing is called back. For classes whose members still raise events while they are destroyed.
    void EndLife() { _life->End(); }

private:
    std::shared_ptr<Life> _life;
};

} // namespace engine
