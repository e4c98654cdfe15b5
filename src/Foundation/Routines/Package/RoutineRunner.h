#pragma once

#include "Foundation/Routines/DelayedActions.h"
#include "Foundation/Routines/Package/Utilities.h"
#include "Foundation/Routines/RoutineHost.h"

#include <string_view>

// The runner that the packages bring along (backend client, analytics, consent). It differs from the game's in its
// delayed actions: each runner has its own, and one that is waiting can't be invoked again.
namespace vtl::Routines {

class RoutineRunner : public engine::Subscriber {
public:
    // On a new scene object, or on one that is there. Outside a running game the first gives a stub.
    static std::unique_ptr<RoutineRunner> CreateRuntime(const std::string& name);
    static std::unique_ptr<RoutineRunner> CreateRuntime(engine::SceneObject& object);
    // Accepts everything and runs nothing.
    static std::unique_ptr<RoutineRunner> CreateStub();

    // As for the game's runner, from any thread.
    void StartRoutine(engine::Routine routine);
    void StopRoutine(engine::Routine routine);
    void Invoke(engine::Callback<> action, float time, bool realTime = false);
    void InvokeRepeating(engine::Callback<> action, float time, float repeatRate, bool realTime = false);
    void CancelInvoke(engine::Callback<> action);
    void InvokeOnMainThread(engine::Callback<> action) { Invoke(std::move(action), 0); }
    void SendWebRequest(std::string_view context, std::shared_ptr<engine::WebRequest> request,
                        engine::Callback<engine::WebRequest&> callback);
    void Post(std::string_view context, std::string url, const engine::WebForm& form, WebRunnerCallbackType callback);

    void Release();

private:
    explicit RoutineRunner(std::unique_ptr<RoutineHost> host) : _host(std::move(host)) {}

    bool CheckAvailable(std::string_view operation = {}) const; // logs the operation that is refused
    void InvokeInternal(engine::Callback<> action, ActionDelay delay);

    std::unique_ptr<RoutineHost> _host; // none for a stub
    DelayedActions _actions;
};

} // namespace vtl::Routines
