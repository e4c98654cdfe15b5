/*
 * Makes and tracks the views of the objects on an island's grid and passes pointer input on to
 * them. Initialize creates views for what is already there, then follows additions and removals
 * through the grid's events; changes are announced through AreaChangedEvent. For input, a world
 * position becomes a tile, and FindTouchedView picks a view from the tiles around it. A press is
 * remembered by pointer id in _pressedViews, so drags and the release reach the view that was
 * pressed, wherever the pointer is by then.
 */
#include "Views/World/Grid/IsometricGridView.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Grid/IBuildingInputFilter.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Tiles/Scenery.h"
#include "Views/World/BuildingComponents/EventIslandViewComponents.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"
#include "Views/World/Roads/RoadView.h"
#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

namespace {

// Kept as a service of the application and made on first use, so all grid views share one flag and
// one event.
struct MagnifyingGlass {
    static MagnifyingGlass& Get() { return engine::Application::Get().GetOrAddService<MagnifyingGlass>(); }

    bool areTilesHidden = false;
    engine::Event<bool> changed;
};

std::string Describe(const IGridObject& object) {
    return object.GetProperties().baseKey + " " + ToText(object.GetArea().index);
}

} // namespace

bool IsometricGridView::AreTilesHidden() {
    return MagnifyingGlass::Get().areTilesHidden;
}

void IsometricGridView::SetTilesHidden(bool hidden) {
    // The new value is stored before the event is raised, so a listener that asks AreTilesHidden
    // gets the new answer. Setting the same value again raises nothing.
    if (std::exchange(MagnifyingGlass::Get().areTilesHidden, hidden) != hidden) {
        TilesHiddenChangedEvent().Raise(hidden);
    }
}

engine::Event<bool>& IsometricGridView::TilesHiddenChangedEvent() {
    return MagnifyingGlass::Get().changed;
}

void IsometricGridView::Initialize(BaseIsland& island, const InputFilters& inputFilters, IslandInput& islandInput,
                                   const GridTileViewDependencies& dependencies,
                                   const GridTileViewIslandViewDependencies& islandDependencies) {
    _island = &island;
    _inputFilters = &inputFilters;
    _dependencies = &dependencies;
    _islandDependencies.emplace(islandDependencies);

    // The loop runs over a copy, so it stays valid even if making a view changes the collection.
    for (IGridObject* object : std::vector(island.GetGridObjectCollection().GetGridObjects())) {
        AddGridObject(*object);
    }
    GetIsometricGrid().GridObjectAddedEvent.Subscribe(this, &IsometricGridView::AddGridObject);
    GetIsometricGrid().GridObjectRemovedEvent.Subscribe(this, &IsometricGridView::RemoveGridObject);
    FollowSwitches();
    islandInput.RegisterPointerHandler(this);
    islandInput.PinchEvent.Subscribe(this, &IsometricGridView::OnPinch);
    islandInput.PointerUpEvent.Subscribe(this, &IsometricGridView::OnPointerLost);
    islandInput.PointerExitEvent.Subscribe(this, &IsometricGridView::OnPointerLost);
    islandInput.BlockedEvent.Subscribe(this, &IsometricGridView::OnBlocked);
}

// Calls update on the views that are of type View and passes over the others, so roads are left
// out when buildings are meant.
template <class View>
void IsometricGridView::TellAll(void (View::*update)()) {
    for (GridObjectView* view : GetGridObjectViews()) {
        if (auto* concerned = dynamic_cast<View*>(view)) {
            (concerned->*update)();
        }
    }
}

void IsometricGridView::FollowSwitches() {
    // It takes any arguments and ignores them, so the same function fits events that carry
    // different data.
    const auto updateSigns = [this](const auto&...) {
        TellAll(&BuildingView::UpdateUpgradeSign);
        if (BuildingView::AreLevelIconsActive()) {
            TellAll(&BuildingView::UpdateLevelIcon);
        }
    };
    TilesHiddenChangedEvent().Subscribe(this, [this](bool) { TellAll(&GridTileView::UpdateHidden); });
    BuildingView::ToggleLevelIconEvent().Subscribe(this, [this](bool) { TellAll(&BuildingView::UpdateLevelIcon); });
    BuildingView::ToggleUpgradeSignEvent().Subscribe(this, updateSigns);
    _dependencies->xpLevel.LevelUpEvent.Subscribe(this, updateSigns);
    _dependencies->balance.BalanceChangedEvent.Subscribe(this, updateSigns);
    _dependencies->liveOpsEventQueryManager.GetQuery(LiveOpsEventType::Upgrade)
        .ActiveEventChangedEvent.Subscribe(this, updateSigns);
}

