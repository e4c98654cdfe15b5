/*
 * Gives each earned thing a flying icon. Events from the city trigger, and cancelled builds, enter
 * at OnTriggeredEvent, which finds the start and may split the value into pieces. Launch has each
 * piece planned by Flights and spawns it now or after its delay. Spawn takes an icon from one of
 * two pools and gets it back through a callback when the icon is gone. Initialize has to run
 * first, since it creates the pools and the trigger.
 */
#include "Views/World/Flights/CurrencyAnimationSpawner.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Scene/Waits.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Flights/CityCurrencyAnimatorTrigger.h"
#include "Views/World/Islands/IslandView.h"
#include "Views/World/Islands/IslandsManagerView.h"

#include <algorithm>
#include <string>

namespace vtl {

void CurrencyAnimationSpawner::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _flyingCurrencyTemplate, _flyingBuildingTemplate, _uiCamera);
}

void CurrencyAnimationSpawner::Initialize(const Game& game, IslandsManagerView& islandsManagerView) {
    _islandsManagerView = &islandsManagerView;
    // The pools need the bound templates and so can't be made before this point.
    _flyingCurrencyPool.emplace(*_flyingCurrencyTemplate, GetObject(), ReadyIcons);
    _flyingBuildingPool.emplace(*_flyingBuildingTemplate, GetObject(), ReadyIcons);
    _cityTrigger = std::make_unique<CityCurrencyAnimatorTrigger>(game);
    _cityTrigger->TriggeredEvent.Subscribe(this, &CurrencyAnimationSpawner::OnTriggeredEvent);
    islandsManagerView.IslandChangedEvent.Subscribe(this, &CurrencyAnimationSpawner::OnIslandChanged);
    // The event reports only later changes, so the island that is already shown is handled by
    // hand.
    OnIslandChanged(islandsManagerView.GetCurrentIslandView());
}

// What a building earned flies in several pieces, and each adds its share. The source may be gone before the last.
void CurrencyAnimationSpawner::OnTriggeredEvent(const FlyingObjectData& data) {
    constexpr float SecondsBetweenPieces = 0.1f;
    // Looked up once, before the loop, so all pieces leave from the same place even if the source
    // disappears meanwhile.
    const Start start = FindStart(data);
    const int count = CountPieces(data, start);
    FlyingObjectData piece = data;
    for (int i = 0; i < count; ++i) {
        // Taking the difference of two rounded-down running totals loses nothing. A value of 10 in
        // 4 pieces gives totals of 2, 5, 7 and 10, and so pieces of 2, 3, 2 and 3.
        piece.value = data.value * (i + 1) / count - data.value * i / count;
        Launch(piece, start);
        piece.delay += SecondsBetweenPieces;
    }
}

CurrencyAnimationSpawner::Start CurrencyAnimationSpawner::FindStart(const FlyingObjectData& data) const {
    const CurrencyAnimationSource* source = Flights::Get().FindSource(data.earnSource.Get());
    // Without a source the type keeps its default, RawPosition, so the icon starts at the position
    // of this layer.
    return source ? Start{source->GetPositionType(), source->GetTransform().GetPosition()}
                  : Start{.position = GetTransform().GetPosition()};
}

// Only an undelayed, positive currency other than XP that starts in the world is split; the rest
// fly whole. The number grows with the digits: 7 gives 3 pieces, 250 gives 5, and seven digits
// reach the limit of 8. It never exceeds the value, so 2 flies as 2 pieces and none is empty.
int CurrencyAnimationSpawner::CountPieces(const FlyingObjectData& data, const Start& start) {
    const auto* currency = std::get_if<FlyingCurrencyData>(&data.kind);
    const bool isProfit = currency && currency->currencyType != CurrencyType::XP && data.delay == 0 && data.value > 0 &&
                          start.type == CurrencyAnimPositionType::WorldPosition;
    const int pieces = std::clamp(2 + int(std::to_string(data.value).size()), 3, 8);
    return isProfit ? int(std::min<std::int64_t>(pieces, data.value)) : 1;
}

