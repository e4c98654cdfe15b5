/*
 * Lays out a whole list but keeps scene objects only for the elements in the viewport. Initialize
 * stores the sizes and the show callback, UpdateLayout computes the grid and fits the content to
 * it, and UpdateVisibleElements then trades views between _visibleViews and _objectPool. Moving
 * the content ends in UpdateVisibleElements again. Jumps and animations first turn an index into a
 * normalized position, and animated ones share _scrollRoutine, so that only one runs at a time.
 */
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Slider.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Views/UI/Lists/ScrollAnimation.h"

#include <algorithm>

namespace vtl {

using engine::Axis;
using engine::Vector2;

void RecyclerScrollRect::VisitFields(engine::FieldBinder& binder) {
    ScrollRect::VisitFields(binder);
    _settings.VisitFields(binder);
    engine::OptionalRef<engine::RectTransform> original;
    binder.Bind("template", original);
    _template = original;
    // The scroll axis is known only after the settings are bound, and exactly one axis may scroll.
    SetHorizontal(GetScrollAxis() == Axis::Horizontal);
    SetVertical(GetScrollAxis() == Axis::Vertical);
}

Axis RecyclerScrollRect::GetScrollAxis() const {
    return _settings.scrollDirection == ScrollDirection::Vertical ? Axis::Vertical : Axis::Horizontal;
}

// 0 where it is stretched.
Vector2 RecyclerScrollRect::GetTemplateSize() const {
    // Anchors that lie apart stretch the template. The 0 is a mark that CalculateLayout replaces
    // across the scroll direction; along it, 0 stays 0.
    const Vector2 span = _template->GetAnchorMax() - _template->GetAnchorMin();
    return {span.x > 0 ? 0 : _template->GetSize().x, span.y > 0 ? 0 : _template->GetSize().y};
}

// _show is set before UpdateLayout, which does nothing while it is null. The content's position
// isn't reset, so a list that is filled anew stays where it was as far as SetUpContent's limits
// allow.
void RecyclerScrollRect::Initialize(std::vector<Vector2> sizes, ShowElement show) {
    Deinitialize();
    EnsureLayoutHasRebuilt();
    _sizes = std::move(sizes);
    _show = std::make_shared<const ShowElement>(std::move(show));
    UpdateLayout();
}

// Views go back to the pool instead of being destroyed, so the next Initialize can use them. The
// emptied layout makes GetCount 0.
void RecyclerScrollRect::Deinitialize() {
    StopRoutine(_scrollRoutine);
    ReturnAllViews();
    _sizes.clear();
    _show = nullptr;
    _layout = {};
}

void RecyclerScrollRect::SetColumns(int columns) {
    _settings.columns = columns;
    // A running scroll aims at a share of the old layout, which would point at another element
    // after the change.
    StopRoutine(_scrollRoutine);
    UpdateLayout();
}

void RecyclerScrollRect::UpdateDynamicPadding(const engine::RectOffset& extra) {
    _extraPadding = extra;
    UpdateLayout();
}

void RecyclerScrollRect::OnRectResized() {
    ScrollRect::OnRectResized();
    if (IsInitialized() && !IsDestroyed()) {
        engine::RebuildRegistry::Get().Register(this); // also while it rests because all of it fits
    }
}

void RecyclerScrollRect::Rebuild(engine::RebuildStage stage) {
    // Compares with the size that the layout was made for, so that other rebuilds don't take away
    // and refill every view. It comes before the base class, which then finds the content already
    // fitted.
    if (stage == engine::RebuildStage::PostLayout && _viewportSize != GetViewport().GetSize()) {
        UpdateLayout();
    }
    ScrollRect::Rebuild(stage);
}

// The order matters: the viewport size feeds the layout, old views leave before the content
// changes, and only the placed content tells what is visible. Since all views are returned, show
// is called again for each visible element.
void RecyclerScrollRect::UpdateLayout() {
    if (!IsInitialized()) {
        return;
    }
    _viewportSize = GetViewport().GetSize();
    CalculateLayout();
    SetVelocity({});
    ReturnAllViews();
    SetUpContent();
    UpdateVisibleElements();
}

void RecyclerScrollRect::CalculateLayout() {
    // Works on a copy, or the extra padding would add up in _settings with each layout.
    RecyclerLayoutSettings settings = _settings;
    settings.padding = settings.padding + _extraPadding;
    const Axis across = GetScrollAxis() == Axis::Vertical ? Axis::Horizontal : Axis::Vertical;
    const auto cells = float(std::max(settings.columns, 1));
    const float gaps = float(settings.padding.GetSum(across)) + At(settings.spacing, across) * (cells - 1);
    std::vector<Vector2> sizes = _sizes;
    for (Vector2& size : sizes) {
        if (At(size, across) <= 0) {
            // An element without a size across the list gets an equal part of the room: a viewport
            // of 400 with 4 columns, padding 10 on both sides and spacing 20 leaves (400 - 80) / 4
            // = 80.
            At(size, across) = (At(_viewportSize, across) - gaps) / cells;
        }
    }
    _layout = RecyclerLayout(sizes, settings);
}

void RecyclerScrollRect::SetUpContent() {
    engine::RectTransform& content = GetContent();
    const Vector2 anchor = _layout.GetAnchor();
    content.SetPivot(anchor);
    content.SetAnchors({anchor, anchor});
    content.SetSizeDelta(_layout.GetSize());

    const Axis axis = GetScrollAxis();
    // Negative when the content is shorter than the viewport.
    const float hidden = At(_layout.GetSize() - _viewportSize, axis);
    Vector2 position = content.GetAnchoredPosition();
    float& place = At(position, axis);
    if (_sizes.empty()) {
        place = 0; // so that it begins at its start once there is something
    } else if (hidden >= 0) {
        // Content hung from the left moves left and content hung from the top moves up: with 400
        // hidden, the place runs from -400 to 0 or from 0 to 400.
        place = axis == Axis::Horizontal ? std::clamp(place, -hidden, 0.0f) : std::clamp(place, 0.0f, hidden);
    } else {
        // Puts short content where the alignment wants it: 400 in a viewport of 600, centred
        // vertically, gives (0.5 - 1) * 200 = -100, which leaves 100 free above and below.
        place = At(engine::ToShare(_settings.contentAlignment) - anchor, axis) * -hidden;
    }
    if (engine::Scrollbar* bar = axis == Axis::Horizontal ? GetHorizontalScrollbar() : GetVerticalScrollbar()) {
        bar->GetObject().SetActive(hidden > 0);
    }
    content.SetAnchoredPosition(position);
    // While all of it fits the component is disabled, and SetNormalizedPosition then leaves the
    // aligned place alone.
    SetEnabled(hidden >= 0);
}

// Gives the viewport in the coordinates of the layout's rectangles, which works because
// SetUpContent puts the content's pivot at the layout's anchor. A view from -600 to 0 over content
// raised by 250 sees -850 to -250.
engine::Rect RecyclerScrollRect::GetVisibleArea() const {
    const engine::Rect& view = GetViewport().GetRect();
    const engine::Vector3 place = GetContent().GetTransform().GetLocalPosition();
    return {view.x - place.x, view.y - place.y, view.width, view.height};
}

void RecyclerScrollRect::UpdateVisibleElements() {
    std::vector<int> visible, gone;
    _layout.FindOverlapping(GetVisibleArea(), visible);
    // Collects first, since ReturnView removes entries from the map that is being walked.
    // Returning before taking lets the freed views serve the new elements.
    for (const auto& [index, view] : _visibleViews) {
        if (!std::ranges::binary_search(visible, index)) {
            gone.push_back(index);
        }
    }
    std::ranges::for_each(gone, [this](int index) { ReturnView(index); });
    // What is left is a subset of the visible elements, so equal counts mean that none lacks a
    // view.
    if (visible.size() == _visibleViews.size()) {
        return;
    }
    // A show callback may start another list here, and the remaining indices would then belong to
    // the old one. Holding the pointer also keeps its address from being used again, so the
    // comparison can be relied on.
    const auto show = _show;
    for (const int index : visible) {
        if (show == _show && !_visibleViews.contains(index)) {
            TakeView(index);
        }
    }
    // They are drawn in the order of the list.
    for (const auto& [index, view] : _visibleViews) {
        view->SetSiblingIndex(GetContent().GetObject().GetChildren().size());
    }
}

void RecyclerScrollRect::TakeView(int index) {
    if (_objectPool.empty()) {
        _objectPool.emplace_back(&Instantiate(_template->GetObject(), GetContent().GetObject()));
    }
    engine::SceneObject& view = *_objectPool.back();
    _objectPool.pop_back();
    // Entered before show runs, so that TryGetElementView finds it and a list restarted from the
    // callback can return it.
    _visibleViews[index] = &view;

    // The pivot stays in the middle, so that a view can grow and shrink in its place.
    const engine::Rect& place = _layout.GetElementRect(index);
    auto& rect = engine::RectTransform::GetOrAdd(view);
    rect.SetPivot({0.5f, 0.5f});
    rect.SetAnchors({_layout.GetAnchor(), _layout.GetAnchor()});
    rect.SetSizeDelta(place.GetSize());
    rect.SetAnchoredPosition(place.GetCenter());
    view.SetActive(true);
    // This copy keeps the callback alive while it runs, even if it replaces or clears _show.
    const auto show = _show;
    engine::Guard("RecyclerScrollRect", [&] { (*show)(view, index); });
}

// The entry leaves the map first. An index without a view is ignored, and an empty reference is
// dropped instead of pooled.
void RecyclerScrollRect::ReturnView(int index) {
    const auto entry = _visibleViews.extract(index);
    if (engine::SceneObject* view = entry ? entry.mapped().Get() : nullptr) {
        if (auto* element = view->GetComponent<IObjectPoolElement>()) {
            element->Deinitialize();
        }
        view->SetActive(false);
        _objectPool.emplace_back(view);
    }
}

// The last first, so that a list that is filled anew shows each element on the view that had it before.
void RecyclerScrollRect::ReturnAllViews() {
    // The pool hands out its last view first: elements 0, 1, 2 are returned as 2, 1, 0, and
    // element 0 then takes its old view.
    while (!_visibleViews.empty()) {
        ReturnView(_visibleViews.rbegin()->first);
    }
}

void RecyclerScrollRect::SetContentPosition(Vector2 position) {
    // With scrolling toggled off the move is ignored, but the views are still brought up to date.
    if (_userScrollingEnabled) {
        ScrollRect::SetContentPosition(position);
    }
    UpdateVisibleElements();
}

void RecyclerScrollRect::SetNormalizedPosition(Axis axis, float position) {
    if (axis == GetScrollAxis() && IsEnabled()) {
        ScrollRect::SetNormalizedPosition(axis, position);
        UpdateVisibleElements();
    }
}

// An uninitialized list warns, an empty one is silent; both give false because their layout has no
// elements.
bool RecyclerScrollRect::CanScrollToElements(std::string_view operation) const {
    if (!IsInitialized()) {
        engine::Log::Warning("Failed {}, since this RecyclerScrollRect is not yet initialized!", operation);
    }
    return GetCount() > 0;
}

Vector2 RecyclerScrollRect::CalculateNormalizedScrollPosition(int index, const Offset& offset) {
    EnsureLayoutHasRebuilt();
    const engine::RectOffset padding = offset.withPadding ? _settings.padding + _extraPadding : engine::RectOffset();
    // Needs at least one element, which CanScrollToElements ensures, as the clamp has no valid
    // range otherwise.
    const Vector2 place = _layout.GetPositionRelativeToContentTopLeft(std::clamp(index, 0, GetCount() - 1)) -
                          offset.inViewport - Vector2{float(padding.left), float(padding.top)};
    const Vector2 hidden = _layout.GetSize() - GetViewport().GetSize();
    const auto getShare = [](float part, float all) { return all > 0 ? std::clamp(part / all, 0.0f, 1.0f) : 0; };
    // Normalized y is 1 at the top: an element 100 below it, with 400 hidden, gives 1 - 0.25 =
    // 0.75. Elements too near the end to reach the corner stop at 0.
    return {getShare(place.x, hidden.x), 1 - getShare(place.y, hidden.y)};
}

void RecyclerScrollRect::ScrollToElement(int index, const Offset& offset) {
    if (CanScrollToElements("ScrollToElement")) {
        // Otherwise a running animation would pull the list away again in its next step.
        StopRoutine(_scrollRoutine);
        ScrollToNormalizedPosition(CalculateNormalizedScrollPosition(index, offset));
    }
}

void RecyclerScrollRect::ScrollToElementOverTime(int index, float duration, engine::Callback<> callback,
                                                 const Offset& offset) {
    if (CanScrollToElements("ScrollToElementOverTime")) {
        ScrollToNormalizedPositionOverTime(CalculateNormalizedScrollPosition(index, offset), duration,
                                           std::move(callback));
    }
}

void RecyclerScrollRect::ScrollToNormalizedPosition(Vector2 position) {
    // Leftover velocity would carry the list past the position.
    SetVelocity({});
    SetNormalizedPosition(position);
}

void RecyclerScrollRect::ScrollToNormalizedPositionOverTime(Vector2 position, float duration,
                                                            engine::Callback<> callback) {
    Play({.target = position, .duration = duration, .finished = std::move(callback)});
}

void RecyclerScrollRect::ScrollByScreens(float count) {
    const float screen = At(GetViewport().GetSize(), GetScrollAxis());
    // Turns screens into a share of the hidden length: 0.75 screens of 600 in content of 3000 is
    // 450 / 2400 = 0.1875. Vertically, forward means towards 0, hence the subtraction below.
    const float step = count * screen / (At(_layout.GetSize(), GetScrollAxis()) - screen);
    Vector2 target = GetNormalizedPosition();
    float& place = At(target, GetScrollAxis());
    place = std::clamp(GetScrollAxis() == Axis::Horizontal ? place + step : place - step, 0.0f, 1.0f);
    Play({.target = target, .duration = 0.4f, .curve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1)});
}

void RecyclerScrollRect::Play(ScrollAnimation animation) {
    StopRoutine(_scrollRoutine);
    _scrollRoutine = Scroll(this, std::move(animation));
    StartRoutine(_scrollRoutine);
}

Vector2 RecyclerScrollRect::GetNormalizedPositionInViewport(int index) const {
    const engine::Rect area = GetVisibleArea();
    const engine::Rect& rect = _layout.GetElementRect(index);
    // y counts downwards, and values outside 0 to 1 lie beyond the viewport: a top edge at -400 in
    // a view of height 600 whose top is at -250 gives 0.25.
    return {(rect.x - area.x) / area.width, (area.GetTop() - rect.GetTop()) / area.height};
}

} // namespace vtl