BaseIsland& IsometricGridView::GetIsland() const {
    return *_island;
}

IsometricGrid& IsometricGridView::GetIsometricGrid() const {
    return _island->GetIsometricGrid();
}

// A view that can't be made costs the player one picture: neither the island nor what was just paid for.
void IsometricGridView::AddGridObject(IGridObject& object) {
    if (_gridObjectViews.contains(&object)) {
        engine::Log::Error("GridObject {} was already added!", Describe(object));
        return;
    }
    // If CreateView throws, the steps after it are skipped: nothing is registered and no event is
    // raised. The view is in the map before the events go out, so listeners can already look it up
    // by its object.
    engine::Guard("IsometricGridView", [&] {
        GridObjectView& view = CreateView(object);
        _gridObjectViews.emplace(&object, &view);
        GridObjectViewAddedEvent.Raise(view);
        AreaChangedEvent.Raise(object.GetArea());
    });
}

// Roads come from a template of their own; everything else is looked up by name in the template
// library. The view is initialized before it is returned.
GridObjectView& IsometricGridView::CreateView(IGridObject& object) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    if (auto* road = dynamic_cast<Road*>(&object)) {
        auto& view = *Instantiate(*_roadViewTemplate, *_roadsParent).GetComponent<RoadView>();
        view.Initialize(*road, *this);
        return view;
    }
    const bool isScenery = dynamic_cast<Scenery*>(&object) != nullptr;
    std::string name = GetViewTemplateName(object.GetProperties());
    if (isScenery) { // where a pine grows, some islands have a tree of their own
        // With a name of Pine and an island id that reads Forest, PineOnForest is tried first, and
        // Pine is used if there is no such template.
        const std::string own = name + "On" + std::string(engine::ToText(_island->GetIslandId()));
        name = templates.HasTemplate(own) ? own : name;
    }
    auto& view = templates.Instantiate<GridTileView>(name, isScenery ? *_sceneryParent : *_buildingsParent);
    // These components are added before the view's Initialize, so they are already on its object
    // when that runs.
    if (object.GetGameContext() != GameContext::Default && dynamic_cast<BuildingView*>(&view)) {
        AddEventIslandViewComponents(view.GetObject());
    }
    view.Initialize(object, *_dependencies, *_islandDependencies);
    return view;
}

void IsometricGridView::RemoveGridObject(IGridObject& object) {
    // The view has to be fetched before its entry is erased. Listeners to the removal get the view
    // itself, since a lookup by object no longer finds it, and they get it before
    // OnGridObjectViewRemoved, which by default destroys its scene object.
    GridObjectView* view = GetGridObjectView(&object);
    _gridObjectViews.erase(&object);
    if (!view) {
        engine::Log::Error("GridObject {} has no View!", Describe(object));
        return;
    }
    GridObjectViewRemovedEvent.Raise(*view);
    view->OnGridObjectViewRemoved();
    AreaChangedEvent.Raise(object.GetArea());
}

// A null object is fine and gives null, because the map holds only addresses of real objects.
// FindTouchable and FindGridObjectViewFromWorldSpace rely on this for tiles with nothing on them.
GridObjectView* IsometricGridView::GetGridObjectView(const IGridObject* object) const {
    const auto found = _gridObjectViews.find(object);
    return found == _gridObjectViews.end() ? nullptr : found->second.Get();
}

std::vector<GridObjectView*> IsometricGridView::GetGridObjectViews() const {
    std::vector<GridObjectView*> views;
    if (_island) {
        views.reserve(_gridObjectViews.size());
        // Walks the island's collection because the map has no order of its own. Objects without a
        // view are left out, and before Initialize the result is empty.
        for (const IGridObject* object : _island->GetGridObjectCollection().GetGridObjects()) {
            if (GridObjectView* view = GetGridObjectView(object)) {
                views.push_back(view);
            }
        }
    }
    return views;
}

