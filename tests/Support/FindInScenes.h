#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"

namespace tests {

// The first component of that class. An error if there is none.
template <class T>
T& FindInScenes() {
    return *engine::Ref<T>(engine::Application::Get().GetScenes().FindComponent<T>());
}

} // namespace tests
