#pragma once

#include "Engine/Scene/Component.h"

#include <memory>

namespace engine {
class UIImage;
} // namespace engine

namespace vtl {

class AnimatedSpriteImage;
class GradientFrameViewBase;
class RoadAgentAssetSettings;
class VTLText;
struct DirectionalSprite;
struct RoadAgentBehaviourState;
struct RoadAgentProperties;

// A walker, a vehicle or a part of a train in the interface, turning on the spot; see world/walker-image. Its template
// may also name a text, a road, a road's icon, a floor and a frame for it.
class WalkerImage : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const RoadAgentProperties& kind); // again at any time
    void Deinitialize();

protected:
    void OnUpdate() override;
    void OnLateUpdate() override { FitFrame(); }

private:
    void Decorate(const RoadAgentProperties& kind);
    void Paint();
    void EnterState(const RoadAgentBehaviourState& state);
    void UpdateSprites();
    void FitFrame();

    engine::Ref<AnimatedSpriteImage> _animation;
    engine::Ref<engine::UIImage> _figure;
    float _startRotation = 280; // degrees
    float _rotationSpeed = 90;
    engine::OptionalRef<VTLText> _nameText;
    engine::OptionalRef<engine::UIImage> _road, _roadTypeIcon, _floor;
    engine::OptionalRef<GradientFrameViewBase> _frameView;

    std::shared_ptr<const RoadAgentAssetSettings> _settings;
    const RoadAgentBehaviourState* _state = nullptr;
    const DirectionalSprite* _directionalSprite = nullptr;
    float _secondsInState = 0; // that are left
    float _rotation = 0;
    float _extent = 1; // the longest side of the state's pictures
};

} // namespace vtl