IGridObject* IsometricGridView::FindGridObject(GridPoint point) const {
    return GetIsometricGrid().GetGridObject(point);
}

GridObjectView* IsometricGridView::FindGridObjectViewFromWorldSpace(engine::Vector3 position) const {
    return GetGridObjectView(FindGridObject(WorldPositionToGridPoint(position)));
}

void IsometricGridView::HideGridObject(IGridObject& object) {
    if (GridObjectView* view = GetGridObjectView(&object)) {
        Toggle(*view, true);
    } else {
        engine::Log::Error("GridObject {} has no View!", Describe(object));
    }
}

void IsometricGridView::ShowGridObject(IGridObject& object) {
    if (GridObjectView* view = GetGridObjectView(&object)) {
        Toggle(*view, false);
    }
}

// A hidden view stays registered and its object stays on the grid. It only becomes inactive, which
// also makes FindTouchable refuse it.
void IsometricGridView::Toggle(GridObjectView& view, bool hidden) {
    view.GetObject().SetActive(!hidden);
    GridObjectToggledEvent.Raise(view.GetGridObject(), hidden);
    AreaChangedEvent.Raise(view.GetGridObject().GetArea());
}

engine::Vector3 IsometricGridView::GridPointToWorldPosition(GridPoint point) const {
    // Only the position of the grid's transform counts here and in the two conversions back, so
    // the grid must be neither turned nor scaled.
    return GetTransform().GetPosition() + engine::Vector3(IsometricProjection::GridPointToLocalPosition(point));
}

GridPoint IsometricGridView::WorldPositionToGridPoint(engine::Vector3 position) const {
    return IsometricProjection::LocalPositionToGridPoint((position - GetTransform().GetPosition()).GetXY());
}

GridIndex IsometricGridView::WorldPositionToGridIndex(engine::Vector3 position) const {
    return IsometricProjection::LocalPositionToGridIndex((position - GetTransform().GetPosition()).GetXY());
}

// What a filter refuses is in nobody's way.
GridTileView* IsometricGridView::FindTouchable(GridIndex tile) const {
    auto* view = dynamic_cast<GridTileView*>(GetGridObjectView(GetIsometricGrid().GetGridObject(tile)));
    // Dereferences view, so it may only be called after the null check that comes first in the
    // condition below.
    const auto allows = [view](auto& filter) { return filter.CanInteractWithBuilding(view->GetGridObject()); };
    return view && view->IsActiveAndEnabled() && view->IsTouchable() &&
                   _inputFilters->IsInteractionAllowed<IBuildingInputFilter>(allows)
               ? view
               : nullptr;
}

// Whatever covers a tile with its picture stands straight below it on the screen, no further than it is high.
GridTileView* IsometricGridView::FindFront(engine::Vector3 position, TouchTest meets) const {
    constexpr int TallestPictureInTiles = 16;
    const GridIndex tile = WorldPositionToGridIndex(position);
    const auto getOrder = [](const GridTileView& view) { return view.GetSpriteRenderer().GetSortingOrder(); };
    GridTileView* front = nullptr;
    for (int step = TallestPictureInTiles; step >= 0; --step) { // the first to cover it is mostly the one in front
        // Equal steps in u and v run straight down the screen, and the two side tiles fill the
        // gaps beside that line. For tile (5, 5), step 2 tries (7, 7), (8, 7) and (7, 8), and step
        // 0 ends with (5, 5), (6, 5) and (5, 6).
        for (const GridIndex side : {GridIndex::Zero, GridIndex{1, 0}, GridIndex{0, 1}}) {
            GridTileView* view = FindTouchable(tile.WithOffset(step, step) + side);
            // The picture is tested last, and only for a view that would win. A large building met
            // again on another of its tiles is not tested twice once it is the front one, as its
            // order isn't above its own.
            if (view && (!front || getOrder(*view) > getOrder(*front)) && (view->*meets)(position.GetXY())) {
                front = view;
            }
        }
    }
    return front;
}

