#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Views/World/Overlays/GridTileIcon.h"
#include "Views/World/Tiles/GridTileView.h"

#include <vector>

namespace engine {
class Decimal;
class PolygonCollider;
} // namespace engine

namespace vtl {

class AnyBuilding;
class BuildingParticlesView;
class BuildingRendererGroup;
class BuildingViewComponent;
class ConstructionYardAnimationView;
class Currency;
class GridTileIconManager;
class PlingManager;
class UpgradeSign;

// Shows the life of a building: its yard, its level, the icons above it. What only some buildings do is added by
// BuildingViewComponents on the same object.
class BuildingView : public GridTileView {
public:
    static constexpr int MinUpgradeSignLevel = 10; // of the player

    // An error for a tile that is no building.
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

    AnyBuilding& GetBuilding() const { return *_building; }
    engine::PolygonCollider& GetCollider() const { return *_collider; }
    template <class T>
    T* GetViewComponent() const {
        return GetObject().template GetComponent<T>();
    }

    // For all buildings on all islands.
    static bool AreLevelIconsActive();
    static bool AreUpgradeSignsHidden();
    static void ToggleLevelIcons(bool active);
    static void ToggleUpgradeSigns(bool hidden);
    static engine::Event<bool>& ToggleLevelIconEvent();
    static engine::Event<>& ToggleUpgradeSignEvent();
    void UpdateLevelIcon();
    void UpdateUpgradeSign();

protected:
    virtual void OnStateChanged(AnyBuilding& building, BuildingState state);
    virtual void OnStatsChanged(BuildingProperty property) {}
    virtual void OnUpgradeStarted(AnyBuilding& building);
    virtual void OnUpgradeFinished(bool instant);
    virtual void OnHasRoadChanged(bool hasRoad) { ToggleHasRoadIcon(); }
    void OnHiddenChanged(bool hidden) override;
    void OnSortingOrderChanged(int sortingOrder) override;
    void OnFlipped(IGridObject& object) override;

    bool IsInState(BuildingState state) const;
    bool IsLocked() const; // it, or the land below it
    virtual bool IsVeiledWhileLocked() const { return true; }
    bool CanShowWarningIcons() const;
    GridTileIconManager& GetGridTileIconManager() const { return *_gridTileIconManager; }
    PlingManager& GetPlingManager() const { return *_plingManager; }

private:
    void InitializeComponents();
    void Follow(AnyBuilding& building);
    void OnConstructionRewardEarned(const Currency& reward, const engine::Decimal& multiplier);
    void UpdateLook();
    void UpdateProgress();
    void UpdateMaxLevelParticles();
    void ToggleConstructionYard();
    void RenewConstructionYard();

    // In BuildingViewIcons.cpp.
    void ToggleLockedState();
    void ToggleWorkIcons();
    void ToggleHasRoadIcon();
    void ToggleButtonIcon(GridTileIconType type, bool show);

    engine::Ref<PlingManager> _plingManager;
    engine::Ref<GridTileIconManager> _gridTileIconManager;
    engine::Ref<engine::PolygonCollider> _collider;
    engine::Ref<BuildingParticlesView> _maxLevelParticlesView;

    AnyBuilding* _building = nullptr;
    std::vector<engine::Ref<BuildingViewComponent>> _buildingViewComponents;
    engine::Ref<UpgradeSign> _upgradeSign; // made when it is first needed
    engine::Ref<ConstructionYardAnimationView> _constructionYard;
    int _sortingOrder = 0;
};

} // namespace vtl
