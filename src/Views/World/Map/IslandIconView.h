#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Scene/Component.h"

#include <vector>

namespace engine {
class UIImage;
}

namespace vtl {

class BaseIsland;
class BaseIslandsManager;
class PortalBuilding;
class Tweener;
class UIObjectRendererGroup;

// A portal beside the picture of its island: veiled and still until the way through it is open.
class IslandIconPortalBuildingView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(BaseIslandsManager& islands, PortalBuilding& portal);
    void Deinitialize(); // hides it

private:
    void OnIslandUnlocked(IslandId) { UpdateVisuals(); }
    void UpdateVisuals();

    engine::Ref<engine::UIImage> _image;
    engine::Ref<UIObjectRendererGroup> _rendererGroup;
    engine::Ref<Tweener> _tweener;
    engine::Ref<BaseIslandsManager> _islands;
    engine::Ref<PortalBuilding> _portal;
};

// The picture of any island with its main portals, as far as it has places for them. See map/island-icon.
class IslandIconView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // An island that the city doesn't have is shown without portals.
    void Initialize(BaseIslandsManager& islands, IslandId island);
    void Deinitialize();

private:
    engine::Ref<engine::UIImage> _image;
    std::vector<engine::Ref<IslandIconPortalBuildingView>> _portalViews;
};

} // namespace vtl
