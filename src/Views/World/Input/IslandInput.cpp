/*
 * Passes pointer events on an island to the registered handlers, in order of priority, until one
 * takes the event. Disabling the input does two things: it removes the grid objects' layer from
 * the shared mask, which reaches the raycaster through LayerMaskChangedEvent, and it leaves only
 * handlers that allow it while blocked. Initialize must come before input is enabled or disabled,
 * as both use the mask.
 */
#include "Views/World/Input/IslandInput.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Raycaster.h"

#include <algorithm>
#include <functional>

namespace vtl {

void IslandInputLayerMask::Set(engine::LayerMask mask) {
    _layerMask = mask;
    LayerMaskChangedEvent.Raise();
}

void IslandInput::Initialize(InputDisableRequestHandler& inputDisableRequestHandler, IslandInputLayerMask& layerMask) {
    _inputDisableRequestHandler = &inputDisableRequestHandler;
    _layerMask = &layerMask;
    inputDisableRequestHandler.RegisterInputHandler(*this);
    layerMask.LayerMaskChangedEvent.Subscribe(this, &IslandInput::OnLayerMaskChanged);
    // The mask may have changed before this subscription, so the raycaster takes its present value
    // now.
    OnLayerMaskChanged();
}

void IslandInput::OnDestroyed() {
    if (_layerMask) {
        _layerMask->LayerMaskChangedEvent.Unsubscribe(this, &IslandInput::OnLayerMaskChanged);
    }
    if (_inputDisableRequestHandler && _layerMask) {
        _inputDisableRequestHandler->UnregisterInputHandler(*this);
    }
}

void IslandInput::OnLayerMaskChanged() {
    _raycaster->SetEventMask(_layerMask->GetLayerMask());
}

void IslandInput::RegisterPointerHandler(const engine::Ref<IIslandPointerHandler>& handler) {
    // Removes the handlers that are gone, because the sort below asks each one for its priority.
    UnregisterPointerHandler(nullptr);
    if (std::ranges::find(_pointerHandlers, handler) != _pointerHandlers.end()) {
        engine::Log::Error("[IslandInput] IIslandPointerHandler is already registered");
        return;
    }
    _pointerHandlers.push_back(handler);
    // Highest first, so RoadBuilder comes before IslandIsometricGrid; handlers of equal priority
    // keep the order in which they registered.
    std::ranges::stable_sort(_pointerHandlers, std::greater(), [](const auto& each) { return each->GetPriority(); });
}

void IslandInput::UnregisterPointerHandler(const IIslandPointerHandler* handler) {
    std::erase_if(_pointerHandlers, [handler](const auto& each) { return each == handler; });
}

bool IslandInput::CanAcceptPointerEvent(const IIslandPointerHandler& handler) const {
    return !_blockPointerHandlers || handler.AllowWhileBlocked();
}

void IslandInput::EnableInput() {
    _layerMask->EnableLayer(engine::ObjectLayer::GridObjects);
    _blockPointerHandlers = false;
}

void IslandInput::DisableInput() {
    _layerMask->DisableLayer(engine::ObjectLayer::GridObjects);
    _blockPointerHandlers = true;
    BlockedEvent.Raise();
}

void IslandInput::OnPointerClick(engine::PointerEvent& event) {
    Offer(&IIslandPointerHandler::HandlePointerClick, event);
}

void IslandInput::OnPointerDown(engine::PointerEvent& event) {
    PointerDownEvent.Raise(event);
    // Looked at only after the event above, whose listeners may have claimed the touch by clearing
    // this.
    if (event.isEligibleForClick) {
        Offer(&IIslandPointerHandler::HandlePointerDown, event);
    }
}

void IslandInput::OnPointerUp(engine::PointerEvent& event) {
    Offer(&IIslandPointerHandler::HandlePointerUp, event);
    PointerUpEvent.Raise(event);
}

void IslandInput::OnDrag(engine::PointerEvent& event) {
    Offer(&IIslandPointerHandler::HandleDrag, event);
}

void IslandInput::Offer(bool (IIslandPointerHandler::*handle)(engine::PointerEvent&), engine::PointerEvent& event) {
    // Goes through a copy, since a handler may register or unregister others while it handles the
    // event. One that vanishes meanwhile is an empty reference and is skipped.
    for (const auto& handler : std::vector(_pointerHandlers)) {
        if (handler && CanAcceptPointerEvent(*handler) && (*handler.*handle)(event)) {
            return;
        }
    }
}

} // namespace vtl
