#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Graphics/Camera.h"
#include "Views/Screens/Chests/TreasureChestView.h"

#include <memory>

namespace vtl {

// Draws one chest into a picture as large as the screen, with a camera of its own, and far from all that other cameras
// see. At rest until there is a chest. Template: chests/renderer.
class TreasureChestRenderer : public engine::Component {
public:
    using Picture = std::shared_ptr<engine::RenderTexture>;

    FIELDS(engine::Component, _camera, _cameraTweener, _chestParent)

    // The chest of these rewards, unless there is one already.
    TreasureChestView& Show(const TreasureChestRewards& rewards, const RewardDistributorView& distributor);
    void Remove();

    const Picture& GetChestRenderTexture() const { return _camera->GetTarget(); } // null without a chest
    engine::Event<const Picture&> RenderTextureChangedEvent;

    // What lies there as far away as the chest stands.
    engine::Vector3 GetPlaceAt(engine::Vector2 screenPoint) const;

protected:
    void OnUpdate() override;

private:
    void UpdateTexture();

    engine::Ref<engine::Camera> _camera;
    engine::Ref<Tweener> _cameraTweener;
    engine::Ref<engine::SceneObject> _chestParent;
    engine::Ref<TreasureChestView> _chestInstance;
};

} // namespace vtl
