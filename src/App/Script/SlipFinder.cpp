/*
 * Measures the buttons that matter most by probing: it taps, in thought, along frames drawn around
 * each button and sees who would answer. MeasureScreen is meant to be called again and again,
 * since it compares with the call before: a button must have stood still for one call, and a slip
 * must turn up in two calls in a row before it is reported. What has been settled for a button at
 * a place isn't measured again.
 */
#include "App/Script/SlipFinder.h"

#include "App/Script/Sight.h"
#include "Engine/Base/Rects.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Scene/Application.h"
#include "Views/UI/Popups/BasePopup.h"

#include <fmt/format.h>

#include <optional>
#include <utility>

namespace vtl {
namespace {

using engine::Rect;
using engine::SceneObject;
using engine::Vector2;

// An inch has 25.4 mm, so a screen of 254 dots per inch gives 10 pixels.
float GetPixelsPerMillimetre() {
    return engine::Application::Get().GetDevice().GetFacts().dotsPerInch / 25.4f;
}

// Those that pay or leave.
void CollectFatefulButtons(SceneObject& object, std::vector<SceneObject*>& buttons) {
    // Tests the object's own switch, which is enough as the walk starts at active canvases and
    // stops at the first object that is off.
    if (!object.IsActive()) {
        return;
    }
    const auto* button = object.GetComponent<engine::Button>();
    if (button && button->IsInteractable() && (button->Pays() || object.GetComponent<PopupCloseButton>())) {
        buttons.push_back(&object);
    }
    for (const auto& child : object.GetChildren()) {
        CollectFatefulButtons(*child, buttons);
    }
}

std::vector<SceneObject*> FindFatefulButtons() {
    std::vector<SceneObject*> buttons;
    for (const engine::Canvas* canvas : engine::RebuildRegistry::Get().GetCanvases()) {
        // Nested canvases are met on the way down from their root; starting at them too would list
        // their buttons twice.
        if (canvas->IsRoot() && canvas->IsActiveAndEnabled()) {
            CollectFatefulButtons(canvas->GetObject(), buttons);
        }
    }
    return buttons;
}

// All that a finger can hit of it.
std::optional<Rect> FindTouchArea(SceneObject& button) {
    std::vector<engine::Graphic*> graphics;
    button.CollectComponents(graphics);
    std::optional<Rect> area;
    for (const engine::Graphic* graphic : graphics) {
        const auto rect = graphic->IsActiveAndEnabled() && graphic->IsRaycastTarget()
                              ? Sight::FindScreenRect(graphic->GetObject())
                              : std::nullopt;
        // Graphics whose tap goes to someone else, such as a smaller button on this one, don't
        // widen the area. Empty if nothing of the button takes touches.
        if (rect && engine::FindTapped(&graphic->GetObject()) == &button) {
            area = area ? engine::GetUnion(*area, *rect) : *rect;
        }
    }
    return area;
}

// A card or a background that holds the button surrounds it on purpose, and so does the ground.
bool IsNeighbour(const SceneObject* other, const SceneObject& button, const Rect& area) {
    if (!other || other == &button || Sight::IsWithin(&button, other) || !engine::Newcomers::IsOfInterface(*other)) {
        return false;
    }
    const auto rect = Sight::FindScreenRect(*other);
    // Whatever covers the middle of the button counts as its surroundings, not as a neighbour.
    // Something without a rectangle on the screen can't be ruled out this way and stays one.
    return !rect || !rect->Contains(area.GetCenter());
}

// What a finger meets so far from the edges of the area.
const SceneObject* FindNeighbour(const SceneObject& button, const Rect& area, float distance) {
    const float step = 0.7f * GetPixelsPerMillimetre();
    const Rect around{area.x - distance, area.y - distance, area.width + 2 * distance, area.height + 2 * distance};
    const auto meet = [&](Vector2 place) -> const SceneObject* {
        const SceneObject* other = Sight::GetScreen().Contains(place) ? Sight::FindTappedAt(place) : nullptr;
        return IsNeighbour(other, button, area) ? other : nullptr;
    };
    for (float x = around.x; x < around.GetRight(); x += step) {
        for (const float y : {around.y, around.GetTop()}) {
            if (const SceneObject* other = meet({x, y})) {
                return other;
            }
        }
    }
    for (float y = around.y; y < around.GetTop(); y += step) {
        for (const float x : {around.x, around.GetRight()}) {
            if (const SceneObject* other = meet({x, y})) {
                return other;
            }
        }
    }
    return nullptr;
}

// By more than a pixel. What scrolls may be anywhere.
bool LeavesScreen(const SceneObject& button) {
    const Rect whole = Sight::FindScreenRect(button).value_or(Rect{});
    const Rect seen = engine::GetIntersection(whole, Sight::GetScreen());
    return !button.GetComponentInParents<engine::ScrollRect>() &&
           (seen.width < whole.width - 1 || seen.height < whole.height - 1);
}

// What is wrong with its place, in words; empty if nothing is.
std::string FindSlip(const SceneObject& button, const Rect& area) {
    if (LeavesScreen(button)) {
        return Sight::GetPathOf(button) + " leaves the screen.";
    }
    constexpr float Step = 0.25f;
    // Goes outwards from 0.25 to 1.75 mm, so the message names the smallest frame that meets a
    // neighbour. One frame at the full distance could step over something narrow that lies nearer.
    for (float gap = Step; gap < SlipFinder::LeastGap; gap += Step) {
        if (const SceneObject* other = FindNeighbour(button, area, gap * GetPixelsPerMillimetre())) {
            return fmt::format("{} is less than {} mm away from {}.", Sight::GetPathOf(button), gap,
                               Sight::GetPathOf(*other));
        }
    }
    return {};
}

} // namespace

std::vector<std::string> SlipFinder::MeasureScreen() {
    std::vector<std::string> slips;
    // Both memories are emptied here and filled again below, so they reach back exactly one call.
    // The pointers in them may belong to objects that are gone; they are compared and not
    // followed.
    const auto before = std::exchange(_places, {});
    const auto suspected = std::exchange(_suspected, {});
    for (SceneObject* button : FindFatefulButtons()) {
        const auto area = FindTouchArea(*button);
        if (!area) {
            continue;
        }
        // Noted before the checks, so that a button that is passed over now can be compared in the
        // next call.
        const Vector2 place = _places[button] = area->GetCenter();
        const auto last = before.find(button);
        // The place is part of the key, so a button that has moved elsewhere is measured anew.
        const std::string print = fmt::format("{} {:.0f} {:.0f}", Sight::GetPathOf(*button), place.x, place.y);
        if (last == before.end() || last->second != place || Sight::FindTappedAt(place) != button ||
            _measured.contains(print)) {
            continue;
        }
        const std::string slip = FindSlip(*button, *area);
        // For a button that stands still, the first call notes the place, the second suspects the
        // slip, and the third reports it and settles it. A neighbour that is still moving mostly
        // changes the gap in the text, which then counts as a new suspicion. The empty text is
        // never among the suspected.
        if (slip.empty() || suspected.contains(slip)) {
            _measured.insert(print);
        } else {
            _suspected.insert(slip); // the neighbour may be on its way
        }
        if (suspected.contains(slip)) {
            slips.push_back(slip);
        }
    }
    return slips;
}

} // namespace vtl
