#pragma once

#include "Engine/Interface/InterfaceElement.h"

namespace engine {

// What an element wishes along one axis. Negative: it doesn't say.
struct LayoutSizes {
    float minimum = -1;
    float preferred = -1;
    float flexible = -1; // its share of what is left over
};

// Has wishes for the size of its rectangle. Of several on one object those of the highest priority count, of equal ones
// the largest.
class ILayoutElement {
public:
    virtual ~ILayoutElement() = default;
    // Comes once in a layout pass, after it came to all below. Heights are asked for when widths are set.
    virtual void CalculateLayout(Axis axis) {}
    virtual LayoutSizes GetLayoutSizes(Axis axis) const = 0;
    virtual int GetLayoutPriority() const { return 0; }
};

// Sets rectangles in a layout pass: its own, or those of its children.
class ILayoutController {
public:
    virtual ~ILayoutController() = default;
    virtual void ArrangeLayout(Axis axis) = 0;
    virtual bool ControlsChildren() const { return true; }
};

// The combined wishes of all components of an element, none of them below 0. Without any wish it is content with the
// size it has.
LayoutSizes GetLayoutSizes(const RectTransform& element, Axis axis);

// Wishes that a template or a view sets.
class LayoutElement : public InterfaceElement, public ILayoutElement {
public:
    FIELDS(InterfaceElement, _ignoresLayout, _keepsPlace, _minWidth, _minHeight, _preferredWidth, _preferredHeight,
           _flexibleWidth, _flexibleHeight, _priority)

    bool IgnoresLayout() const { return _ignoresLayout; }
    // Hidden, it leaves a gap, so that nothing comes to where it was.
    bool KeepsPlace() const { return _keepsPlace; }
    float GetPreferredWidth() const { return _preferredWidth; }
    float GetPreferredHeight() const { return _preferredHeight; }
    void SetPreferredWidth(float width) { Set(_preferredWidth, width); }
    void SetPreferredHeight(float height) { Set(_preferredHeight, height); }

    LayoutSizes GetLayoutSizes(Axis axis) const override;
    int GetLayoutPriority() const override { return _priority; }

protected:
    void OnEnabled() override { RequestLayout(); }
    void OnDisabled() override { RequestLayout(); }
    void OnSettingChanged() override { RequestLayout(); }

private:
    bool _ignoresLayout = false;
    bool _keepsPlace = false;
    float _minWidth = -1, _minHeight = -1;
    float _preferredWidth = -1, _preferredHeight = -1;
    float _flexibleWidth = -1, _flexibleHeight = -1;
    int _priority = 1;
};

// Makes its own rectangle as large as it wishes to be.
class ContentSizeFitter : public InterfaceElement, public ILayoutController {
public:
    FIELDS(InterfaceElement, _fitsWidth, _fitsHeight)

    void ArrangeLayout(Axis axis) override;
    bool ControlsChildren() const override { return false; }

protected:
    void OnEnabled() override { RequestLayout(); }

private:
    bool _fitsWidth = false;
    bool _fitsHeight = false;
};

} // namespace engine
