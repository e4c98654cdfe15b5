/*
 * Finds the things on the shown island that a tap can be aimed at, and the points where such a tap
 * gets through. Everything starts from the current island view: its grid turns lots into world
 * points, and its camera turns those into screen points, which can be compared with the screen's
 * rectangle and with taps. FindThings gathers grid objects and road agents with these points;
 * FindPlaceToTap then tries many points on one grid object and asks TakesTapAt about each. Nothing
 * is kept between calls, so a result holds only until the camera or the things move.
 */
#include "App/Script/IslandSight.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/World/Grid/IGridObject.h"
#include "Model/World/Traffic/RoadAgent.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Tiles/GridTileView.h"
#include "Views/World/Traffic/RoadAgentManagerView.h"

#include <algorithm>

namespace vtl::IslandSight {
namespace {

engine::Vector2 ToScreen(const BaseIslandView& island, engine::Vector3 world) {
    const auto place = island.GetIslandCameraOperatorView().GetCameraToOperate().WorldToScreen(world);
    return {place.x, place.y};
}

engine::Vector2 ToScreen(const BaseIslandView& island, GridPoint point) {
    return ToScreen(island, island.GetIsometricGridView().GridPointToWorldPosition(point));
}

// Agents are placed at the middle of their picture, since they have no lot. One that is being
// removed is left out even if it is still clickable.
std::vector<Sight::Thing> FindTappableAgents(const BaseIslandView& island) {
    std::vector<RoadAgentView*> views;
    island.GetRoadAgentManagerView().GetObject().CollectComponents(views);
    std::vector<Sight::Thing> agents;
    for (const RoadAgentView* view : views) {
        if (view->GetRoadAgent().IsClickable() && !view->IsBeingRemoved()) {
            agents.push_back({&view->GetObject(), ToScreen(island, view->GetSpriteRenderer().GetBounds().GetCenter())});
        }
    }
    return agents;
}

} // namespace

BaseIslandView* FindIslandView() {
    const auto* islands = engine::Application::Get().GetScenes().FindComponent<IslandsManagerView>();
    return islands && !islands->IsLoading() ? islands->GetCurrentIslandView() : nullptr;
}

std::vector<Sight::Thing> FindThings(const std::function<bool(const engine::SceneObject&)>& isWanted) {
    const BaseIslandView* island = FindIslandView();
    if (!island) {
        return {};
    }
    const engine::Rect screen = Sight::GetScreen();
    std::vector<Sight::Thing> things;
    for (const GridObjectView* view : island->GetIsometricGridView().GetGridObjectViews()) {
        // Cheap tests come first, so isWanted is asked before the place is worked out, and about
        // objects off the screen too.
        if (!view->IsActiveAndEnabled() || !isWanted(view->GetObject())) {
            continue;
        }
        const engine::Vector2 place = ToScreen(*island, view->GetGridObject().GetArea().GetCenter());
        if (screen.Contains(place)) {
            things.push_back({&view->GetObject(), place});
        }
    }
    for (const Sight::Thing& agent : FindTappableAgents(*island)) {
        if (screen.Contains(agent.place) && isWanted(*agent.object)) {
            things.push_back(agent);
        }
    }
    // Stable, so things equally far from the middle keep the order in which they were gathered,
    // grid objects before agents.
    std::ranges::stable_sort(things, {},
                             [&](const auto& thing) { return (thing.place - screen.GetCenter()).GetLength(); });
    return things;
}

// Only the frontmost hit counts. If its click handler is anything other than the island view
// itself, such as a button of the HUD, the tap wouldn't reach the grid.
bool TakesTapAt(engine::Vector2 place) {
    const auto hits = engine::EventSystem::Raycast(place);
    const engine::SceneObject* listener =
        hits.empty() ? nullptr : engine::FindHandler<engine::IPointerClickHandler>(hits.front().object.Get());
    const auto* island = listener ? listener->GetComponent<BaseIslandView>() : nullptr;
    return island && island->GetIslandInput().CanAcceptPointerEvent(island->GetIsometricGridView()) &&
           !engine::Newcomers::Get().IsMistaken(place, listener);
}

// Tries up to 25 points and returns the first one that works, or nothing. The thing must be a grid
// object below an island view, as both components are dereferenced here.
std::optional<engine::Vector2> FindPlaceToTap(const Sight::Thing& thing) {
    constexpr float TowardsCorner = 0.7f;
    const BaseIslandView& island = *thing.object->GetComponentInParents<BaseIslandView>();
    const auto& view = *thing.object->GetComponent<GridObjectView>();
    const GridArea lot = view.GetGridObject().GetArea();
    std::vector<engine::Vector2> places;
    // The middle of the lot comes first, since Lerp from it to itself changes nothing. The other
    // four lie 70% of the way from there to the lot's outer points, so they stay off its edge.
    for (const GridPoint towards :
         {lot.GetCenter(), GridPoint(lot.index), lot.GetLeft(), lot.GetRight(), lot.GetTop()}) {
        places.push_back(ToScreen(island, GridPoint::Lerp(lot.GetCenter(), towards, TowardsCorner)));
    }
    const engine::Rect picture = view.GetSpriteRenderer().GetBounds();
    // Then a raster of 4 x 5 points over the picture, which may rise above the lot. A picture 100
    // wide and 200 high is tried first at 50 across and 100 up, and last at 90 across and 60 up.
    for (const float up : {0.5f, 0.7f, 0.9f, 0.3f}) {
        for (const float across : {0.5f, 0.3f, 0.7f, 0.1f, 0.9f}) {
            const engine::Vector2 place{picture.x + picture.width * across, picture.y + picture.height * up};
            places.push_back(ToScreen(island, engine::Vector3(place)));
        }
    }
    // Null for all but tiles. For a tile it isn't enough that the grid gets the tap: the view
    // touched there must be this very tile, not one that stands in front of it.
    const auto* tile = dynamic_cast<const GridTileView*>(&view);
    const auto isMet = [&](engine::Vector2 place) {
        const auto world = island.GetIslandCameraOperatorView().GetCameraToOperate().ScreenToWorld(place);
        return TakesTapAt(place) && (!tile || island.GetIsometricGridView().FindTouchedView(world) == tile);
    };
    const auto found = std::ranges::find_if(places, isMet);
    return found == places.end() ? std::nullopt : std::optional(*found);
}

} // namespace vtl::IslandSight
