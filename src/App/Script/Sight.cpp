/*
 * Walks the trees of the lasting scene and of the loaded scenes and turns what can be seen into
 * things with a place in pixels and a text. The searches filter that list by text or path, and
 * then ask the event system who would get a tap at the place. Objects on an island take another
 * way: IslandSight finds them and the spot to tap. Nothing is kept between calls, so every answer
 * describes the present frame and should be used before the next one.
 */
#include "App/Script/Sight.h"

#include "App/Script/IslandSight.h"
#include "Engine/Base/Text.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/RectMask.h"
#include "Engine/Interface/RichText.h"
#include "Engine/Interface/Selectable.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/BaseIslandView.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Tiles/GridTileView.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace vtl::Sight {
namespace {

using engine::Rect;
using engine::SceneObject;

// That of its canvas, or that of the island or the map over which it floats.
const engine::Camera* FindCamera(const engine::Canvas& canvas) {
    if (canvas.GetCamera()) {
        return canvas.GetCamera();
    }
    if (const auto* map = canvas.GetObject().GetComponentInParents<WorldMapView>()) {
        return &map->GetCameraOperatorView().GetCameraToOperate();
    }
    const auto* island = canvas.GetObject().GetComponentInParents<BaseIslandView>();
    return island ? &island->GetIslandCameraOperatorView().GetCameraToOperate() : nullptr;
}

// Asks for the layer of the drawing canvas, not of the one given, and tests its bit in the mask of
// the camera.
bool IsDrawnBy(const engine::Camera& camera, engine::Canvas& canvas) {
    const auto layer = canvas.GetDrawingCanvas()->GetLayer();
    return camera.IsActiveAndEnabled() && (camera.GetLayerMask() & engine::ToMask(layer));
}

// The part that both share. If they lie apart, a side comes out negative: one from 0 to 100 and
// one from 150 to 200 give x 150 and width -50. Collect relies on that sign.
Rect Cut(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.x + a.width, b.x + b.width) - x, std::min(a.y + a.height, b.y + b.height) - y};
}

std::string ReadText(const SceneObject& object) {
    const auto* text = object.GetComponent<engine::UIText>();
    if (!text || !text->IsActiveAndEnabled()) {
        return {};
    }
    return engine::ReplaceAll(engine::ToUtf8(engine::ParseRichText(text->GetText(), 1).text), "\n", " ");
}

// What stands on an island is up to IslandSight.
void Collect(SceneObject& object, Rect window, std::vector<Thing>& things) {
    // Returning here leaves out all that lies below the object too, which is why the checks
    // further down needn't look at parents again.
    if (!object.IsActiveInHierarchy() || object.GetComponent<IsometricGridView>() || IsFaded(object)) {
        return;
    }
    if (const auto* island = object.GetComponent<WorldMapIslandView>(); island && !island->IsVisible()) {
        return;
    }
    if (const auto rect = FindScreenRect(object)) {
        const Rect seen = Cut(*rect, window);
        // Zero is let through, so an object without extent still counts. One outside the window is
        // not added, but its children are still visited, as they may reach beyond its edges.
        if (seen.width >= 0 && seen.height >= 0) {
            things.push_back({&object, seen.GetCenter(), ReadText(object)});
        }
        if (object.GetComponent<engine::RectMask>()) {
            // Narrows the window for what lies below; it is a copy, so siblings keep the wider
            // one. A mask that is wholly out of sight hands down a window of negative size, and
            // nothing cut with that is seen.
            window = seen;
        }
    }
    for (const auto& child : object.GetChildren()) {
        Collect(*child, window, things);
    }
}

std::vector<Thing> FindAll() {
    const auto& scenes = engine::Application::Get().GetScenes();
    std::vector<Thing> things;
    Collect(scenes.GetLastingScene(), GetScreen(), things);
    for (SceneObject* scene : scenes.GetScenes()) {
        Collect(*scene, GetScreen(), things);
    }
    return things;
}

// What stands on an island is named by its kind and its tile: "bakery (3,4)".
std::string_view GetShortName(const SceneObject& object) {
    // Without a " (" the search gives npos, and the whole name stays.
    return std::string_view(object.GetName()).substr(0, object.GetName().find(" ("));
}

// The last name of the path must be that of the object itself; otherwise all that lies below a
// match would match too. The others are looked for upwards, and objects in between may be skipped:
// "shop/closeButton" fits shop/window/header/closeButton.
bool HasPath(const SceneObject* object, std::string_view path) {
    if (GetShortName(*object) != path.substr(path.rfind('/') + 1)) {
        return false;
    }
    auto names = engine::Split(path, '/');
    for (; object && !names.empty(); object = object->GetParent()) {
        if (GetShortName(*object) == names.back()) {
            names.pop_back();
        }
    }
    return names.empty();
}

