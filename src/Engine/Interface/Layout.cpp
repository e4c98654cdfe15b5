/*
 * Works out how large an element wants to be along one axis. GetLayoutSizes gathers the wishes of
 * the enabled ILayoutElement components on its object and settles each of the three sizes on its
 * own. LayoutElement supplies such wishes from its fields, and ContentSizeFitter gives the element
 * its preferred size.
 */
#include "Engine/Interface/Layout.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <limits>

namespace engine {
namespace {

// The strongest wish for one of the three sizes.
class Wish {
public:
    // A negative value is no wish, whatever its priority. Otherwise the higher priority wins, and
    // the larger value among equals: 30 at priority 1 beats 80 at priority 0.
    void Take(float value, int priority) {
        if (value >= 0 && (priority > _priority || (priority == _priority && value > _value))) {
            _value = value;
            _priority = priority;
        }
    }
    float GetOr(float fallback) const { return _value < 0 ? fallback : _value; }

private:
    float _value = -1;
    int _priority = std::numeric_limits<int>::min();
};

} // namespace

LayoutSizes GetLayoutSizes(const RectTransform& element, Axis axis) {
    Wish minimum, preferred, flexible;
    for (const auto& component : element.GetObject().GetComponents()) {
        if (component.get() == &element || !component->IsEnabled()) {
            continue;
        }
        if (const auto* wishing = dynamic_cast<const ILayoutElement*>(component.get())) {
            const LayoutSizes sizes = wishing->GetLayoutSizes(axis);
            minimum.Take(sizes.minimum, wishing->GetLayoutPriority());
            preferred.Take(sizes.preferred, wishing->GetLayoutPriority());
            flexible.Take(sizes.flexible, wishing->GetLayoutPriority());
        }
    }
    // An element without any wish prefers the size it has. One that states only a minimum of 40
    // prefers 40, whatever its present size.
    const bool saysNothing = minimum.GetOr(-1) < 0 && preferred.GetOr(-1) < 0 && flexible.GetOr(-1) < 0;
    const float least = minimum.GetOr(0);
    // The preferred size is never below the minimum: 50 and 30 give 50 for both.
    return {least, std::max(least, preferred.GetOr(saysNothing ? At(element.GetSize(), axis) : 0)), flexible.GetOr(0)};
}

LayoutSizes LayoutElement::GetLayoutSizes(Axis axis) const {
    return axis == Axis::Horizontal ? LayoutSizes{_minWidth, _preferredWidth, _flexibleWidth}
                                    : LayoutSizes{_minHeight, _preferredHeight, _flexibleHeight};
}

void ContentSizeFitter::ArrangeLayout(Axis axis) {
    if (axis == Axis::Horizontal ? _fitsWidth : _fitsHeight) {
        // Without any wish this sets the size the element already has.
        GetRectTransform().SetSize(axis, engine::GetLayoutSizes(GetRectTransform(), axis).preferred);
    }
}

} // namespace engine
