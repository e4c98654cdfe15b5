/*
 * Decides when a HUD region shows, whether its currency targets stand in front, and in what order
 * regions are laid out. A region is wanted if it is enabled and its group shows it, if it is
 * forced to show until some time, or if something flies to it. The methods that change one of
 * these store the new state first and then call UpdateVisibility, which toggles only on a
 * difference and refreshes the sorting in any case. The layout handler follows the enabled event
 * and reorders the siblings.
 */
#include "Views/UI/HUD/HUDRegion.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Layout/UICanvasSorting.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

double GetUnscaledTime() {
    return engine::Application::Get().GetTime().unscaled;
}

} // namespace

void HUDRegion::VisitFields(engine::FieldBinder& binder) {
    VisibilityStateMachine::VisitFields(binder);
    BIND_FIELDS(binder, _hudRegionType, _currencyAnimationTargets);
}

// The group keeps a list of its regions, so a new one makes it drop the list and look again at its
// next update.
void HUDRegion::OnPlaced() {
    if (auto* group = GetObject().GetComponentInParents<HUDRegionGroup>()) {
        group->OnRegionPlaced();
    }
}

void HUDRegion::OnCreated() {
    VisibilityStateMachine::OnCreated();
    for (const auto& target : _currencyAnimationTargets) {
        target->VisibilityChangedEvent.Subscribe(this, &HUDRegion::OnFlightsChanged);
    }
    // Settles the first state without an animation, unless something has toggled the region
    // already.
    if (GetVisibilityState() == VisibilityStatus::None) {
        UpdateVisibility(true);
    }
}

void HUDRegion::OnEnabled() {
    UpdateSorting();
}

void HUDRegion::SetRegionEnabled(bool isEnabled, bool instant) {
    // The exchange stores the new value and gives back the old one, so a repeated call neither
    // toggles nor raises the event.
    if (std::exchange(_isEnabled, isEnabled) == isEnabled) {
        return;
    }
    if (auto* group = GetObject().GetComponent<engine::CanvasGroup>()) {
        group->SetBlocksRaycasts(isEnabled);
    }
    UpdateVisibility(instant);
    HUDRegionEnabledChangedEvent.Raise(isEnabled);
}

void HUDRegion::ToggleRegion(bool isShowing, bool isCovered, bool instant) {
    _isShowing = isShowing;
    _isCovered = isCovered;
    if (isCovered || instant) { // at once: the player has come to another place
        FocusLostEvent.Raise();
    }
    UpdateVisibility(instant);
}

void HUDRegion::ForceShowForDuration(float seconds) {
    // A shorter request can't cut a longer one: at time 10 with 15 stored, 2 seconds would end at
    // 12, and 15 stays.
    _showUntilUnscaledTime = std::max(_showUntilUnscaledTime, GetUnscaledTime() + seconds);
    UpdateVisibility(false);
    if (_showUntilUnscaledTime > GetUnscaledTime()) {
        // A routine already waiting was given the earlier end, so it is replaced by one that waits
        // for the new end.
        StopRoutine(_hideAfterDelayRoutine);
        StartRoutine(_hideAfterDelayRoutine = HideAfterDelay());
    }
}

engine::Routine HUDRegion::HideAfterDelay() {
    co_yield engine::RealSeconds(_showUntilUnscaledTime - GetUnscaledTime());
    // Set to zero and not left to the clock, so the region is no longer forced even if the wait
    // ends a fraction early.
    _showUntilUnscaledTime = 0;
    UpdateVisibility(false);
}

bool HUDRegion::HasFlyingCurrencies() const {
    return std::ranges::any_of(_currencyAnimationTargets,
                               [](const auto& target) { return target && target->ShouldBeVisible(); });
}

void HUDRegion::UpdateVisibility(bool instant) {
    // Either of the last two is enough alone: a disabled region still shows while something flies
    // to it.
    const bool isWanted =
        (_isEnabled && _isShowing) || _showUntilUnscaledTime > GetUnscaledTime() || HasFlyingCurrencies();
    // In state None nothing has been toggled yet, so the first call goes through even if IsVisible
    // already agrees.
    if (isWanted != IsVisible() || GetVisibilityState() == VisibilityStatus::None) {
        Toggle(isWanted, instant);
    }
    UpdateSorting();
}

// Only what something flies to comes to the front: the rest would hide a popup's title. The canvas is added when it is
// first needed, and changes nothing while it doesn't override the sorting.
void HUDRegion::UpdateSorting() {
    // When the group hides the region, a canvas in front keeps its place until the animation is
    // over, even if the flight has ended. Otherwise it would drop behind in the middle of it.
    const bool isLeaving = !_isShowing && GetVisibilityState() == VisibilityStatus::AnimatingToHide;
    for (const auto& target : _currencyAnimationTargets) {
        auto* canvas = target ? target->GetObject().GetComponent<engine::Canvas>() : nullptr;
        const bool wasInFront = canvas && canvas->OverridesSorting();
        if ((isLeaving && wasInFront) || (_isCovered && target && target->ShouldBeVisible())) {
            // Without a canvas only the second condition can have held, and that one has checked
            // the target, so it can be used here.
            UICanvasSorting::ApplySortOrder(canvas ? *canvas : target->GetObject().AddComponent<engine::Canvas>(),
                                            SortOrder::HUDTop);
        } else if (canvas) {
            canvas->SetOverridesSorting(false);
        }
    }
}

void LayoutHUDRegionOrderHandler::Initialize() {
    for (const auto& child : GetObject().GetChildren()) {
        if (auto* region = child->GetComponent<HUDRegion>()) {
            _layoutElements.emplace_back(region);
            region->HUDRegionEnabledChangedEvent.Subscribe(this, &LayoutHUDRegionOrderHandler::OnRegionEnabledChanged);
        }
    }
    UpdateLayoutOrder();
}

void LayoutHUDRegionOrderHandler::UpdateLayoutOrder() {
    std::erase(_layoutElements, nullptr);
    // Only a copy is sorted, so the template's order survives. With B disabled, A B C becomes A C
    // B; once B is enabled again, it returns to its place between A and C.
    auto sorted = _layoutElements;
    std::ranges::stable_partition(sorted, [](const auto& region) { return region->IsRegionEnabled(); });
    for (std::size_t i = 0; i < sorted.size(); ++i) {
        sorted[i]->GetObject().SetSiblingIndex(i);
        if (const Tweener* tweener = sorted[i]->GetObject().GetComponent<Tweener>()) {
            for (const auto& track : tweener->GetTracks()) {
                // The delay grows with the place: at an interval of 0.1 the third region starts
                // 0.2 late. All tracks of a region get the same delay, so they stay together.
                track->SetDelay(_elementShowDelayInterval * float(i));
            }
        }
    }
}

} // namespace vtl
