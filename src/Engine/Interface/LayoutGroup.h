#pragma once

#include "Engine/Interface/Layout.h"

#include <vector>

namespace engine {

// Arranges the active children of its object, and wishes to be as large as they need.
class LayoutGroup : public InterfaceElement, public ILayoutElement, public ILayoutController {
public:
    FIELDS(InterfaceElement, _padding, _alignment)

    const RectOffset& GetPadding() const { return _padding; }
    void SetPadding(RectOffset padding) { Set(_padding, padding); }
    TextAnchor GetAlignment() const { return _alignment; }
    void SetAlignment(TextAnchor alignment) { Set(_alignment, alignment); }

    void CalculateLayout(Axis axis) override;
    LayoutSizes GetLayoutSizes(Axis axis) const override { return _sizes[int(axis)]; }
    void OnRectResized() override { RequestLayout(); }

protected:
    void OnEnabled() override { RequestLayout(); }
    void OnDisabled() override { RequestLayout(); }
    void OnChildrenChanged() override { RequestLayout(); }
    void OnSettingChanged() override { RequestLayout(); }

    // From the sizes of the children, without the padding.
    virtual LayoutSizes Measure(Axis axis) = 0;

    const std::vector<RectTransform*>& GetElements() const { return _elements; }
    // Where things of this total size begin, seen from the left or top edge.
    float GetStart(Axis axis, float totalSize) const;
    float GetInnerSize(Axis axis) const {
        return At(GetRectTransform().GetSize(), axis) - float(_padding.GetSum(axis));
    }
    // A distance from the left or top edge.
    static void Place(RectTransform& child, Axis axis, float start, float size);

private:
    void CollectElements();

    RectOffset _padding;
    TextAnchor _alignment = TextAnchor::UpperLeft;
    std::vector<RectTransform*> _elements; // as of this layout pass
    std::array<LayoutSizes, 2> _sizes;
};

// A row or a column. Children get the size they prefer, less if there is too little room, and more if they are
// flexible.
class LinearLayoutGroup : public LayoutGroup {
public:
    FIELDS(LayoutGroup, _spacing, _controlsWidth, _controlsHeight, _expandsWidth, _expandsHeight, _isReversed)

    float GetSpacing() const { return _spacing; }
    // The last child comes first.
    void SetReversed(bool reversed) { Set(_isReversed, reversed); }

    void ArrangeLayout(Axis axis) override;

protected:
    explicit LinearLayoutGroup(Axis main) : _main(main) {}
    LayoutSizes Measure(Axis axis) override;

private:
    bool Controls(Axis axis) const { return axis == Axis::Horizontal ? _controlsWidth : _controlsHeight; }
    bool Expands(Axis axis) const { return axis == Axis::Horizontal ? _expandsWidth : _expandsHeight; }
    LayoutSizes GetChildSizes(const RectTransform& child, Axis axis) const;
    void ArrangeAlong(Axis axis);
    void ArrangeAcross(Axis axis);

    Axis _main;
    float _spacing = 0;
    bool _controlsWidth = true; // otherwise the children keep the size they have
    bool _controlsHeight = true;
    bool _expandsWidth = false; // all children take part in what is left over
    bool _expandsHeight = false;
    bool _isReversed = false;
};

class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};

class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

// Cells of one size, row by row.
class GridLayoutGroup : public LayoutGroup {
public:
    FIELDS(LayoutGroup, _cellSize, _spacing, _columns)

    Vector2 GetCellSize() const { return _cellSize; }
    Vector2 GetSpacing() const { return _spacing; }
    void SetColumns(int columns) { Set(_columns, columns); } // 0: as many as fit

    void ArrangeLayout(Axis axis) override;

protected:
    LayoutSizes Measure(Axis axis) override;

private:
    int CountColumns() const;
    int CountRows() const;
    float GetExtent(Axis axis, int cells) const;

    Vector2 _cellSize{100, 100};
    Vector2 _spacing;
    int _columns = 0;
};

} // namespace engine