// Who would answer a tap there.
SceneObject* FindListenerAt(engine::Vector2 place) {
    // Null also when the listener is a control that is switched off at the moment, or when
    // Newcomers takes the tap for a mistake. Callers thus treat it like a place where nobody
    // listens.
    SceneObject* listener = Sight::FindTappedAt(place);
    const auto* selectable = listener ? listener->GetComponent<engine::Selectable>() : nullptr;
    const bool isReady =
        (!selectable || selectable->IsInteractable()) && !engine::Newcomers::Get().IsMistaken(place, listener);
    return isReady ? listener : nullptr;
}

// It listens itself, is a part of what listens, holds it, or is a text beside a sheet that takes taps anywhere.
bool IsReachable(const Thing& thing) {
    const SceneObject* listener = FindListenerAt(thing.place);
    // If both are null they are equal as well, so the result depends on the listener alone: no
    // listener, not reachable.
    if (const SceneObject* own = engine::FindTapped(thing.object); own == listener || !listener) {
        return listener != nullptr;
    }
    // The listener may lie below the thing, as a button does in a named window. The second case
    // needs a text that has no listener of its own and shares the parent of the one that was hit.
    return IsWithin(listener, thing.object) ||
           (!thing.text.empty() && IsWithin(thing.object, listener->GetParent()) && !engine::FindTapped(thing.object));
}

// Where its canvas is drawn, then where it stands in the hierarchy: the greater lies in front.
auto GetDrawingOrder(const SceneObject& object) {
    const auto* rect = object.GetComponent<engine::RectTransform>();
    engine::Canvas* canvas = rect ? rect->GetCanvas() : nullptr;
    std::vector<std::size_t> path;
    // Each index goes in at the front, so the path begins at the root. Pairs and vectors compare
    // from their first element: layer, then order, then path. A child has the path of its parent
    // and one index more, such as 0 2 1 after 0 2, and so lies in front of it.
    for (const SceneObject* above = &object; above; above = above->GetParent()) {
        path.insert(path.begin(), above->GetSiblingIndex());
    }
    return std::pair(canvas ? std::pair(int(canvas->GetDrawingCanvas()->GetSortingLayer()),
                                        canvas->GetDrawingCanvas()->GetSortingOrder())
                            : std::pair(-1, 0),
                     path);
}

// For an object on the island the middle may be covered, so IslandSight chooses the place, and the
// thing returned has no text. One of the interface keeps its place and is merely tested.
std::optional<Thing> Reach(const Thing& thing) {
    if (thing.object->GetComponent<GridObjectView>()) {
        const auto place = IslandSight::FindPlaceToTap(thing);
        return place ? std::optional(Thing{thing.object, *place}) : std::nullopt;
    }
    return IsReachable(thing) ? std::optional(thing) : std::nullopt;
}

// Only those in the middle of the screen: there may be hundreds.
void AddTappableOnIsland(std::vector<Thing>& tappable) {
    constexpr std::size_t Most = 16;
    const auto isTouchable = [](const SceneObject& object) {
        const auto* view = object.GetComponent<GridTileView>();
        return view && view->IsTouchable();
    };
    // The limit counts before the test, so those that can't be reached use up some of the 16.
    for (const Thing& thing : IslandSight::FindThings(isTouchable) | std::views::take(Most)) {
        if (const auto reached = Reach(thing)) {
            tappable.push_back(*reached);
        }
    }
}

std::string DescribeTappable(const Thing& thing) {
    // What stands on an island is listed without its parent. The height is turned over for
    // pictures: on a screen 1080 high, a place at 100 is printed as 980.
    const SceneObject* parent = thing.object->GetComponent<GridObjectView>() ? nullptr : thing.object->GetParent();
    return fmt::format("  {}{} at {:.0f} {:.0f}{}\n", parent ? parent->GetName() + "/" : "", thing.object->GetName(),
                       thing.place.x, GetScreen().height - thing.place.y,
                       thing.text.empty() ? "" : " \"" + thing.text + "\"");
}

} // namespace

Rect GetScreen() {
    const auto& facts = engine::Application::Get().GetDevice().GetFacts();
    return {0, 0, float(facts.screenWidth), float(facts.screenHeight)};
}

