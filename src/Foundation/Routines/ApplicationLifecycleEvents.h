#pragma once

#include "Engine/Scene/Application.h"

// The application's pauses and its end, for objects that are no components. Subscribed to from any thread.
namespace vtl::ApplicationLifecycleEvents {

// True when the application goes to the background, false when it comes back.
inline engine::ConcurrentEvent<bool>& ApplicationPausedEvent() {
    return engine::Application::Get().PausedEvent;
}
inline engine::ConcurrentEvent<>& ApplicationQuitEvent() {
    return engine::Application::Get().QuitEvent;
}

} // namespace vtl::ApplicationLifecycleEvents
