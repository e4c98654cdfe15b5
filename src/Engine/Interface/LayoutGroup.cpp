/*
 * Measures the children of a group and sets their rectangles, in a row, a column or a grid.
 * CalculateLayout collects the children in the horizontal pass, and the vertical pass works on the
 * same list. What Measure returns gets the padding added and becomes the group's own wish.
 * ArrangeLayout works from the size that the group really has, and Place writes the result. A grid
 * counts its rows by its width, so that must be set before its height is measured.
 */
#include "Engine/Interface/LayoutGroup.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

void LayoutGroup::CollectElements() {
    _elements.clear();
    for (const auto& child : GetObject().GetChildren()) {
        auto* rect = child->GetComponent<RectTransform>();
        const auto* element = child->GetComponent<LayoutElement>();
        const bool isTold = element && element->IsEnabled();
        // A child that keeps its place stays in the list while inactive, but ignoring the layout
        // outweighs that. A disabled LayoutElement has no say in either.
        if (rect && (child->IsActive() || (isTold && element->KeepsPlace())) && !(isTold && element->IgnoresLayout())) {
            _elements.push_back(rect);
        }
    }
}

void LayoutGroup::CalculateLayout(Axis axis) {
    if (axis == Axis::Horizontal) {
        CollectElements();
    }
    const auto padding = float(_padding.GetSum(axis));
    const LayoutSizes inner = Measure(axis);
    // Flexible is a share and not a length, so it gets no padding.
    _sizes[int(axis)] = {inner.minimum + padding, inner.preferred + padding, inner.flexible};
}

float LayoutGroup::GetStart(Axis axis, float totalSize) const {
    const Vector2 share = ToShare(_alignment);
    // The share of y grows upwards while distances here count from the top, so it is turned round.
    // With 200 inside, a total of 120 and a share of 0.5, things begin 40 after the padding; a
    // total of 240 begins 20 before it.
    const float fromStart = axis == Axis::Horizontal ? share.x : 1 - share.y;
    return float(axis == Axis::Horizontal ? _padding.left : _padding.top) +
           (GetInnerSize(axis) - totalSize) * fromStart;
}

void LayoutGroup::Place(RectTransform& child, Axis axis, float start, float size) {
    Anchors anchors = child.GetAnchors();
    Vector2 delta = child.GetSizeDelta();
    Vector2 position = child.GetAnchoredPosition();
    const float pivot = At(child.GetPivot(), axis);
    const bool isHorizontal = axis == Axis::Horizontal;
    // With both anchors on the left or top edge, the size delta is the size itself. Downwards is
    // negative: start 10, size 40 and pivot 0.5 give 30 across, but -30 down.
    At(anchors.min, axis) = At(anchors.max, axis) = isHorizontal ? 0 : 1;
    At(delta, axis) = size;
    At(position, axis) = isHorizontal ? start + size * pivot : -start - size * (1 - pivot);
    child.SetAnchors(anchors);
    child.SetSizeDelta(delta);
    child.SetAnchoredPosition(position);
}

LayoutSizes LinearLayoutGroup::GetChildSizes(const RectTransform& child, Axis axis) const {
    LayoutSizes sizes;
    if (Controls(axis)) {
        // Qualified, because the member of the same name hides the free function.
        sizes = engine::GetLayoutSizes(child, axis);
    } else {
        const float size = At(child.GetSize(), axis);
        sizes = {size, size, 0};
    }
    if (Expands(axis)) {
        sizes.flexible = std::max(sizes.flexible, 1.0f);
    }
    return sizes;
}

LayoutSizes LinearLayoutGroup::Measure(Axis axis) {
    LayoutSizes total{0, 0, 0};
    for (const RectTransform* child : GetElements()) {
        const LayoutSizes sizes = GetChildSizes(*child, axis);
        if (axis == _main) {
            total = {total.minimum + sizes.minimum, total.preferred + sizes.preferred, total.flexible + sizes.flexible};
        } else {
            total = {std::max(total.minimum, sizes.minimum), std::max(total.preferred, sizes.preferred),
                     std::max(total.flexible, sizes.flexible)};
        }
    }
    // Without the check for empty, the unsigned size less 1 would wrap to a huge number of gaps.
    if (axis == _main && !GetElements().empty()) {
        const float gaps = _spacing * float(GetElements().size() - 1);
        total.minimum += gaps;
        total.preferred += gaps;
    }
    return total;
}

void LinearLayoutGroup::ArrangeLayout(Axis axis) {
    if (axis == _main) {
        ArrangeAlong(axis);
    } else {
        ArrangeAcross(axis);
    }
}

