#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Views/UI/Flights/Flights.h"

#include <memory>

namespace engine {
class ParticleSystem;
class UIImage;
} // namespace engine

namespace vtl {

class AnimatedSpriteImage;
class BuildingImage;
class Tweener;

// An icon that flies, with the tracks RectTransformPositionX and RectTransformPositionY of its tweener, and swings
// aside on its way with AnchoredPositionX. If it loses its target or is switched off, it has arrived.
class FlyingCurrency : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // The callback comes when nothing of it is left to see.
    void PlayAnimation(std::shared_ptr<const Flight> flight, engine::Vector3 start, engine::Callback<> onGone);
    void Deinitialize() override { _flight = nullptr; }

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void TakeOff(engine::Vector3 start);
    void ShowPicture(const FlyingCurrencyData& currency);
    void ShowPicture(const FlyingBuildingData& building);
    void ShowPicture(const FlyingRoadData& road);
    void HidePictures();
    void OnTweenerFinished(Tweener&) { Arrive(); }
    void Arrive();
    engine::Routine WaitForParticles();

    engine::Ref<engine::UIImage> _currencyImage;
    engine::Ref<AnimatedSpriteImage> _animatedSprite;
    engine::OptionalRef<BuildingImage> _buildingImage;
    engine::OptionalRef<engine::ParticleSystem> _particleSystem;
    float _particleSeconds = 0.4f; // that they outlast the flight
    engine::Ref<Tweener> _tweener;
    float _scatter = 0; // how far to each side
    std::shared_ptr<const Flight> _flight;
    engine::Callback<> _onGone;
};

} // namespace vtl
