#pragma once

#include "Foundation/Routines/RoutineHost.h"

#include <memory>
#include <string_view>

namespace engine {
class WebRequest;
}

namespace vtl {

// Runs routines, delayed actions and web requests for objects without a place in a scene. Every call may come from any
// thread: on the main thread it takes effect at once, from any other one at the next frame.
class RoutineRunner : public engine::Subscriber {
public:
    explicit RoutineRunner(const std::string& name) : _host(name) {}

    void StartRoutine(engine::Routine routine);
    void StopRoutine(engine::Routine routine);

    // Times in seconds, real or scaled by the engine; at least a frame passes. See ActionInvoker.
    void Invoke(engine::Callback<> action, float time, bool realTime = false);
    void InvokeRepeating(engine::Callback<> action, float time, float repeatRate, bool realTime = false);
    void CancelInvoke(engine::Callback<> action);
    void InvokeOnMainThread(engine::Callback<> action) { Invoke(std::move(action), 0); }

    // Sends the request and hands it to the callback, whatever came of it; after that it is disposed of. The context is
    // a name for whoever reads the caller.
    void SendWebRequest(std::string_view context, std::shared_ptr<engine::WebRequest> request,
                        engine::Callback<engine::WebRequest&> callback);

    bool IsAvailable() const { return _host.IsAvailable(); } // until it is released
    // Stops everything. From now on nothing can be started any more.
    void Release() { _host.Release(); }

private:
    RoutineHost _host;
};

} // namespace vtl
