/*
 * Turns the safe area into offsets for the four edges and hands them to ApplySafeArea, where the
 * derived classes use them for a rectangle, a layout group or a list. UpdateSafeArea is the common
 * path: it runs on enabling, when the canvas changes its size, when the safe area changes and when
 * a setting changes.
 */
#include "Views/UI/Layout/SafeAreaListeners.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Scene/Application.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/Layout/SafeAreaManager.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include <algorithm>
#include <utility>

namespace vtl {

void SafeAreaListener::OnEnabled() {
    SafeAreaManager::Get().SafeAreaChangedEvent.Subscribe(this, &SafeAreaListener::UpdateSafeArea);
    // The base finds the root canvas and then calls FitToCanvas, which applies the safe area for
    // the first time.
    RootCanvasListener::OnEnabled();
}

void SafeAreaListener::OnDisabled() {
    // SafeAreaManager::Get would create the service if it were gone, for instance while the
    // application shuts down; FindService just looks for it.
    if (auto* manager = engine::Application::Get().FindService<SafeAreaManager>()) {
        manager->SafeAreaChangedEvent.Unsubscribe(this, &SafeAreaListener::UpdateSafeArea);
    }
    RootCanvasListener::OnDisabled();
}

void SafeAreaListener::OnSettingChanged() {
    // While it is disabled there is no root canvas to measure against; enabling applies the
    // setting later.
    if (IsActiveAndEnabled()) {
        UpdateSafeArea();
    }
}

void SafeAreaListener::UpdateSafeArea() {
    if (!GetRootCanvas()) {
        engine::Log::Error("The parents of SafeAreaListener do not have a RootCanvas component: {}",
                           GetHierarchyName(GetObject()));
        return;
    }
    engine::RectOffset safe = SafeAreaManager::GetAdjustedSafeAreaOffsets(GetRootCanvas()->GetCanvasSize());
    // The offsets are those of the physical screen, while a mirrored canvas has its left edge on
    // the right.
    if (GetCanvas()->IsMirrored()) {
        std::swap(safe.left, safe.right);
    }
    // With a notch of 44 and a margin of 16, 28 are left to add; with a margin of 60 the
    // difference is negative and becomes 0. An edge that is switched off gets 0 as well.
    const auto keep = [this](bool isOn, int offset) { return _isActive && isOn ? std::max(offset, 0) : 0; };
    ApplySafeArea({keep(_left, safe.left - _margin.left), keep(_right, safe.right - _margin.right),
                   keep(_top, safe.top - _margin.top), keep(_bottom, safe.bottom - _margin.bottom)});
}

void SafeAreaRect::ApplySafeArea(const engine::RectOffset& offsets) {
    _adjustedSafeAreaMargins = offsets;
    SetOffsets(GetRectTransform(), offsets);
    MarginsChangedEvent.Raise();
}

void SafeAreaOffset::ApplySafeArea(const engine::RectOffset& offsets) {
    // With a padding of 10 and a safe offset of 30 the edge moves in by 40, or out by 20 if the
    // safe area is subtracted.
    SetOffsets(GetRectTransform(), _padding + (_addSafeAreaToPadding ? offsets : -offsets));
}

void SafeAreaSpacing::ApplySafeArea(const engine::RectOffset& offsets) {
    engine::Ref<engine::LayoutGroup>(GetObject().GetComponent<engine::LayoutGroup>())->SetPadding(_padding + offsets);
}

void RecyclerScrollRectSafeAreaHandler::ApplySafeArea(const engine::RectOffset& offsets) {
    engine::Ref<RecyclerScrollRect>(GetObject().GetComponent<RecyclerScrollRect>())->UpdateDynamicPadding(offsets);
}

} // namespace vtl