// The air beside a mast or a ladder belongs to what is seen there, and only if that is nothing to the building itself.
GridTileView* IsometricGridView::FindTouchedView(engine::Vector3 position) const {
    if (GridTileView* seen = FindFront(position, &GridTileView::CoversPoint)) {
        return seen;
    }
    // The tile itself is asked before the wider outlines, so the second walk is made only when the
    // first walk and the ground both gave nothing.
    GridTileView* ground = FindTouchable(WorldPositionToGridIndex(position));
    return ground ? ground : FindFront(position, &GridTileView::SurroundsPoint);
}

GridTileView* IsometricGridView::FindTarget(const engine::RaycastHit& hit) const {
    return hit ? FindTouchedView(hit.worldPosition) : nullptr;
}

bool IsometricGridView::AllowWhileBlocked() const {
    // Without a building filter the answer is false, and OnBlocked then releases all presses.
    return _inputFilters->HasFilter<IBuildingInputFilter>() &&
           _inputFilters->IsInteractionAllowed<IBuildingInputFilter>(
               [](auto& filter) { return filter.CanInteractWithGrid(); });
}

bool IsometricGridView::HandlePointerClick(engine::PointerEvent& event) {
    GridTileView* view = FindTarget(event.hit);
    if (view) {
        view->PointerClick(event);
    }
    return view != nullptr;
}

bool IsometricGridView::HandlePointerDown(engine::PointerEvent& event) {
    GridTileView* view = FindTarget(event.hit);
    if (view) {
        _pressedViews[event.pointerId] = view;
        view->PointerDown(event);
    } else {
        // A press that meets no view clears what this pointer held before, so its drags can't
        // reach an earlier view.
        _pressedViews.erase(event.pointerId);
    }
    return view != nullptr;
}

// To the view that was pressed: a finger that has slipped onto the next one would otherwise hold it for ever.
bool IsometricGridView::HandlePointerUp(engine::PointerEvent& event) {
    // The entry is taken out before the view is told, so a later release of the same pointer finds
    // nothing and the view gets PointerUp once for a press.
    const auto pressed = _pressedViews.extract(event.pointerId);
    GridTileView* view = pressed ? pressed.mapped().Get() : nullptr;
    if (view) {
        view->PointerUp(event);
    }
    return view != nullptr;
}

// A finger that rests on a building while another one zooms doesn't hold that building.
void IsometricGridView::OnPinch(const PinchEventData& event) {
    if (event.pointers >= 2) {
        LetGoOfAll();
    }
}

// A finger that is gone, or has a popup or the curtain under it, must not go on to lift or empty its building.
void IsometricGridView::OnPointerLost(const engine::PointerEvent& event) {
    // When HandlePointerUp has already dealt with this pointer, its entry is gone and LetGo does
    // nothing, so the two may come in either order.
    LetGo(event.pointerId);
}

void IsometricGridView::OnBlocked() {
    if (!AllowWhileBlocked()) {
        LetGoOfAll();
    }
}

void IsometricGridView::LetGoOfAll() {
    // Starts from the beginning each time, because PointerUp may change the map. LetGo removes the
    // entry even if its view is null, so the loop moves on.
    while (!_pressedViews.empty()) {
        LetGo(_pressedViews.begin()->first);
    }
}

void IsometricGridView::LetGo(std::int64_t pointerId) {
    if (const auto pressed = _pressedViews.extract(pointerId); pressed && pressed.mapped()) {
        // Carries only the pointer id; the other fields keep their defaults, so PointerUp can't
        // learn from it where the finger was.
        engine::PointerEvent lifted{.pointerId = pointerId};
        pressed.mapped()->PointerUp(lifted);
    }
}

bool IsometricGridView::HandleDrag(engine::PointerEvent& event) {
    // Looks up the pressed view instead of the one under the finger, and keeps the entry, since
    // more drags and the release are still to come.
    const auto pressed = _pressedViews.find(event.pointerId);
    GridTileView* view = pressed == _pressedViews.end() ? nullptr : pressed->second.Get();
    if (view) {
        view->PointerDrag(event);
    }
    return view != nullptr;
}

} // namespace vtl
