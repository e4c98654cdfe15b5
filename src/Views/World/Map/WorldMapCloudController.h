#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Assets/SpriteFrames.h"
#include "Views/World/Map/WorldMapObjectView.h"

#include <optional>
#include <vector>

namespace vtl {

class Timing;
class WorldMapCameraOperatorView;

// The grid of clouds over the world map, with their shadows on the sea. They breathe and drift, the higher the further.
// A cloud is there unless something that it belongs to is visible.
class WorldMapCloudController : public engine::Component {
public:
    FIELDS(engine::Component, _cloudSize, _cloudBounds, _cloudTemplate, _shadowTemplate, _cloudParent, _shadowParent,
           _pictures, _pictureScale)

    static constexpr float FlightSeconds = 0.6f;

    void Initialize(const Timing& timing, WorldMapCameraOperatorView& camera);
    void RegisterObject(WorldMapObjectView& object);
    void UnregisterObject(WorldMapObjectView& object);
    void UpdateCloudVisibility();

    // Flies the camera there, lets the clouds part and gives the player time to look. Without clouds it is over at
    // once.
    engine::Routine FadeCloudsAround(engine::Ref<WorldMapObjectView> object);
    bool HasCloudsAround(const WorldMapObjectView& object) const; // that can be seen

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    struct CloudData {
        bool BelongsTo(const WorldMapObjectView& object) const;
        bool IsVisible() const { return cloud->IsEnabled(); }
        void UpdateVisibility();
        void SetOpacity(float opacity); // 0 hides it
        void SetScale(engine::Vector2 scale) const;
        void Drift(float phase) const;

        engine::Ref<engine::SpriteRenderer> cloud, shadow;
        engine::Vector2 place, worldPlace = {}; // around which it drifts, in its parent and in the world
        float size = 1, drift = 0;
        float animationOffset = 0; // a share of one breath
        std::vector<engine::Ref<WorldMapObjectView>> registeredObjects = {};
        std::optional<float> fadeTime = {};
    };

    void CreateCloud(engine::Vector2 place, int number, int sortingOrder);

    engine::Vector2 _cloudSize{400, 200}; // of a cell of the grid
    engine::Ref<engine::Collider> _cloudBounds;
    engine::Ref<engine::SpriteRenderer> _cloudTemplate, _shadowTemplate;
    engine::Ref<engine::SceneObject> _cloudParent, _shadowParent;
    SpriteFrames _pictures; // as many for each of three depths, from the lowest
    float _pictureScale = 1;

    engine::Ref<const Timing> _timing;
    engine::Ref<WorldMapCameraOperatorView> _camera;
    std::vector<CloudData> _clouds;
    float _animationProgress = 0; // in seconds
};

} // namespace vtl
