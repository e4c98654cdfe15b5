/*
 * Compares the safe area of the device with the last one in every update and raises an event when
 * it differs. It also converts the area from screen pixels into canvas units, which listeners ask
 * for with the size of their own canvas.
 */
#include "Views/UI/Layout/SafeAreaManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <cmath>
#include <utility>

namespace vtl {

SafeAreaManager& SafeAreaManager::Get() {
    return engine::Application::Get().GetOrAddService<SafeAreaManager>();
}

SafeAreaManager::SafeAreaManager() {
    engine::Application::Get().GetPhaseEvent(engine::FramePhase::Update).Subscribe(this, &SafeAreaManager::OnFrame);
}

engine::Rect SafeAreaManager::GetSafeArea() {
    return engine::Application::Get().GetDevice().GetFacts().safeArea;
}

engine::RectOffset SafeAreaManager::GetAdjustedSafeAreaOffsets(engine::Vector2 canvasSize) {
    const auto& facts = engine::Application::Get().GetDevice().GetFacts();
    const engine::Rect safe = GetSafeArea();
    const auto width = float(facts.screenWidth), height = float(facts.screenHeight);
    // Without a usable screen or area the divisions below would make no sense, so nothing is kept
    // free.
    if (safe.width <= 0 || safe.height <= 0 || width <= 0 || height <= 0) {
        return {};
    }
    // On a screen 1200 pixels wide with a canvas of 400 units, 90 pixels become 30 units.
    const auto across = [&](float pixels) { return int(std::nearbyint(canvasSize.x / width * pixels)); };
    const auto up = [&](float pixels) { return int(std::nearbyint(canvasSize.y / height * pixels)); };
    // The y axis runs upwards, so safe.y is the gap at the bottom.
    return {across(safe.x), across(width - safe.GetRight()), up(height - safe.GetTop()), up(safe.y)};
}

void SafeAreaManager::OnFrame() {
    if (std::exchange(_lastSafeArea, GetSafeArea()) != GetSafeArea()) {
        engine::RaiseGuarded("SafeAreaManager", SafeAreaChangedEvent);
    }
}

} // namespace vtl
