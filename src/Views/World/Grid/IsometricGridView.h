#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Grid/GridArea.h"
#include "Views/World/Grid/GridObjectView.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Tiles/GridTileViewDependencies.h"

#include <optional>
#include <unordered_map>

namespace vtl {

class BaseIsland;
class GridTileView;
class IGridObject;
class InputFilters;
class IsometricGrid;

// Gives everything on an island's grid a view, and hands the player's touches to those views. Its object stands at the
// back corner of the grid; IsometricProjection tells where things lie from there.
class IsometricGridView : public engine::Component, public IIslandPointerHandler {
public:
    FIELDS(engine::Component, _roadViewTemplate, _roadsParent, _buildingsParent, _sceneryParent)

    // The first record has to outlive the view.
    void Initialize(BaseIsland& island, const InputFilters& inputFilters, IslandInput& islandInput,
                    const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies);

    engine::Event<GridObjectView&> GridObjectViewAddedEvent;
    engine::Event<GridObjectView&> GridObjectViewRemovedEvent;
    engine::Event<IGridObject&, bool> GridObjectToggledEvent; // with whether it is hidden now
    engine::Event<GridArea> AreaChangedEvent;                 // something came, went, moved, was hidden or shown there

    // The magnifying glass: what can hide does, on every island.
    static bool AreTilesHidden();
    static void SetTilesHidden(bool hidden);
    static engine::Event<bool>& TilesHiddenChangedEvent();

    BaseIsland& GetIsland() const;
    IsometricGrid& GetIsometricGrid() const;

    // All are null where there is none.
    GridObjectView* GetGridObjectView(const IGridObject* object) const;
    IGridObject* FindGridObject(GridPoint point) const;
    GridObjectView* FindGridObjectViewFromWorldSpace(engine::Vector3 position) const;
    // What a touch there is meant for: the object whose picture lies in front, or else the one on that tile.
    GridTileView* FindTouchedView(engine::Vector3 position) const;
    template <class T>
    T* FindComponentOnGridObjectView() const {
        for (const GridObjectView* view : GetGridObjectViews()) {
            if (T* found = view->GetObject().GetComponent<T>()) {
                return found;
            }
        }
        return nullptr;
    }
    std::vector<GridObjectView*> GetGridObjectViews() const; // in the order in which their objects came

    // While a preview stands in for it.
    void HideGridObject(IGridObject& object);
    void ShowGridObject(IGridObject& object);

    engine::Vector3 GridPointToWorldPosition(GridPoint point) const;
    engine::Vector3 GridIndexToWorldPosition(GridIndex index) const { return GridPointToWorldPosition(index); }
    GridPoint WorldPositionToGridPoint(engine::Vector3 position) const;
    GridIndex WorldPositionToGridIndex(engine::Vector3 position) const;

    IslandPointerHandlerPriority GetPriority() const override {
        return IslandPointerHandlerPriority::IslandIsometricGrid;
    }
    bool AllowWhileBlocked() const override;
    bool HandlePointerClick(engine::PointerEvent& event) override;
    bool HandlePointerDown(engine::PointerEvent& event) override;
    bool HandlePointerUp(engine::PointerEvent& event) override;
    bool HandleDrag(engine::PointerEvent& event) override;

private:
    void AddGridObject(IGridObject& object);
    GridObjectView& CreateView(IGridObject& object);
    void RemoveGridObject(IGridObject& object);
    void Toggle(GridObjectView& view, bool hidden);

    // A city has thousands of views. They are told from here what concerns them all, instead of each one listening.
    void FollowSwitches();
    template <class View>
    void TellAll(void (View::*update)());

    void OnPinch(const PinchEventData& event);
    void OnPointerLost(const engine::PointerEvent& event);
    void OnBlocked();
    void LetGoOfAll();
    void LetGo(std::int64_t pointerId);
    GridTileView* FindTouchable(GridIndex tile) const;
    using TouchTest = bool (GridTileView::*)(engine::Vector2) const;
    GridTileView* FindFront(engine::Vector3 position, TouchTest meets) const;
    GridTileView* FindTarget(const engine::RaycastHit& hit) const;

    engine::Ref<engine::SceneObject> _roadViewTemplate;
    engine::Ref<engine::SceneObject> _roadsParent, _buildingsParent, _sceneryParent;

    engine::Ref<BaseIsland> _island;
    const InputFilters* _inputFilters = nullptr;
    const GridTileViewDependencies* _dependencies = nullptr;
    std::optional<GridTileViewIslandViewDependencies> _islandDependencies;
    std::unordered_map<const IGridObject*, engine::Ref<GridObjectView>> _gridObjectViews;
    std::unordered_map<std::int64_t, engine::Ref<GridTileView>> _pressedViews; // by pointer
};

} // namespace vtl
