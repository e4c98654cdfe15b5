/*
 * Keeps a row of copied views inside a scrolling content object and moves that content to a wanted
 * place, at once or over time. _views holds the copies in the order of adding, and that order
 * gives the index by which Show finds them, while their sibling order runs the other way. Dragging
 * depends on _blockers, which SetBlocked changes and Clear empties together with the views.
 */
#include "Views/UI/Ladders/LadderStrip.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/Lists/ScrollAnimation.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace vtl {

// The first lies on top, so that each bubble covers the beginning of the next bar.
engine::SceneObject& LadderStrip::AddCopyOf(engine::SceneObject& original) {
    engine::SceneObject& view = Instantiate(original, GetContent().GetObject());
    view.SetName(fmt::format("milestone{}", _views.size()));
    view.SetSiblingIndex(0);
    _views.emplace_back(&view);
    return view;
}

void LadderStrip::Clear() {
    for (const auto& view : std::exchange(_views, {})) {
        view->Destroy();
    }
    _blockers.clear();
    SetHorizontal(true);
}

void LadderStrip::JumpTo(float position) {
    // Views added in this frame have no place yet, and the normalized position depends on the
    // width of the content, so the layout has to come first.
    engine::RebuildRegistry::Get().RebuildLayout();
    // Left-over speed from a drag would carry the strip away from the position set next.
    SetVelocity({});
    SetNormalizedPosition(engine::Axis::Horizontal, position);
}

engine::Routine LadderStrip::ScrollTo(float position, float seconds) {
    SetVelocity({});
    return Scroll(this, {.target = {position, GetNormalizedPosition(engine::Axis::Vertical)},
                         .duration = seconds,
                         .curve = engine::AnimationCurve({{0, 0}, {0.5f, 0.5f, 2, 2}, {1, 1}})}); // two parabolas
}

engine::Routine LadderStrip::Show(int index, float seconds) {
    const auto& view = engine::RectTransform::GetOrAdd(*_views.at(std::size_t(index)));
    const float seen = GetRectTransform().GetSize().x, hidden = GetContent().GetSize().x - seen;
    const float from = hidden * GetNormalizedPosition(engine::Axis::Horizontal);
    // With 400 in sight of a content of 1000, hidden is 600, and position 0.5 shows 300 to 700. A
    // view from 250 to 400 sticks out, so the strip scrolls to 250 / 600, about 0.42, which puts
    // its left edge at the left border. One that begins at 650 would give more than 1 and is held
    // at the end.
    if (view.GetOffsetMin().x < from || view.GetOffsetMax().x > from + seen) {
        co_yield ScrollTo(std::min(view.GetOffsetMin().x / hidden, 1.0f), seconds);
    }
}

void LadderStrip::SetBlocked(const void* owner, bool isBlocked) {
    // An owner counts once however often it blocks, so one release is enough; releasing without
    // having blocked does nothing.
    isBlocked ? void(_blockers.insert(owner)) : void(_blockers.erase(owner));
    SetHorizontal(_blockers.empty());
}

} // namespace vtl