void LinearLayoutGroup::ArrangeAlong(Axis axis) {
    const LayoutSizes total = Measure(axis);
    const float room = GetInnerSize(axis);
    const float needed = total.preferred - total.minimum;
    // How far the children get from their least to their preferred size, and what a flexible one gets on top.
    const float share = needed > 0 ? std::clamp((room - total.minimum) / needed, 0.0f, 1.0f) : 1;
    // With 100 least, 200 preferred and 150 of room, the share is 0.5 and nothing is left over.
    // With 300 of room and flexible wishes of 2 in sum, each unit gets 50.
    const float surplus = total.flexible > 0 ? std::max(0.0f, room - total.preferred) / total.flexible : 0;

    // With a surplus the cells fill the room exactly, so the alignment has nothing left to move.
    float start = GetStart(axis, surplus > 0 ? room : total.minimum + needed * share);
    const auto place = [&](RectTransform* child) {
        const LayoutSizes sizes = GetChildSizes(*child, axis);
        const float size = std::lerp(sizes.minimum, sizes.preferred, share) + sizes.flexible * surplus;
        // A child that isn't controlled keeps its size though its cell may have grown. The
        // alignment then places it inside: 40 in a centred cell of 100 moves by 30.
        const float ownSize = Controls(axis) ? size : At(child->GetSize(), axis);
        const Vector2 alignment = ToShare(GetAlignment());
        const float inCell = axis == Axis::Horizontal ? alignment.x : 1 - alignment.y;
        Place(*child, axis, start + (size - ownSize) * inCell, ownSize);
        start += size + _spacing;
    };
    if (_isReversed) {
        std::for_each(GetElements().rbegin(), GetElements().rend(), place);
    } else {
        std::ranges::for_each(GetElements(), place);
    }
}

void LinearLayoutGroup::ArrangeAcross(Axis axis) {
    const float room = GetInnerSize(axis);
    for (RectTransform* child : GetElements()) {
        const LayoutSizes sizes = GetChildSizes(*child, axis);
        // With 80 preferred and 30 least, a room of 50 gives 50, and a room of 20 gives 30, which
        // sticks out.
        const float wished = sizes.flexible > 0 ? room : std::min(sizes.preferred, std::max(room, sizes.minimum));
        const float size = Controls(axis) ? wished : At(child->GetSize(), axis);
        Place(*child, axis, GetStart(axis, size), size);
    }
}

int GridLayoutGroup::CountColumns() const {
    if (_columns > 0) {
        return _columns;
    }
    const float step = _cellSize.x + _spacing.x;
    // The last column needs no gap after it, so one is added to the room: cells of 100 with gaps
    // of 10 fit three times into 320. The small extra keeps rounding from losing a column.
    const float room = GetInnerSize(Axis::Horizontal) + _spacing.x + 0.001f;
    return step > 0 ? std::max(1, int(room / step)) : 1;
}

int GridLayoutGroup::CountRows() const {
    const int columns = CountColumns();
    // Rounds up: 7 elements in 3 columns make 3 rows. CountColumns must not return 0 here.
    return (int(GetElements().size()) + columns - 1) / columns;
}

float GridLayoutGroup::GetExtent(Axis axis, int cells) const {
    return cells == 0 ? 0 : float(cells) * (At(_cellSize, axis) + At(_spacing, axis)) - At(_spacing, axis);
}

LayoutSizes GridLayoutGroup::Measure(Axis axis) {
    const int count = int(GetElements().size());
    if (axis == Axis::Vertical) {
        const float height = GetExtent(axis, CountRows());
        return {height, height, -1};
    }
    // Without a fixed number of columns it likes to be about square.
    const int columns = _columns > 0 ? std::min(_columns, count) : int(std::ceil(std::sqrt(float(count))));
    // Without fixed columns one column is the least, and 7 elements prefer 3. An empty grid asks
    // for 0.
    return {GetExtent(axis, _columns > 0 ? columns : std::min(1, count)), GetExtent(axis, columns), -1};
}

void GridLayoutGroup::ArrangeLayout(Axis axis) {
    const int columns = CountColumns();
    const bool isHorizontal = axis == Axis::Horizontal;
    // Only columns in use count, so a single short row is aligned by what it fills.
    const int cells = isHorizontal ? std::min(columns, int(GetElements().size())) : CountRows();
    const float start = GetStart(axis, GetExtent(axis, cells));
    for (int i = 0; i < int(GetElements().size()); ++i) {
        const int cell = isHorizontal ? i % columns : i / columns;
        const float step = At(_cellSize, axis) + At(_spacing, axis);
        Place(*GetElements()[std::size_t(i)], axis, start + float(cell) * step, At(_cellSize, axis));
    }
}

} // namespace engine
