/*
 * Places a tooltip beside its object, keeps it on the screen and times its closing. Each change of
 * state stops the countdown; if the tooltip is visible then, the layout is rebuilt, the bubble
 * placed and TooltipOpenedEvent raised. A group listens to that event and hides its other
 * tooltips. OnShown starts the countdown once the bubble is open.
 */
#include "Views/UI/Tooltips/TooltipDisplayHandler.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/Popups/BasePopup.h"

#include <algorithm>
#include <utility>

namespace vtl {

void TooltipDisplayHandler::OnEnabled() {
    // The search starts at the parent because this object has a canvas of its own, which is to be
    // drawn one step above the one around it.
    const engine::Ref<engine::Canvas> around = GetObject().GetParent()->GetComponentInParents<engine::Canvas>();
    GetObject().GetComponent<engine::Canvas>()->SetSortingOrder(around->GetDrawingCanvas()->GetSortingOrder() + 1);
    if (auto* popup = GetObject().GetComponentInParents<BasePopup>()) {
        popup->FocusLostEvent.Subscribe(this, &TooltipDisplayHandler::HideInstant);
    }
    if (auto* region = GetObject().GetComponentInParents<HUDRegion>()) {
        region->FocusLostEvent.Subscribe(this, &TooltipDisplayHandler::HideInstant);
    }
    // A first placing at the wished offset; OnStateChanged corrects it once the size is known.
    Place(_pointerOffset);
}

// Finds the popup and region again by the same search as OnEnabled, so the object must keep its
// parents in between for the subscriptions to end.
void TooltipDisplayHandler::OnDisabled() {
    if (auto* popup = GetObject().GetComponentInParents<BasePopup>()) {
        popup->FocusLostEvent.Unsubscribe(this, &TooltipDisplayHandler::HideInstant);
    }
    if (auto* region = GetObject().GetComponentInParents<HUDRegion>()) {
        region->FocusLostEvent.Unsubscribe(this, &TooltipDisplayHandler::HideInstant);
    }
    VisibilityStateMachine::OnDisabled();
}

void TooltipDisplayHandler::Place(float pointerOffset) {
    using enum TooltipDirection;
    const bool isUpright = IsUpright();
    const float side = _direction == Up || _direction == Right ? 1 : 0;
    // For Up and an offset of 0.5 the point is (0.5, 1), the middle of the top edge. As pivot and
    // anchor it holds that spot in place while the bubble extends away from it.
    const engine::Vector2 point =
        isUpright ? engine::Vector2{pointerOffset, side} : engine::Vector2{side, pointerOffset};
    _anchorTransform->SetPivot(point);
    _anchorTransform->SetAnchors({point, point});
    // Just the side with the pointer gets room: for Up that is the top, and the other three get 0.
    const auto getRoom = [this](TooltipDirection direction) { return _direction == direction ? _pivotOffset : 0; };
    _layoutGroup->SetPadding({getRoom(Left), getRoom(Right), getRoom(Up), getRoom(Down)});

    _image->SetSprite(isUpright ? _upSprite : _rightSprite);
    // Two sprites serve four directions: Left mirrors the right one and Down the upper one. The
    // pivot in the middle lets the picture flip in place.
    _image->GetTransform().SetLocalScale({_direction == Left ? -1.0f : 1.0f, _direction == Down ? -1.0f : 1.0f, 1});
    _image->GetRectTransform().SetPivot({0.5f, 0.5f});
    _image->GetRectTransform().SetAnchors({point, point});
}

// The bubble slides along its pointer, until it lies on the screen or the pointer has reached its corner. The tweener
// may have scaled it to nothing, so it is measured beside it.
float TooltipDisplayHandler::FindOffsetOnScreen() const {
    constexpr float Margin = 6, Corner = 30;
    const engine::Axis axis = IsUpright() ? engine::Axis::Horizontal : engine::Axis::Vertical;
    const engine::Transform& around = GetObject().GetParent()->GetTransform();
    // Screen corners and pointer are compared in the space of the parent, where the local position
    // of this object is given.
    const auto getPlace = [&](engine::Vector3 inWorld) { return At(around.ToLocal(inWorld).GetXY(), axis); };
    const auto corners = GetObject().GetComponent<engine::Canvas>()->GetRoot().GetRectTransform().GetWorldCorners();
    const auto [first, last] = std::minmax({getPlace(corners[0]), getPlace(corners[2])});
    const float pointer = At(GetTransform().GetLocalPosition().GetXY(), axis);
    const float size = At(_anchorTransform->GetSize(), axis);
    // The bubble begins at the pointer minus the offset. On a screen from 0 to 1000, with the
    // pointer at 40 and a size of 200, the offset may go from -754 to 34, so a wished 100 becomes
    // 34.
    const float least = size - (last - Margin - pointer), most = pointer - first - Margin;
    const float wanted = std::min(std::max(_pointerOffset * size, least), most);
    // The corner limit comes last and so beats the screen edge. The inner max keeps the range
    // valid for bubbles smaller than 60, which get 30. In the example above, 34 / 200 gives 0.17.
    return std::clamp(wanted, Corner, std::max(Corner, size - Corner)) / size;
}

void TooltipDisplayHandler::OnStateChanged(VisibilityStatus status) {
    if (status == VisibilityStatus::AnimatingToShow || status == VisibilityStatus::AnimatingToHide) {
        AudioManager::PlayClip(Clip::Tooltip);
    }
    StopRoutine(_autoCloseRoutine);
    if (IsVisible()) {
        // The size depends on the content, so the layout has to be up to date before the offset is
        // measured.
        engine::RebuildRegistry::Get().RebuildLayout();
        Place(FindOffsetOnScreen());
        TooltipOpenedEvent.Raise(*this);
    }
}

void TooltipDisplayHandler::OnShown() {
    StopRoutine(_autoCloseRoutine);
    if (_closeTooltipDelay > 0 && GetObject().IsActiveInHierarchy()) {
        // The routine is kept in a member so that the next change of state can stop it; otherwise
        // an old countdown could close a tooltip that was opened again.
        _autoCloseRoutine = CloseLater();
        StartRoutine(_autoCloseRoutine);
    }
}

engine::Routine TooltipDisplayHandler::CloseLater() {
    co_yield engine::RealSeconds(_closeTooltipDelay);
    Hide();
}

void TooltipDisplayGroup::OnCreated() {
    // The list is emptied first because RegisterTooltip appends to it, which would upset a loop
    // over the same vector.
    for (const auto& handler : std::exchange(_tooltipDisplayHandlers, {})) {
        if (handler) {
            RegisterTooltip(*handler);
        }
    }
}

void TooltipDisplayGroup::RegisterTooltip(TooltipDisplayHandler& handler) {
    // Removing it first means that registering twice leaves one entry and one subscription.
    DeregisterTooltip(handler);
    _tooltipDisplayHandlers.emplace_back(&handler);
    handler.TooltipOpenedEvent.Subscribe(this, &TooltipDisplayGroup::CloseAllExcept);
}

void TooltipDisplayGroup::DeregisterTooltip(TooltipDisplayHandler& handler) {
    // Entries whose tooltip no longer exists go as well.
    std::erase_if(_tooltipDisplayHandlers, [&](const auto& known) { return !known || known == &handler; });
    handler.TooltipOpenedEvent.Unsubscribe(this, &TooltipDisplayGroup::CloseAllExcept);
}

void TooltipDisplayGroup::CloseAllExcept(TooltipDisplayHandler& handler) {
    // Loops over a copy, so the list may change while Hide runs.
    for (const auto& other : std::vector(_tooltipDisplayHandlers)) {
        if (other && other != &handler) {
            other->Hide();
        }
    }
}

void TooltipDisplayGroup::Clear() {
    for (const auto& handler : std::exchange(_tooltipDisplayHandlers, {})) {
        if (handler) {
            DeregisterTooltip(*handler);
        }
    }
}

} // namespace vtl
