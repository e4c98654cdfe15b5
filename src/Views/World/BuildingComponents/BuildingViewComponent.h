#pragma once

#include "Engine/Scene/Component.h"
#include "Model/World/Buildings/AnyBuilding.h"

namespace vtl {

class BuildingView;
class GridTileIconManager;
class PlingManager;

// All of these outlive the component.
struct BuildingViewComponentDependencies {
    BuildingView& buildingView;
    GridTileIconManager& gridTileIconManager;
    PlingManager& plingManager;
    engine::SceneObject& plingParent;
};

// Something that only some buildings show. It stands on or below a building's view, which removes it if it doesn't fit.
class BuildingViewComponent : public engine::Component {
public:
    virtual bool TryInitialize(AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) = 0;
    virtual void SetSortingOrder(int sortingOrder) {}
};

// One for the buildings of a class or role.
template <class Kind>
class BuildingViewComponentFor : public BuildingViewComponent {
public:
    bool TryInitialize(AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) final {
        _building = dynamic_cast<Kind*>(&building);
        if (_building) {
            Initialize(*_building, dependencies);
        }
        return _building != nullptr;
    }

protected:
    virtual void Initialize(Kind& building, const BuildingViewComponentDependencies& dependencies) = 0;

    Kind* GetBuilding() const { return _building; } // null before it is initialized

private:
    Kind* _building = nullptr;
};

} // namespace vtl
