#pragma once

#include "Engine/Interface/PointerEvents.h"
#include "Engine/Interface/Raycaster.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Input/PinchEventData.h"

#include <vector>

namespace vtl {

// The higher is asked first.
ENUM(IslandPointerHandlerPriority, IslandIsometricGrid, ExpansionManager, RoadBuilder)

// Each answers whether it took the event.
class IIslandPointerHandler {
public:
    virtual ~IIslandPointerHandler() = default;
    virtual IslandPointerHandlerPriority GetPriority() const = 0;
    virtual bool AllowWhileBlocked() const = 0;
    virtual bool HandlePointerClick(engine::PointerEvent& event) = 0;
    virtual bool HandlePointerDown(engine::PointerEvent& event) = 0;
    virtual bool HandlePointerUp(engine::PointerEvent& event) = 0;
    virtual bool HandleDrag(engine::PointerEvent& event) = 0;
};

// The layers that can be touched on islands; one for the game. It counts no requests: the last one holds.
class IslandInputLayerMask : public engine::Component {
public:
    engine::Event<> LayerMaskChangedEvent;

    engine::LayerMask GetLayerMask() const { return _layerMask; }
    void EnableLayer(engine::ObjectLayer layer) { Set(_layerMask | engine::ToMask(layer)); }
    void DisableLayer(engine::ObjectLayer layer) { Set(_layerMask & ~engine::ToMask(layer)); }

private:
    void Set(engine::LayerMask mask);

    engine::LayerMask _layerMask = engine::AllLayers;
};

// Gets every touch of an island, so it stands above all its colliders. Taps and drags go to the first handler that
// takes them; pinches go to whoever listens, also while the island's input is disabled.
class IslandInput : public engine::Component,
                    public IInputHandler,
                    public engine::IPointerClickHandler,
                    public engine::IPointerDownHandler,
                    public engine::IPointerUpHandler,
                    public engine::IPointerExitHandler,
                    public engine::IDragHandler,
                    public IPinchHandler {
public:
    FIELDS(engine::Component, _raycaster)

    void Initialize(InputDisableRequestHandler& inputDisableRequestHandler, IslandInputLayerMask& layerMask);

    // Both also when taken, or blocked. The first comes before anybody is asked, and may keep the touch for itself:
    // then it isn't eligible for a click any more.
    engine::Event<engine::PointerEvent&> PointerDownEvent;
    engine::Event<const engine::PointerEvent&> PointerUpEvent;
    engine::Event<const engine::PointerEvent&> PointerExitEvent; // something else lies under the finger now
    engine::Event<> BlockedEvent;
    engine::Event<const PinchEventData&> BeginPinchEvent, PinchEvent, EndPinchEvent;

    // A handler that is gone is passed over.
    void RegisterPointerHandler(const engine::Ref<IIslandPointerHandler>& handler);
    void UnregisterPointerHandler(const IIslandPointerHandler* handler);
    bool CanAcceptPointerEvent(const IIslandPointerHandler& handler) const;

    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::IslandInput; }
    void EnableInput() override;
    void DisableInput() override;

    void OnPointerClick(engine::PointerEvent& event) override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override { PointerExitEvent.Raise(event); }
    void OnDrag(engine::PointerEvent& event) override;
    void OnBeginPinch(const PinchEventData& event) override { BeginPinchEvent.Raise(event); }
    void OnPinch(const PinchEventData& event) override { PinchEvent.Raise(event); }
    void OnEndPinch(const PinchEventData& event) override { EndPinchEvent.Raise(event); }

protected:
    void OnDestroyed() override;

private:
    void Offer(bool (IIslandPointerHandler::*handle)(engine::PointerEvent&), engine::PointerEvent& event);
    void OnLayerMaskChanged();

    engine::Ref<engine::ColliderRaycaster> _raycaster;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    engine::Ref<IslandInputLayerMask> _layerMask;
    std::vector<engine::Ref<IIslandPointerHandler>> _pointerHandlers;
    bool _blockPointerHandlers = false;
};

} // namespace vtl