void CurrencyAnimationSpawner::Launch(const FlyingObjectData& data, const Start& start) {
    // While this layer is inactive nothing is planned at all. A null plan means that there is
    // nothing to fly.
    const auto flight = GetObject().IsActiveInHierarchy() ? Flights::Get().Plan(data) : nullptr;
    if (flight && data.delay > 0) {
        StartRoutine(SpawnLater(flight, start));
    } else if (flight) {
        Spawn(flight, start);
    }
}

void CurrencyAnimationSpawner::OnIslandChanged(BaseIslandView* island) {
    // The cast gives null for no island and for views of other kinds, which have no builder to
    // follow.
    if (const auto* buildable = dynamic_cast<IslandView*>(island)) {
        buildable->GetBuildingBuilderView().BuildCancelledEvent.Subscribe(this,
                                                                          &CurrencyAnimationSpawner::OnBuildCancelled);
    }
}

// A building that the player didn't place after all goes back to where it came from.
void CurrencyAnimationSpawner::OnBuildCancelled(const BuildingPreview& preview) {
    // A building that was only being moved gets no icon.
    if (preview.GetBuildingSource() != BuildingSource::Moving) {
        OnTriggeredEvent({.kind = FlyingBuildingData{&preview.GetBuildingProperties(), preview.GetBuildingImageData(),
                                                     preview.GetBuildingSource()},
                          .earnSource = preview.GetOriginalBuilding().get()});
    }
}

// Both parameters are taken by value, because the routine goes on after its caller has returned.
// References would dangle by the time the wait ends.
engine::Routine CurrencyAnimationSpawner::SpawnLater(std::shared_ptr<const Flight> flight, Start start) {
    co_yield engine::Seconds(flight->data.delay);
    Spawn(flight, start);
}

// The model may be in the middle of paying: nothing that goes wrong here must reach it.
void CurrencyAnimationSpawner::Spawn(std::shared_ptr<const Flight> flight, const Start& start) {
    // A reference to the member, not to a local, so the callback below can still use it when the
    // icon returns.
    auto& pool =
        std::holds_alternative<FlyingBuildingData>(flight->data.kind) ? _flyingBuildingPool : _flyingCurrencyPool;
    const auto takeOff = [&] {
        const engine::Vector3 position = ToPosition(start);
        const engine::Ref<FlyingCurrency> icon(&pool->Pop(GetObject()));
        icon->PlayAnimation(flight, position, {this, [&pool, icon] { pool->Push(icon); }});
    };
    // If the take-off fails, the flight is landed here, because no icon will do so on arrival.
    if (!engine::Guard("CurrencyAnimationSpawner", takeOff)) {
        Flights::Get().Land(*flight);
    }
}

engine::Vector3 CurrencyAnimationSpawner::ToPosition(const Start& start) const {
    switch (start.type) {
    case CurrencyAnimPositionType::RawPosition:
        return start.position;
    case CurrencyAnimPositionType::ScreenPosition:
        return FromScreen(start.position);
    case CurrencyAnimPositionType::WorldPosition:
        if (const BaseIslandView* island = _islandsManagerView->GetCurrentIslandView()) {
            // Goes from the island's world to the screen through the island's camera, then into
            // the interface's world through the other camera. This happens at spawn time, so a
            // delayed icon allows for camera movement since the event.
            return FromScreen(island->GetIslandCameraOperatorView().GetCameraToOperate().WorldToScreen(start.position));
        }
        // After this warning the switch is left and the icon starts from the position of this
        // layer.
        engine::Log::Warning(
            "There is no island loaded. This is necessary for an animated currency to play from a world position.");
    }
    return GetTransform().GetPosition();
}

engine::Vector3 CurrencyAnimationSpawner::FromScreen(engine::Vector3 point) const {
    const engine::Vector3 world = _uiCamera->ScreenToWorld(point);
    // Only x and y come from the camera. The depth is that of this layer, so that icons stay in
    // its plane.
    return {world.x, world.y, GetTransform().GetPosition().z};
}

} // namespace vtl
