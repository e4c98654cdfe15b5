/*
 * Declares the layer that owns the flying icons, their two pools and the trigger that feeds them.
 * Data passes from OnTriggeredEvent through Launch to Spawn, with Start carrying the origin along.
 * The template and camera fields are bound first, and Initialize builds the rest from them.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Foundation/SceneObjects/SingletonBehaviour.h"
#include "Views/World/Flights/CurrencyAnimatorTrigger.h"
#include "Views/World/Flights/FlyingCurrency.h"

#include <memory>
#include <optional>

namespace engine {
class Camera;
}

namespace vtl {

class BaseIslandView;
class BuildingPreview;
class Game;
class IslandsManagerView;

// Lets an icon fly for all that the player earns, above everything else. Template: flights/layer.
class CurrencyAnimationSpawner : public SingletonBehaviour<CurrencyAnimationSpawner> {
public:
    static constexpr int ReadyIcons = 20; // of each kind

    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const Game& game, IslandsManagerView& islandsManagerView);

    // Can be called directly as well as through the trigger. Undelayed icons spawn before it
    // returns.
    void OnTriggeredEvent(const FlyingObjectData& data);

private:
    // Where something was earned. On the island it stays there while the camera moves.
    struct Start {
        // Tells in which space the position is given. ToPosition converts it only when the icon
        // spawns.
        CurrencyAnimPositionType type = CurrencyAnimPositionType::RawPosition;
        engine::Vector3 position;
    };

    void OnIslandChanged(BaseIslandView* island);
    void OnBuildCancelled(const BuildingPreview& preview);
    Start FindStart(const FlyingObjectData& data) const;
    static int CountPieces(const FlyingObjectData& data, const Start& start);
    void Launch(const FlyingObjectData& data, const Start& start);
    engine::Routine SpawnLater(std::shared_ptr<const Flight> flight, Start start);
    void Spawn(std::shared_ptr<const Flight> flight, const Start& start);
    engine::Vector3 ToPosition(const Start& start) const;
    engine::Vector3 FromScreen(engine::Vector3 point) const;

    engine::Ref<FlyingCurrency> _flyingCurrencyTemplate, _flyingBuildingTemplate;
    engine::Ref<engine::Camera> _uiCamera;
    engine::Ref<IslandsManagerView> _islandsManagerView;
    // Held by its base class, whose virtual destructor makes deleting the derived trigger correct.
    std::unique_ptr<CurrencyAnimatorTrigger> _cityTrigger;
    // Empty until Initialize. Buildings have a pool of their own because their icons come from
    // another template.
    std::optional<SceneObjectPool<FlyingCurrency>> _flyingCurrencyPool, _flyingBuildingPool;
};

} // namespace vtl