// Projects two opposite corners into pixels. Empty if the object has no RectTransform, no canvas
// or no camera, or if the camera is off or leaves out the layer. The result isn't clipped: it may
// reach beyond the screen, which SlipFinder needs to see.
std::optional<Rect> FindScreenRect(const SceneObject& object) {
    const auto* rect = object.GetComponent<engine::RectTransform>();
    const engine::Camera* camera = rect && rect->GetCanvas() ? FindCamera(*rect->GetCanvas()) : nullptr;
    if (!camera || !IsDrawnBy(*camera, *rect->GetCanvas())) {
        return std::nullopt;
    }
    const Rect world = rect->GetWorldRect();
    const auto low = camera->WorldToScreen({world.x, world.y, 0});
    const auto high = camera->WorldToScreen({world.x + world.width, world.y + world.height, 0});
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

// Looks at the group of this object alone. Whoever starts in the middle of a tree must ask for the
// parents too.
bool IsFaded(const SceneObject& object) {
    const auto* group = object.GetComponent<engine::CanvasGroup>();
    return group && group->IsEnabled() && group->GetAlpha() < Faded;
}

// An outer that is null gives false, since the climb then ends at null; IsReachable counts on this
// when a listener has no parent.
bool IsWithin(const SceneObject* inner, const SceneObject* outer) {
    while (inner && inner != outer) {
        inner = inner->GetParent();
    }
    return inner != nullptr;
}

// Only the foremost hit counts. What lies there and doesn't listen thus keeps the tap from
// whatever is behind it.
SceneObject* FindTappedAt(engine::Vector2 place) {
    const auto hits = engine::EventSystem::Raycast(place);
    return engine::EventSystem::GetCurrent() && !hits.empty() ? engine::FindTapped(hits.front().object.Get()) : nullptr;
}

// The root is left out, as the loop ends at the object without a parent; for a root itself the
// path is empty.
std::string GetPathOf(const SceneObject& object) {
    std::string path;
    for (const SceneObject* each = &object; each->GetParent(); each = each->GetParent()) {
        path.insert(0, "/" + each->GetName());
    }
    return path;
}

std::vector<Thing> Find(const ScriptWord& word) {
    const auto wanted = engine::ToLowerAscii(word.text);
    auto things = FindAll();
    // A quoted word ignores the case of ASCII letters, while a path has to match exactly.
    std::erase_if(things, [&](const Thing& thing) {
        return word.isQuoted ? engine::ToLowerAscii(thing.text).find(wanted) == std::string::npos
                             : !HasPath(thing.object, word.text);
    });
    if (!word.isQuoted) { // nothing there has a text
        std::ranges::move(IslandSight::FindThings([&](const auto& object) { return HasPath(&object, word.text); }),
                          std::back_inserter(things));
    }
    // A text that holds the wanted one and is as long must be equal to it: for "ok", "OK" comes
    // before "Book". Being stable, it keeps the order of the walk within both groups.
    std::ranges::stable_partition(things, [&](const Thing& thing) { return thing.text.size() == wanted.size(); });
    return things;
}

std::optional<Thing> FindReachable(const ScriptWord& word) {
    for (const Thing& thing : Find(word)) {
        if (const auto reached = Reach(thing)) {
            return reached;
        }
    }
    return std::nullopt;
}

// The order of the names decides, not that on the screen: a later name gets its turn only when no
// thing of an earlier one is reachable. All are compared with a single walk. These are plain
// names, without paths.
std::optional<Thing> FindFirstReachable(std::span<const char* const> names) {
    const auto things = FindAll();
    for (const char* name : names) {
        for (const Thing& thing : things) {
            if (GetShortName(*thing.object) == name && IsReachable(thing)) {
                return thing;
            }
        }
    }
    return std::nullopt;
}

// Unlike IsReachable, this asks for no listener, so it also suits a mere label. If the foremost
// hit is neither the thing nor a part of it, the drawing order tells whether it lies behind, as a
// background does. Where nothing is hit, nothing covers it.
bool IsInFront(const Thing& thing) {
    if (thing.object->GetComponent<GridObjectView>()) {
        return Reach(thing).has_value();
    }
    const auto hits = engine::EventSystem::Raycast(thing.place);
    const SceneObject* front = hits.empty() ? nullptr : hits.front().object.Get();
    return !front || IsWithin(front, thing.object) || GetDrawingOrder(*front) < GetDrawingOrder(*thing.object);
}

std::vector<Thing> FindTappable() {
    std::vector<Thing> tappable;
    for (const Thing& thing : FindAll()) {
        SceneObject* listener = engine::FindTapped(thing.object);
        if (listener == thing.object && FindListenerAt(thing.place) == listener) {
            // FindAll lists a parent before its children, so the texts of a button follow it and
            // can be joined to the last entry: "Buy" and then "100" become "Buy | 100". Once
            // another listener has been added in between, a text no longer finds its button there.
            tappable.push_back(thing);
        } else if (!thing.text.empty() && !tappable.empty() && tappable.back().object == listener) {
            tappable.back().text += (tappable.back().text.empty() ? "" : " | ") + thing.text;
        }
    }
    AddTappableOnIsland(tappable);
    return tappable;
}

std::string Describe() {
    std::string text = "Scene:";
    for (const SceneObject* scene : engine::Application::Get().GetScenes().GetScenes()) {
        text += " " + scene->GetName();
    }
    text += "\nTexts:";
    for (const Thing& thing : FindAll()) {
        text += thing.text.empty() ? "" : " \"" + thing.text + "\"";
    }
    text += "\nCan be tapped:\n";
    for (const Thing& thing : FindTappable()) {
        text += DescribeTappable(thing);
    }
    return text;
}

} // namespace vtl::Sight
