#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"

#include <array>
#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

namespace vtl {

// What every runner of routines stands on: a scene object of its own that no change of scene reaches, and the calls
// that other threads made since the last frame. Made and released on the main thread.
class RoutineHost : public engine::Subscriber {
public:
    // Calls of other threads run kind by kind in this order, so what is started and stopped within a frame is stopped.
    enum class CallKind { StartRoutine, Invoke, StopRoutine, CancelInvoke };

    // Outside a running game there is no scene: the host is never available.
    explicit RoutineHost(const std::string& name);
    explicit RoutineHost(engine::SceneObject& object);
    ~RoutineHost() { DestroyObject(); }

    bool IsAvailable() const { return bool(_component); } // from any thread
    engine::Component& GetComponent() const { return *_component; }

    // False for a routine that is running already. One that has ended has nothing more to do.
    bool Start(const engine::Routine& routine);

    // Calls the function at once on the main thread, from any other thread at the next frame if the host is still
    // there. What it captures has to live as long as the host.
    template <class Function>
    void Call(CallKind kind, Function function) {
        if (std::this_thread::get_id() == _mainThread) {
            function();
        } else {
            const std::scoped_lock lock(_mutex);
            _pending[std::size_t(kind)].emplace_back(this, std::move(function));
        }
    }

    void Release();

private:
    using Calls = std::array<std::vector<engine::Callback<>>, 4>;

    void Attach(engine::SceneObject& object);
    void DestroyObject();
    Calls TakePendingCalls();
    engine::Routine RunPendingCalls();

    const std::thread::id _mainThread = std::this_thread::get_id();
    engine::Ref<engine::Component> _component;
    std::mutex _mutex;
    Calls _pending;
};

} // namespace vtl
